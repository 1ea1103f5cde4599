import { memo } from "react";
import type { OwnBuild } from "../../../../shared/builds/build";
import { LIMITS } from "../../../../shared/builds/limits";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { useFirstShown } from "./use-first-shown";
import type { ChangeBuild, WorkingBuild } from "./working-build";

interface EditorHeadProps {
  readonly owner: Pick<ClassRecord, "name">;
  /** Null for a new build. */
  readonly own: OwnBuild | null;
  readonly edited: WorkingBuild;
  /** The last try to save failed by it. */
  readonly isNameMissing: boolean;
  readonly onChange: ChangeBuild;
}

export const EditorHead = memo((props: EditorHeadProps) => {
  const { owner, own, isNameMissing } = props;
  const [{ name, note }, change] = useFirstShown(props.edited, props.onChange);
  const isNew = `A new ${owner.name} build`;
  return (
    <section className="card be-head" aria-label={own ? `Edit ${own.name}` : isNew}>
      <p className="be-class">
        <ClassEmblem name={owner.name} size={18} />
        {own ? `Editing your ${owner.name} build` : isNew}
      </p>
      <label className="be-field">
        Name
        <small>
          {name.length}/{LIMITS.name}
        </small>
        <input
          data-name
          type="text"
          maxLength={LIMITS.name}
          placeholder={`My ${owner.name} build`}
          autoComplete="off"
          aria-invalid={isNameMissing}
          value={name}
          onChange={({ target }) => change({ name: target.value })}
        />
      </label>
      <label className="be-field">
        Note
        <small>
          {note.length}/{LIMITS.note}
        </small>
        <textarea
          rows={2}
          maxLength={LIMITS.note}
          placeholder="What it is for, how to play it (optional)"
          value={note}
          onChange={({ target }) => change({ note: target.value })}
        />
      </label>
    </section>
  );
});
