/** `npm run demo`: the program with everything alive. Stand-ins play the outside world. */
import { startDemo } from "./demo/start";
import { buildToRun } from "./program/build-to-run";

const words = process.argv.slice(2);
await buildToRun(words);
await startDemo(words);
