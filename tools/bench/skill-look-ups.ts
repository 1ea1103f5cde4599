import { EXTRA_SKILL_NAMES, SKILLS_TABLE, skillEntry } from "../../shared/catalog/skills";
import type { Measured } from "../measure";

const LOOK_UPS = 1_000_000;
const LIMIT_MS = 1000;

/** Listed skills, their variants by two and by four digits, and ids that no table knows. */
export function skillLookUps(): Measured[] {
  const listed = [...Object.keys(SKILLS_TABLE), ...Object.keys(EXTRA_SKILL_NAMES)].map(Number);
  const ids = listed.flatMap(id => [id, id + 7, id + 1203, id + 90_000_000]);
  let found = 0;
  const started = performance.now();
  for (let i = 0; i < LOOK_UPS; i++) if (skillEntry(ids[i % ids.length] as number)) found++;
  const took = performance.now() - started;
  return [
    {
      what: "a million skill look-ups over mixed ids",
      result: `${Math.round(took)} ms, ${Math.round((100 * found) / LOOK_UPS)} % of them found`,
      ok: took < LIMIT_MS && found > 0,
    },
  ];
}
