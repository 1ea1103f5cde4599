import "./HotbarEditor.css";
import { memo } from "react";
import { type HotbarKey, onBar } from "../../../../shared/builds/hotbar";
import { BUILDS_CATALOG } from "../../../../shared/catalog/builds-catalog";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { keptChoices, useKeptChoice } from "../../../choices/use-kept-choice";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import { skillMap } from "../build-skills";
import type { EditState, HotbarPlace } from "../hotbar/edit-state";
import { Hotbar } from "../hotbar/Hotbar";
import { entryAt, placeOf, placeOnHotbar, removeFromStack, setCondition } from "../hotbar/places";
import { Palette } from "./Palette";
import { PickedCell } from "./PickedCell";
import { useFirstShown } from "./use-first-shown";
import { type ChangeBuild, type WorkingBuild, withSkill } from "./working-build";

interface HotbarEditorProps {
  readonly owner: Pick<ClassRecord, "key" | "skills">;
  /** The editor's address. */
  readonly path: string;
  readonly edited: WorkingBuild;
  readonly onChange: ChangeBuild;
}

/** By the editor's address the skill that waits to be placed, and the cell that is open. */
const pickedIn = keptChoices<Pick<EditState, "picked" | "selected">>({
  picked: null,
  selected: null,
});

/** The bar, and the skills to put on it: dragged there, or picked and placed. */
export const HotbarEditor = memo(({ owner, path, edited, onChange }: HotbarEditorProps) => {
  const [{ hotbar, skills }, change] = useFirstShown(edited, onChange);
  const [{ picked, selected }, choose] = useKeptChoice(pickedIn(path));

  const select = (selected: HotbarPlace | null) => choose({ picked: null, selected });
  function place(key: HotbarKey, row: number, skillId: number) {
    const known = BUILDS_CATALOG.classes.get(owner.key);
    // Any number can be dragged in as text.
    if (!known || !onBar(known, skillId)) return;
    const placed = placeOnHotbar(hotbar, key, row, skillId);
    if (placed !== hotbar) {
      change(({ skills }) => ({ hotbar: placed, skills: withSkill(skills, skillId) }));
    }
    select(placeOf(placed, skillId));
  }

  const pickedSkill = skillMap(owner).get(picked ?? 0);
  const entry = selected && entryAt(hotbar, selected);
  const selectedSkill = skillMap(owner).get(entry?.skillId ?? 0);
  return (
    <div className="card be-hotbar">
      <p className="be-hint">
        Drag a skill onto a key or a row above it, or pick it here and click a cell. A key fires its
        bottom skill first, then the rows above.
      </p>
      <Palette
        owner={owner}
        hotbar={hotbar}
        skills={skills}
        picked={picked}
        onPick={skillId => choose({ picked: skillId === picked ? null : skillId, selected: null })}
      />
      <div className="be-hotbar-body">
        <Hotbar
          hotbar={hotbar}
          owner={owner}
          skills={skills}
          edit={{ picked, selected, place, select }}
        />
        {selected && entry && selectedSkill ? (
          <PickedCell
            key={`${selected.key} ${selected.row}`}
            skill={selectedSkill}
            place={selected}
            condition={entry.condition}
            onCondition={text => change({ hotbar: setCondition(hotbar, selected, text) })}
            onTakeOff={() => {
              change({ hotbar: removeFromStack(hotbar, selected) });
              select(null);
            }}
            onDone={() => select(null)}
          />
        ) : (
          <p className="be-cell be-hint" role="status">
            {pickedSkill ? (
              <>
                <SkillIcon id={pickedSkill.id} size={32} />
                <span>
                  <b>{pickedSkill.name}</b> goes where you click on the bar
                </span>
              </>
            ) : (
              "Click a skill on the bar to say when it fires, or to take it off"
            )}
          </p>
        )}
      </div>
    </div>
  );
});
