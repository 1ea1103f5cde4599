/** `npm run check`: the types, the borders between the folders, the lint, and tables put into `data/`. */
import { join } from "node:path";
import { ROOT } from "./build/folders";
import { slipsOfTables } from "./data/hand-written";
import { runCommand } from "./run-command";

const results = [runCommand("tsc -b"), runCommand("biome check")];
const slips = slipsOfTables(join(ROOT, "data"));
for (const slip of slips) console.error(slip);
if (results.includes(false) || slips.length > 0) process.exit(1);
