import "./ClassGrid.css";
import { PLAYABLE_CLASSES } from "../../../../shared/catalog/classes";
import { ClassCard } from "./ClassCard";

interface ClassGridProps {
  /** Called before a class is opened. */
  readonly onNear: () => void;
}

/** The eight classes. */
export function ClassGrid({ onNear }: ClassGridProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears what comes near.
    <div className="bl-classes" onPointerOver={onNear} onFocus={onNear}>
      {PLAYABLE_CLASSES.map(owner => (
        <ClassCard key={owner.key} owner={owner} />
      ))}
    </div>
  );
}
