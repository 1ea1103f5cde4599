import { type Measured, scriptBytes } from "../measure";
import { RunningProgram } from "../program/attach";

const MOST_BYTES = 500_000;

/** The script that the overlay's plate loads before a fight: its window opens beside a game. */
export async function plateScript(): Promise<Measured[]> {
  const program = await RunningProgram.start();
  const plate = await program.open("#/overlay");
  await plate.waitForSelector(".ov-plate");
  const bytes = await scriptBytes(plate);
  await program.close();
  return [
    {
      what: "the script of the plate's window",
      result: `${Math.round(bytes / 1000)} KB`,
      ok: bytes > 0 && bytes < MOST_BYTES,
    },
  ];
}
