/**
 * Writes sample recordings that the meter opens, with the sums that they must come to:
 *
 *     npx tsx tools/recording/make.ts [minutes of the long one]
 */
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { packets, pcapngBytes } from "./packets";
import { longStory, shortStory } from "./story";
import { streamBytes } from "./stream-bytes";

const folder = join(import.meta.dirname, "../../scratch/recordings");
mkdirSync(folder, { recursive: true });

const minutes = Number(process.argv[2] ?? 20);
for (const [name, { beats, sums }] of Object.entries({
  short: shortStory(),
  long: longStory(minutes),
})) {
  const files = {
    [`${name}.bin`]: streamBytes(beats),
    [`${name}.pcapng`]: pcapngBytes(packets(beats)),
    [`${name}.json`]: JSON.stringify(sums, null, 2),
  };
  for (const [file, content] of Object.entries(files)) {
    writeFileSync(join(folder, file), content);
    console.log(join(folder, file), content.length);
  }
}
