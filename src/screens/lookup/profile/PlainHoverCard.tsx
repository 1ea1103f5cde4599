import { gradeAttr } from "../../../../shared/database/words/grades";
import { CardHead } from "../../../controls/CardHead";
import { LazyPicture } from "../../../controls/LazyPicture";
import { joined } from "./words";

interface PlainHoverCardProps {
  readonly icon: string | null;
  readonly name: string;
  readonly grade: string | null;
  readonly lines: readonly (string | null)[];
}

/** The head of an item's card: alone for things of which the site tells nothing more. */
export function PlainHoverCard({ icon, name, grade, lines }: PlainHoverCardProps) {
  return (
    <CardHead
      pic={<LazyPicture className="lu-item-picture" src={icon} size={48} />}
      name={name}
      grade={gradeAttr(grade)}
      about={joined(...lines)}
    />
  );
}
