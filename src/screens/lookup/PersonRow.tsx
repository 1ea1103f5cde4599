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
  const facts = [level !== null && `Lv ${level}`, className].filter(Boolean).join(" ");
  return (
    <PersonButton isPicked={sameRef(picked, row)} onPick={() => onPick(row)}>
      <Portrait src={portrait} name={name} size={size} cls={className} />
      <span className="lu-person-words">
        <span className="lu-person-name">
          <b className="cut" title={name}>
            {name}
          </b>{" "}
          <span className="cut" title={facts}>
            {facts}
          </span>
        </span>
        <small className="cut">{about}</small>
      </span>
    </PersonButton>
  );
}
