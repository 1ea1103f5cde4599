/** `npm test`: the checks, the unit tests and the tests of the real program. */
import { readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { SCRATCH } from "./build/folders";
import { buildToRun } from "./program/build-to-run";
import { runCommand } from "./run-command";

interface Results {
  readonly numPassedTests: number;
  readonly numFailedTests: number;
  readonly testResults: readonly TestFile[];
}

interface TestFile {
  readonly status: string;
  readonly assertionResults: readonly { readonly status: string }[];
}

const RESULTS = join(SCRATCH, "test-results.json");

await buildToRun();
await import("./check");
rmSync(RESULTS, { force: true });
const allPassed = runCommand(
  `vitest run --reporter=default --reporter=json --outputFile.json="${RESULTS}"`,
);
const results: Results = JSON.parse(readFileSync(RESULTS, "utf8"));
const failed = results.numFailedTests + results.testResults.filter(failedInSetUp).length;
// What fails outside every test fails the run all the same.
console.log(`${results.numPassedTests} passed, ${Math.max(failed, allPassed ? 0 : 1)} failed`);
process.exit(allPassed ? 0 : 1);

/** Such a file's tests never ran, so none of them counts as failed. */
function failedInSetUp({ status, assertionResults }: TestFile): boolean {
  return status === "failed" && !assertionResults.some(test => test.status === "failed");
}
