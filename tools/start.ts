/** `npm start`: builds what changed, then runs the program with the words after `--`. */

import { OFFICIAL_SITE } from "../shared/hosts";
import { buildToRun } from "./program/build-to-run";
import { startProgram } from "./program/start";

const words = process.argv.slice(2);
await buildToRun(words);
if (new URL(OFFICIAL_SITE).hostname.endsWith(".invalid")) {
  console.log(
    "Neither a game nor the publisher's services can answer here: npm run demo plays them.",
  );
}
startProgram(words);
