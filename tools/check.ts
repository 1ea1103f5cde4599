/** `npm run check`: the types, the borders between the folders, and the lint. */
import { runCommand } from "./run-command";

const results = [runCommand("tsc -b"), runCommand("biome check")];
if (results.includes(false)) process.exit(1);
