import { Outside } from "../demo/outside/outside";
import { refOf } from "../demo/outside/people/people";
import { serveOutside } from "../demo/outside/serve";
import type { Measured } from "../measure";
import { RunningProgram } from "../program/attach";

const MOST_MB = 400;
const FLOODED = ["search", "equipment", "posts", "post"];

/**
 * Runs in the main process beside the program's own code. What the system says of a process counts the
 * one that started it, so it looks itself.
 */
const WATCHING = `
  let most = 0;
  setInterval(() => {
    const now = process.memoryUsage.rss();
    if (now > most) console.log("peak", (most = now));
  }, 10).unref();
`;

/** The most memory that the main process takes while every answer is as long as it reads at all. */
export async function floods(): Promise<Measured[]> {
  const [usual = 0, flooded = 0] = await Promise.all([peak(false), peak(true)]);
  return [
    {
      what: "a search, a character and all patch notes at once",
      result: `${flooded} MB when no answer ends, else ${usual} MB`,
      ok: flooded < MOST_MB,
    },
  ];
}

async function peak(isFlooded: boolean): Promise<number> {
  const outside = new Outside();
  if (isFlooded) for (const name of FLOODED) outside.fail(name, "flood");
  const program = await RunningProgram.start({
    env: {
      ...(await serveOutside(outside)),
      NODE_OPTIONS: `--import=data:text/javascript,${encodeURIComponent(WATCHING)}`,
    },
  });
  const page = await program.app();
  await page.evaluate(async ref => {
    const search = { region: ref.region, serverId: null, keyword: "mi", page: 1 };
    await Promise.all([
      vael.searchCharacters(search),
      vael.getCharacter(ref),
      vael.getPatchNotes({ older: true }),
    ]);
  }, refOf("Ysolde"));
  await program.close();
  const told = [...program.output.matchAll(/^peak (\d+)$/gm)];
  return Math.round(Number(told.at(-1)?.[1]) / 1e6);
}
