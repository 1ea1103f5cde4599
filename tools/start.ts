/** `npm start`: builds what changed, then runs the program with the words after `--`. */

import { OFFICIAL_SITE } from "../shared/hosts";
import { buildProgram } from "./build/build";
import { startProgram } from "./program/start";

await buildProgram();
if (new URL(OFFICIAL_SITE).hostname.endsWith(".invalid")) {
  console.log(
    "Neither a game nor the publisher's services can answer here: npm run demo plays them.",
  );
}
startProgram(process.argv.slice(2));
