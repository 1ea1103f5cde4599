import "./SkillsEditor.css";
import type { BuildSkill } from "../../../../shared/builds/build";
import { LIMITS } from "../../../../shared/builds/limits";
import { categoryWord, specsOf } from "../../../../shared/builds/skill-words";
import type { ClassRecord, ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { buildSkillMap } from "../build-skills";
import { SkillPicture } from "./SkillPicture";
import { SpecsPicker } from "./SpecsPicker";
import { Stepper } from "./Stepper";
import { EDITOR_GROUPS, newlyTaken } from "./working-build";

interface SkillsEditorProps {
  readonly owner: Pick<ClassRecord, "skills">;
  readonly skills: readonly BuildSkill[];
  readonly onChange: (skills: readonly BuildSkill[]) => void;
}

/** Every skill of the class: whether the build takes it, its level and its specialisations. */
export function SkillsEditor({ owner, skills, onChange }: SkillsEditorProps) {
  const taken = buildSkillMap({ skills });
  const toggle = (id: number) =>
    onChange(taken.has(id) ? skills.filter(skill => skill.id !== id) : [...skills, newlyTaken(id)]);
  const set = (id: number, change: Partial<BuildSkill>) =>
    onChange(skills.map(skill => (skill.id === id ? { ...skill, ...change } : skill)));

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
                  onToggle={() => toggle(skill.id)}
                  onSet={change => set(skill.id, change)}
                />
              ))}
            </ul>
          </div>
        );
      })}
    </div>
  );
}

interface SkillRowProps {
  readonly skill: ClassSkillRecord;
  readonly taken: BuildSkill | null;
  readonly onToggle: () => void;
  readonly onSet: (change: Partial<BuildSkill>) => void;
}

function SkillRow({ skill, taken, onToggle, onSet }: SkillRowProps) {
  const { name, category } = skill;
  return (
    <li className="be-skill" data-taken={taken !== null}>
      <SkillPicture skill={skill} taken={taken} size={32} />
      <label>
        <input type="checkbox" className="be-check" checked={taken !== null} onChange={onToggle} />
        <span>{name}</span>
      </label>
      {taken && category !== "Passive" && (
        <SpecsPicker
          value={specsOf(taken.specs)}
          onChange={specs => onSet({ specs })}
          name={name}
        />
      )}
      {taken && (
        <Stepper
          value={taken.level}
          min={1}
          // A pasted build may stand higher: that can only be lowered.
          max={Math.max(LIMITS.editorLevel, taken.level)}
          onChange={level => onSet({ level })}
          label={`${name}: level`}
        />
      )}
    </li>
  );
}
