import type { SearchRow } from "../../../shared/lookup/types";
import { Portrait } from "../../character/Portrait";
import { PersonButton } from "./PersonButton";
import { sameRef } from "./search-rows";

interface PersonRowProps {
  readonly row: SearchRow;
  /** Portrait, in pixels. */
  readonly size: number;
  readonly picked: SearchRow | null;
  readonly onPick: (row: SearchRow) => void;
  /** The second line. */
  readonly about: string;
}

/** A character as the search found it. */
export function PersonRow({ row, size, picked, onPick, about }: PersonRowProps) {
  const { name, level, className, portrait } = row;
  return (
    <PersonButton isPicked={sameRef(picked, row)} onPick={() => onPick(row)}>
      <Portrait src={portrait} name={name} size={size} cls={className} />
      <span className="lu-person-words">
        <span className="lu-person-name">
          <span>
            <b title={name}>{name}</b> {level !== null && <span>Lv {level}</span>}
          </span>{" "}
          <span>{className}</span>
        </span>
        <small>{about}</small>
      </span>
    </PersonButton>
  );
}
