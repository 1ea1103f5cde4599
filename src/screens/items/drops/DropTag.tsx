import { dropTagText } from "../../../../shared/database/drops/drop-words";
import type { DropSource } from "../../../../shared/database/drops/drops";
import { DropBubble } from "./DropBubble";
import { DropLink } from "./DropLink";
import "./drops.css";

interface DropTagProps {
  readonly drop: DropSource;
  /** Without a card or a way elsewhere: inside another card. */
  readonly still?: boolean;
}

/** A monster in a list's row: who drops it, and how often. */
export function DropTag({ drop, still = false }: DropTagProps) {
  const text = dropTagText(drop);
  const content = (
    <>
      <DropBubble drop={drop} size={18} />
      <span className="cut">{drop.name}</span>
      {text && <small>{text}</small>}
    </>
  );
  if (still) return <span className="db-drop">{content}</span>;
  return (
    <DropLink className="db-drop" drop={drop} inRow>
      {content}
    </DropLink>
  );
}
