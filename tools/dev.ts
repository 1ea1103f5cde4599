/**
 * `npm run dev`: the program with pages that follow each change of their source at once. With --demo
 * everything is alive in it.
 */
import { createServer } from "vite";
import { PAGES } from "./build/pages";
import { startDemo } from "./demo/start";
import { buildToRun } from "./program/build-to-run";
import { startProgram } from "./program/start";

const words = process.argv.slice(2);
await buildToRun(words);
const server = await createServer(PAGES);
await server.listen();
process.env.CORVANTA_PAGES = server.resolvedUrls?.local[0]?.replace(/\/$/, "");
if (words.includes("--demo")) await startDemo(words);
else startProgram(words);
