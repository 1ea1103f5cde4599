/** `npm test`: the checks, the unit tests and the tests of the real program. */
import { readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { buildProgram } from "./build/build";
import { PROGRAM } from "./build/folders";
import { runCommand } from "./run-command";

const RESULTS = join(PROGRAM, "test-results.json");

await buildProgram();
await import("./check");
rmSync(RESULTS, { force: true });
const allPassed = runCommand(
  `vitest run --reporter=default --reporter=json --outputFile.json="${RESULTS}"`,
);
const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(RESULTS, "utf8"));
console.log(`${numPassedTests} passed, ${numFailedTests} failed`);
process.exit(allPassed ? 0 : 1);
