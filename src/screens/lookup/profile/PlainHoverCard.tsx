import { LazyPicture } from "../../../controls/LazyPicture";
import { gradeTone, joined } from "./words";

interface PlainHoverCardProps {
  readonly icon: string | null;
  readonly name: string;
  readonly grade: string | null;
  readonly lines: readonly (string | null)[];
}

/** The head of an item's card: alone for things of which the site tells nothing more. */
export function PlainHoverCard({ icon, name, grade, lines }: PlainHoverCardProps) {
  return (
    <div className="hv-head lu-item-head" data-grade={gradeTone(grade)}>
      <LazyPicture src={icon} size={48} />
      <div>
        <b className="hv-name">{name}</b>
        <span className="hv-about">{joined(...lines)}</span>
      </div>
    </div>
  );
}
