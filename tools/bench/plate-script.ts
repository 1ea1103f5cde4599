import { setTimeout as sleep } from "node:timers/promises";
import { RunningProgram } from "../program/attach";
import type { Measured } from "./meter-road";

const MOST_BYTES = 500_000;

/** The script that the overlay's plate loads before a fight: its window opens beside a game. */
export async function plateScript(): Promise<Measured[]> {
  const program = await RunningProgram.start();
  const plate = await program.open("#/overlay");
  await plate.waitForSelector(".ov-plate");
  const devtools = await plate.context().newCDPSession(plate);
  let bytes = 0;
  devtools.on("Debugger.scriptParsed", ({ url, length = 0 }) => {
    if (url.endsWith(".js")) bytes += length;
  });
  // It tells of every script that the page has by now.
  await devtools.send("Debugger.enable");
  await sleep(200);
  await program.close();
  return [
    {
      what: "the script of the plate's window",
      result: `${Math.round(bytes / 1000)} KB`,
      ok: bytes > 0 && bytes < MOST_BYTES,
    },
  ];
}
