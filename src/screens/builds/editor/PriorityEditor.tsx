import "./PriorityEditor.css";
import type { SkillPriority } from "../../../../shared/builds/build";
import { categoryWord } from "../../../../shared/builds/skill-words";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { PriorityRow } from "./PriorityRow";
import { EDITOR_GROUPS, type WorkingBuild } from "./working-build";

interface PriorityEditorProps {
  readonly owner: Pick<ClassRecord, "skills">;
  readonly edited: Pick<WorkingBuild, "priority" | "skills">;
  readonly onChange: (priority: SkillPriority) => void;
}

/** The order of the skills of each kind. */
export function PriorityEditor({ owner, edited, onChange }: PriorityEditorProps) {
  const { priority, skills } = edited;
  return (
    <div className="card be-order">
      <p className="be-hint">
        First to last. Drag a skill to its place, or Alt + ← → on it; Delete takes it off.
      </p>
      {EDITOR_GROUPS.map(({ kind, list }) => (
        <PriorityRow
          key={list}
          kind={kind}
          ofKind={owner.skills.filter(({ category }) => categoryWord(category) === kind)}
          skills={skills}
          ids={priority[list]}
          onChange={ids => onChange({ ...priority, [list]: ids })}
        />
      ))}
    </div>
  );
}
