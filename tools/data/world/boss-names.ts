import { readRows } from "../tables";
import type { Family } from "./families";

/** Names one lesser boss after another, no name twice. */
export function bossNaming(): (family: Family) => string {
  const unused = new Map(
    readRows(new URL("./lesser-bosses.md", import.meta.url), null, row => [
      row.text("Family"),
      row.list("Names", "; "),
    ]),
  );
  return ({ name: family }) => {
    const name = unused.get(family)?.shift();
    if (!name) throw new Error(`No name is left for another boss of the family "${family}"`);
    return name;
  };
}
