/**
 * `npm run bench`, or `npm run bench -- start` for one file: runs every function that the
 * files of `tools/bench/` export, and fails when one is slower than it may be or measured nothing.
 */
import { readdirSync } from "node:fs";
import { join } from "node:path";
import type { Measured } from "./measure";
import { buildToRun } from "./program/build-to-run";

type Benchmark = () => Measured[] | Promise<Measured[]>;

const wanted = process.argv.slice(2);
const folder = join(import.meta.dirname, "bench");
const names = readdirSync(folder).map(file => file.replace(".ts", ""));
const unknown = wanted.filter(it => !names.includes(it));
if (unknown.length > 0) {
  console.error(`There is no ${unknown.join(", ")}; there are ${names.join(", ")}.`);
  process.exit(1);
}

await buildToRun();
for (const name of names.filter(it => wanted.length === 0 || wanted.includes(it))) {
  const benchmarks: Record<string, Benchmark> = await import(`./bench/${name}.ts`);
  for (const benchmark of Object.values(benchmarks)) {
    for (const { what, result, ok } of await benchmark()) {
      console.log(`${ok ? "ok  " : "FAIL"} ${what}: ${result}`);
      if (!ok) process.exitCode = 1;
    }
  }
}
process.exit();
