import type { DropSource } from "../../../../shared/database/drops/drops";
import { DbPicture } from "../../../database/DbPicture";
import { NPC_PICTURES } from "../../../database/npc-pictures";
import { useLoaded } from "../../../records/load-once";

interface DropBubbleProps {
  readonly drop: DropSource;
  /** In pixels. */
  readonly size: number;
}

/** The monster's portrait. */
export function DropBubble({ drop: { npcId, name, isBoss }, size }: DropBubbleProps) {
  const pictures = useLoaded(NPC_PICTURES);
  return (
    <DbPicture
      src={pictures && pictures !== "failed" ? pictures.npcPictureSrc(npcId, name) : null}
      size={size}
      round
      letter={name}
      className={isBoss ? "db-boss" : ""}
    />
  );
}
