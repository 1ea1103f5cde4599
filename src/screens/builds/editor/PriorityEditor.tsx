import "./PriorityEditor.css";
import { memo } from "react";
import { categoryWord } from "../../../../shared/builds/skill-words";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { PriorityRow } from "./PriorityRow";
import { useFirstShown } from "./use-first-shown";
import { type ChangeBuild, EDITOR_GROUPS, type WorkingBuild } from "./working-build";

interface PriorityEditorProps {
  readonly owner: Pick<ClassRecord, "skills">;
  readonly edited: WorkingBuild;
  readonly onChange: ChangeBuild;
}

/** The order of the skills of each kind. */
export const PriorityEditor = memo(({ owner, edited, onChange }: PriorityEditorProps) => {
  const [{ priority, skills }, change] = useFirstShown(edited, onChange);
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
          onChange={ids => change({ priority: { ...priority, [list]: ids } })}
        />
      ))}
    </div>
  );
});
