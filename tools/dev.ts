/** `npm run dev`: the program with pages that follow each change of their source at once. */
import { createServer } from "vite";
import { buildProgram } from "./build/build";
import { PAGES } from "./build/pages";
import { startProgram } from "./program/start";

await buildProgram();
const server = await createServer(PAGES);
await server.listen();
process.env.CORVANTA_PAGES = server.resolvedUrls?.local[0]?.replace(/\/$/, "");
startProgram(process.argv.slice(2));
