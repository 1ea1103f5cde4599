import type { Page } from "playwright-core";
import { type Measured, scriptBytes } from "../measure";
import { RunningProgram } from "../program/attach";

/** What the overlay's plate loads before a fight: its window opens beside a game. */
export function plateScript(): Promise<Measured[]> {
  return scriptOf("the plate's window", "#/overlay", 500, page =>
    page.waitForSelector(".ov-plate"),
  );
}

/** The class grid needs neither boards nor skill tables. */
export function classGridScript(): Promise<Measured[]> {
  return scriptOf("the class grid", "#/builds", 450, page =>
    page.getByRole("button", { name: /^Chanter/ }).waitFor(),
  );
}

async function scriptOf(
  what: string,
  route: string,
  mostKilobytes: number,
  isDrawn: (page: Page) => Promise<unknown>,
): Promise<Measured[]> {
  const program = await RunningProgram.start();
  const page = await program.open(route);
  // Without what the first tab has loaded.
  await page.reload();
  await isDrawn(page);
  const kilobytes = Math.round((await scriptBytes(page)) / 1000);
  await program.close();
  return [
    {
      what: `the script of ${what}`,
      result: `${kilobytes} KB`,
      ok: kilobytes > 0 && kilobytes < mostKilobytes,
    },
  ];
}
