/** `npm start`: builds what changed, then runs the program with the words after `--`. */
import { buildProgram } from "./build/build";
import { startProgram } from "./program/start";

await buildProgram();
startProgram(process.argv.slice(2));
