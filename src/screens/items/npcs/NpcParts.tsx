import { dropTagText } from "../../../../shared/database/drops/drop-words";
import type { MonsterDrop } from "../../../../shared/database/drops/monster-drops";
import { npcPortrait } from "../../../../shared/database/npcs/npc-pictures";
import type { NpcRecord } from "../../../../shared/database/npcs/npcs";
import { cardSource } from "../../../../shared/database/words/source-note";
import { DbPicture } from "../../../database/DbPicture";
import type { ItemIndex } from "../../../database/item-index";
import { ItemPill } from "../ItemPill";

/** An NPC with what other files know of it, which may come later. */
export interface KnownNpc {
  readonly npc: NpcRecord;
  readonly place: string | null;
  readonly drops: readonly MonsterDrop[];
  readonly petName: string | undefined;
}

interface NpcPictureProps {
  readonly npc: NpcRecord;
  /** In pixels. */
  readonly size: number;
}

export function NpcPicture({ npc, size }: NpcPictureProps) {
  return (
    <DbPicture
      src={npcPortrait(npc)}
      size={size}
      round
      letter={npc.name}
      className={npc.boss ? "db-boss" : ""}
    />
  );
}

interface DroppedItemProps {
  readonly drop: MonsterDrop;
  readonly index: ItemIndex;
  /** Without a card of its own: inside another card. */
  readonly still?: boolean;
}

export function DroppedItem({ drop, index, still }: DroppedItemProps) {
  const { item, reward } = drop;
  const words = dropTagText(drop);
  return (
    <ItemPill
      index={index}
      id={item}
      name={`Item ${item}`}
      words={reward === null ? words : <span className="db-reward">{words}</span>}
      still={still}
    />
  );
}

interface DroppedItemsProps {
  readonly drops: readonly MonsterDrop[];
  readonly max: number;
  readonly index: ItemIndex;
}

/** The first of them, on a card. */
export function DroppedItems({ drops, max, index }: DroppedItemsProps) {
  return (
    <div className="db-pills">
      {drops.slice(0, max).map(drop => (
        <DroppedItem key={drop.item} drop={drop} index={index} still />
      ))}
    </div>
  );
}

export const DROPS_NOTE = cardSource("As the community reports them, from the Global client");
