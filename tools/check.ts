/** `npm run check`: the types, the borders between the folders, the lint, and what was put into `data/`. */
import { hasOwnData } from "./build/folders";
import { runCommand } from "./run-command";

const results = [runCommand("tsc -b"), runCommand("biome check")];
// The data's maker tells what doesn't fit, and fails.
if (hasOwnData()) results.push(runCommand("tsx tools/data/make.ts"));
if (results.includes(false)) process.exit(1);
