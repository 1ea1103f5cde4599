import { EXTRA_SKILL_NAMES, SKILLS_TABLE, skillEntry } from "../../shared/catalog/skills";
import type { Measured } from "../measure";

const LOOK_UPS = 1_000_000;
/** An id is looked for by three keys in two tables. */
const TIMES_PLAIN = 6;

/** Listed skills, their variants by two and by four digits, and ids that no table knows. */
export function skillLookUps(): Measured[] {
  const listed = [...Object.keys(SKILLS_TABLE), ...Object.keys(EXTRA_SKILL_NAMES)].map(Number);
  const ids = listed.flatMap(id => [id, id + 7, id + 1203, id + 90_000_000]);
  const look = (at: (id: number) => unknown) => {
    let found = 0;
    const started = performance.now();
    for (let i = 0; i < LOOK_UPS; i++) if (at(ids[i % ids.length] as number)) found++;
    return { ms: performance.now() - started, share: found / LOOK_UPS };
  };
  const plain = look(id => SKILLS_TABLE[String(id)]);
  const skills = look(skillEntry);
  return [
    {
      what: `a million skill look-ups, ${Math.round(100 * skills.share)} % of them found`,
      result: `${Math.round(skills.ms)} ms, by one key in one table ${Math.round(plain.ms)} ms`,
      ok: skills.ms < TIMES_PLAIN * plain.ms && skills.share > plain.share,
    },
  ];
}
