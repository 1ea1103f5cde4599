import { type DragEvent, useState } from "react";
import type { BuildSkill } from "../../../../shared/builds/build";
import { type HotbarSlot, stackMaxOf } from "../../../../shared/builds/hotbar";
import type { ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { HoverCard } from "../../../controls/HoverCard";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import type { EditState } from "./edit-state";
import { HotbarSkillCard } from "./HotbarSkillCard";
import { keyWords, type Role, ringOf } from "./keys";
import { putSkillDrag, skillFromDrag } from "./skill-drag";

interface HotbarCellProps {
  readonly slot: HotbarSlot;
  readonly row: number;
  /** The class's skills by id. */
  readonly skills: ReadonlyMap<number, ClassSkillRecord>;
  /** How the build takes its skills, by id. */
  readonly taken: ReadonlyMap<number, BuildSkill>;
  readonly edit: EditState | null;
  readonly rate: (skillId: number) => string | null;
  readonly role: Role | null;
}

/** One place of a key's stack; the lowest row is the key's own skill. */
export function HotbarCell(props: HotbarCellProps) {
  const { slot, row, skills, taken, edit, rate, role } = props;
  const { key, stack } = slot;
  const { isOver, ...drop } = useSkillDrop(skillId => edit?.place(key, row, skillId));
  if (row >= stackMaxOf(key)) return <span className="hotbar-cell" aria-hidden="true" />;

  const words = `${keyWords(key)}, ${row === 0 ? "its own skill" : `row ${row} above it`}`;
  const entry = stack[row];
  const skill = entry && skills.get(entry.skillId);
  const picked = edit?.picked ?? null;
  const look = { "data-big": row === 0, "data-over": isOver || undefined };

  if (!skill) {
    const label = `${words}: empty`;
    const className = "hotbar-cell hotbar-empty";
    if (!edit)
      return <span className={className} role="img" aria-label={label} title={label} {...look} />;
    return (
      <button
        type="button"
        className={className}
        aria-label={picked === null ? label : `${label}, place the picked skill here`}
        data-ready={picked !== null && row === stack.length}
        onClick={() => picked !== null && edit.place(key, row, picked)}
        {...look}
        {...drop}
      />
    );
  }

  const set = taken.get(skill.id) ?? null;
  const ring = role ?? ringOf(skill);
  const label = `${words}: ${skill.name}${entry.condition ? `, fires when ${entry.condition}` : ""}`;
  const card = () => (
    <HotbarSkillCard
      skill={skill}
      taken={set}
      slot={slot}
      row={row}
      rate={edit ? null : rate(skill.id)}
      role={role}
    />
  );
  const face = (
    <>
      <SkillIcon id={skill.id} size={row === 0 ? 44 : 36} />
      {set && <span className="hotbar-level">{set.level}</span>}
      {entry.condition && <i className="hotbar-condition" />}
    </>
  );
  if (!edit) {
    return (
      <HoverCard
        className="hotbar-cell"
        data-ring={ring}
        role="img"
        aria-label={label}
        card={card}
        {...look}
        data-stop
      >
        {face}
      </HoverCard>
    );
  }

  const isSelected = edit.selected?.key === key && edit.selected.row === row;
  const isToReplace = picked !== null && picked !== skill.id;
  return (
    <HoverCard card={card}>
      <button
        type="button"
        className="hotbar-cell"
        data-ring={ring}
        aria-pressed={isSelected}
        aria-label={`${label}. ${picked === null ? "Pick it to set its condition or take it off" : "Place the picked skill here"}`}
        draggable
        onDragStart={event => putSkillDrag(event.dataTransfer, skill.id)}
        onClick={() =>
          isToReplace ? edit.place(key, row, picked) : edit.select(isSelected ? null : { key, row })
        }
        {...look}
        {...drop}
      >
        {face}
      </button>
    </HoverCard>
  );
}

/** Lets a skill be dropped, and tells when one is held over the place. */
function useSkillDrop(onDrop: (skillId: number) => void) {
  const [isOver, setOver] = useState(false);
  return {
    isOver,
    onDragOver(event: DragEvent) {
      event.preventDefault();
      setOver(true);
    },
    onDragLeave: () => setOver(false),
    onDrop(event: DragEvent) {
      event.preventDefault();
      setOver(false);
      const skillId = skillFromDrag(event.dataTransfer);
      if (skillId !== null) onDrop(skillId);
    },
  };
}
