import "./SkillsEditor.css";
import { memo, type RefObject, useLayoutEffect, useRef } from "react";
import type { BuildSkill } from "../../../../shared/builds/build";
import { LIMITS } from "../../../../shared/builds/limits";
import { categoryWord, specsOf } from "../../../../shared/builds/skill-words";
import type { ClassRecord, ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { buildSkillMap } from "../build-skills";
import { SkillPicture } from "./SkillPicture";
import { SpecsPicker } from "./SpecsPicker";
import { Stepper } from "./Stepper";
import { useFirstShown } from "./use-first-shown";
import { type ChangeBuild, EDITOR_GROUPS, type WorkingBuild, withSkill } from "./working-build";

interface SkillsEditorProps {
  readonly owner: Pick<ClassRecord, "skills">;
  readonly edited: WorkingBuild;
  readonly onChange: ChangeBuild;
}

/** Every skill of the class: whether the build takes it, its level and its specialisations. */
export const SkillsEditor = memo(({ owner, edited, onChange }: SkillsEditorProps) => {
  const [shown, change] = useFirstShown(edited, onChange);
  const taken = buildSkillMap(shown);
  const deeds: SkillDeeds = {
    toggle: id =>
      change(({ skills }) => ({
        skills: taken.has(id) ? skills.filter(skill => skill.id !== id) : withSkill(skills, id),
      })),
    set: (id, part) =>
      change(({ skills }) => ({
        skills: skills.map(skill => (skill.id === id ? { ...skill, ...part } : skill)),
      })),
  };
  const newest = useRef(deeds);
  useLayoutEffect(() => {
    newest.current = deeds;
  });

  return (
    <div className="card be-skills">
      {EDITOR_GROUPS.map(({ kind }) => {
        const ofKind = owner.skills.filter(({ category }) => categoryWord(category) === kind);
        if (ofKind.length === 0) return null;
        return (
          <div key={kind}>
            <h3 className="heading-s">
              {kind}{" "}
              <span className="count">
                {ofKind.filter(({ id }) => taken.has(id)).length} of {ofKind.length}
              </span>
            </h3>
            <ul>
              {ofKind.map(skill => (
                <SkillRow
                  key={skill.id}
                  skill={skill}
                  taken={taken.get(skill.id) ?? null}
                  deeds={newest}
                />
              ))}
            </ul>
          </div>
        );
      })}
    </div>
  );
});

interface SkillDeeds {
  /** Takes a skill or leaves it out. */
  readonly toggle: (id: number) => void;
  readonly set: (id: number, change: Partial<BuildSkill>) => void;
}

interface SkillRowProps {
  readonly skill: ClassSkillRecord;
  readonly taken: BuildSkill | null;
  /** Those of the last drawing: handed over one by one, they would draw all rows anew with each press. */
  readonly deeds: RefObject<SkillDeeds>;
}

const SkillRow = memo(({ skill, taken, deeds }: SkillRowProps) => {
  const { id, name, category } = skill;
  const set = (change: Partial<BuildSkill>) => deeds.current.set(id, change);
  return (
    <li className="be-skill" data-taken={taken !== null}>
      <SkillPicture skill={skill} taken={taken} size={32} />
      <label>
        <input
          type="checkbox"
          className="be-check"
          checked={taken !== null}
          onChange={() => deeds.current.toggle(id)}
        />
        <span>{name}</span>
      </label>
      {taken && category !== "Passive" && (
        <SpecsPicker value={specsOf(taken.specs)} onChange={specs => set({ specs })} name={name} />
      )}
      {taken && (
        <Stepper
          value={taken.level}
          min={1}
          max={Math.max(LIMITS.editorLevel, taken.level)}
          onChange={level => set({ level })}
          label={`${name}: level`}
        />
      )}
    </li>
  );
});
