import type { BuildSkill } from "../../../../shared/builds/build";
import type { HotbarSlot } from "../../../../shared/builds/hotbar";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { HoverCard } from "../../../controls/HoverCard";
import { oneStop } from "../../../controls/one-stop";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import { BuildSkillCard } from "../BuildSkillCard";
import { buildSkillMap } from "../build-skills";
import { keyWords, ringOf, rowWords } from "../hotbar/keys";
import { placeOf } from "../hotbar/places";
import { putSkillDrag } from "../hotbar/skill-drag";

interface PaletteProps {
  readonly owner: Pick<ClassRecord, "skills">;
  readonly hotbar: readonly HotbarSlot[];
  readonly skills: readonly BuildSkill[];
  readonly picked: number | null;
  readonly onPick: (skillId: number) => void;
}

/** The skills that can stand on the bar; those that do step back. */
export function Palette({ owner, hotbar, skills, picked, onPick }: PaletteProps) {
  const taken = buildSkillMap({ skills });
  const toPlace = owner.skills.filter(({ category }) => category !== "Passive");
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <div className="be-palette" role="group" aria-label="The class's skills to place" ref={oneStop}>
      {toPlace.map(skill => {
        const { id, name } = skill;
        const place = placeOf(hotbar, id);
        return (
          <HoverCard
            key={id}
            card={() => (
              <BuildSkillCard
                skill={skill}
                taken={taken.get(id) ?? null}
                lines={[
                  place
                    ? `On ${keyWords(place.key)} · ${rowWords(place.row)}`
                    : "Not on the bar yet",
                ]}
              />
            )}
          >
            <button
              type="button"
              className="hotbar-cell"
              data-ring={ringOf(skill)}
              data-placed={place !== null}
              aria-pressed={id === picked}
              aria-label={`${name}${place ? `, on ${keyWords(place.key)}` : ""}: pick it to place it`}
              draggable
              onDragStart={event => putSkillDrag(event.dataTransfer, id)}
              onClick={() => onPick(id)}
            >
              <SkillIcon id={id} size={32} />
            </button>
          </HoverCard>
        );
      })}
    </div>
  );
}
