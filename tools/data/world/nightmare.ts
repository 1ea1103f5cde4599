import { readRows } from "../tables";

/** Where bosses of the Nightmare stand and at which level, as far as anybody knows. */
export const NIGHTMARE_ZONES: ReadonlyMap<
  string,
  { readonly zone: string; readonly level: number }
> = new Map(
  readRows(new URL("./dungeons.md", import.meta.url), "Nightmare zones", row => [
    row.text("Boss"),
    { zone: row.text("Zone"), level: row.number("Level") },
  ]),
);
