/**
 * Plays real evenings through the meter and says how many of their tries at a boss it tells as they
 * were, and on how many evenings "Since reset" is right:
 *
 *     npx tsx tools/recording/play-evenings.ts --each=40 --seed=1 [--kind=latecomers]
 */
import { parseArgs } from "node:util";
import { EVENINGS } from "./evenings";
import { judge, readEvening } from "./verdict";

const { values } = parseArgs({
  options: {
    each: { type: "string", default: "40" },
    seed: { type: "string", default: "1" },
    kind: { type: "string" },
  },
});
const [each, firstSeed] = [Number(values.each), Number(values.seed)];

const faults: string[] = [];
console.log('| kind of evening | tries right | "Since reset" right |\n|---|---|---|');
for (const [kind, tell] of Object.entries(EVENINGS)) {
  if (values.kind && values.kind !== kind) continue;
  let [tries, rightTries, rightSessions] = [0, 0, 0];
  for (let seed = firstSeed; seed < firstSeed + each; seed++) {
    const evening = tell(seed);
    const verdict = judge(evening, readEvening(evening));
    tries += verdict.tries;
    rightTries += verdict.tries - verdict.wrongTries.length;
    if (verdict.session.length === 0) rightSessions++;
    const session = verdict.session.slice(0, 1).map(fault => `"Since reset": ${fault}`);
    faults.push(...[...verdict.wrongTries, ...session].map(it => `${kind}, seed ${seed}: ${it}`));
  }
  console.log(`| ${kind} | ${rightTries} of ${tries} | ${rightSessions} of ${each} |`);
}
for (const fault of faults) console.error(fault);
if (faults.length > 0) process.exitCode = 1;
