import type { BuildSkill } from "../../../../shared/builds/build";
import type { HotbarSlot } from "../../../../shared/builds/hotbar";
import type { ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { withArticle } from "../../../../shared/words/with-article";
import { BuildSkillCard } from "../BuildSkillCard";
import { keyWords, RING_WORDS, ROLE_WORDS, type Role, ringOf, rowWords } from "./keys";

interface HotbarSkillCardProps {
  readonly skill: ClassSkillRecord;
  /** How the build takes it, if it does. */
  readonly taken: BuildSkill | null;
  readonly slot: HotbarSlot;
  readonly row: number;
  /** How many top players run it. */
  readonly rate: string | null;
  readonly role: Role | null;
}

/** The hover card of a skill on the bar. */
export function HotbarSkillCard({ skill, taken, slot, row, rate, role }: HotbarSkillCardProps) {
  const condition = slot.stack[row]?.condition;
  const ring = ringOf(skill);
  return (
    <>
      <BuildSkillCard
        skill={skill}
        taken={taken}
        lines={[
          `${keyWords(slot.key)} · ${rowWords(row)}`,
          role && ROLE_WORDS[role],
          condition ? `Fires when: ${condition}` : null,
          rate,
        ]}
      />
      <p className="hv-note">
        Pressed, a key tries its bottom skill first, then the rows above (the community's reading) ·{" "}
        {role ? `${withArticle(ring)} skill` : `ring: ${RING_WORDS[ring]}`}
      </p>
    </>
  );
}
