import { classColour } from "../../shared/catalog/classes";
import { ClassEmblem } from "./ClassEmblem";
import { DbChip } from "./DbChip";

interface ClassChipProps {
  /** A class's display name. */
  readonly name: string;
  readonly on: boolean;
  readonly onClick: () => void;
  readonly title?: string;
}

export function ClassChip({ name, ...rest }: ClassChipProps) {
  return (
    <DbChip
      className="chip-class"
      style={{ "--tone": `var(${classColour(name).colour})` }}
      {...rest}
    >
      <ClassEmblem name={name} size={20} />
      {name}
    </DbChip>
  );
}
