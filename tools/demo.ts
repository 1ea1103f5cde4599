/** `npm run demo`: the program with everything alive. Stand-ins play the outside world. */
import { join } from "node:path";
import { buildProgram } from "./build/build";
import { PROGRAM } from "./build/folders";
import { prepareDemo } from "./demo/prepare";
import { startProgram } from "./program/start";

await buildProgram();
const folder = join(PROGRAM, "demo");
Object.assign(process.env, prepareDemo(folder));
startProgram([`--user-data-dir=${join(folder, "user")}`, ...process.argv.slice(2)], folder);
