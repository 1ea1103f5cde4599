import type { ReactNode } from "react";
import { gradeAttr } from "../../../../shared/database/words/grades";
import { gradeAccent } from "../../../controls/grade-accent";
import { HoverCard } from "../../../controls/HoverCard";
import { LazyPicture } from "../../../controls/LazyPicture";
import "./gear.css";

interface ItemTileProps {
  readonly icon: string | null;
  readonly name: string;
  /** Behind the name, as "+12". */
  readonly enchant?: string | null;
  readonly grade: string | null;
  readonly about: string;
  readonly card: () => ReactNode;
}

/** Something that a character wears or is followed by. */
export function ItemTile({ icon, name, enchant, grade, about, card }: ItemTileProps) {
  return (
    <HoverCard
      className="lu-gear"
      data-stop
      tabIndex={0}
      data-grade={gradeAttr(grade)}
      data-accent={gradeAccent(grade) !== null}
      card={card}
    >
      <LazyPicture src={icon} size={36} />
      <span className="lu-gear-name">
        <b className="cut">{name}</b>
        {enchant && <i>{enchant}</i>}
      </span>
      <small className="cut">{about}</small>
    </HoverCard>
  );
}
