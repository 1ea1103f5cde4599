import "./MacrosEditor.css";
import { useRef } from "react";
import { LIMITS } from "../../../../shared/builds/limits";
import type { Macro } from "../../../../shared/builds/macros";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { useFocusLater } from "../../../controls/use-focus-later";
import { MacroEditor } from "./MacroEditor";
import type { WorkingBuild } from "./working-build";

interface MacrosEditorProps {
  readonly owner: Pick<ClassRecord, "skills">;
  readonly edited: Pick<WorkingBuild, "macros" | "hotbar" | "skills">;
  readonly onChange: (macros: readonly Macro[]) => void;
}

const NEW_MACRO: Macro = {
  name: "",
  delayMs: LIMITS.delayMin,
  steps: [],
  note: null,
  preset: null,
  origin: null,
};

export function MacrosEditor({ owner, edited, onChange }: MacrosEditorProps) {
  const { macros } = edited;
  const pane = useRef<HTMLDivElement>(null);
  const focusLater = useFocusLater(pane);
  return (
    <div ref={pane} className="be-macros">
      {macros.map((macro, index) => (
        <MacroEditor
          // biome-ignore lint/suspicious/noArrayIndexKey: macros have no other identity.
          key={index}
          owner={owner}
          edited={edited}
          macro={macro}
          index={index}
          onChange={changed => onChange(macros.with(index, changed))}
          onRemove={() => {
            onChange(macros.toSpliced(index, 1));
            focusLater(".be-add-macro > button");
          }}
        />
      ))}
      {macros.length < LIMITS.macros && (
        <p className="be-add-macro be-hint">
          <button
            type="button"
            className="btn btn-s"
            onClick={() => {
              onChange([...macros, NEW_MACRO]);
              focusLater(`.be-macro:nth-child(${macros.length + 1}) input`);
            }}
          >
            Add a macro
          </button>
          One a skill preset, three at most
        </p>
      )}
    </div>
  );
}
