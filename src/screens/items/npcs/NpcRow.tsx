import type { NpcSort } from "../../../../shared/database/npcs/npc-filters";
import { npcKindLine } from "../../../../shared/database/npcs/npc-words";
import type { ItemIndex } from "../../../database/item-index";
import { FittedRow } from "../drops/FittedRow";
import { DbRow } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import { TextCell } from "../kit/TextCell";
import { UnconfirmedBadge } from "../Unconfirmed";
import { MoreDropsPill } from "./MoreDropsPill";
import { NpcCard } from "./NpcCard";
import { DroppedItem, type KnownNpc, NpcPicture } from "./NpcParts";

export function NpcHead({ sort }: { readonly sort: NpcSort }) {
  return (
    <>
      <span className={sort === "name" ? "sorted" : ""}>Name</span>
      <span>Where</span>
      <span className={`num ${sort === "level" ? "sorted" : ""}`}>Level</span>
      <span>Drops</span>
      <span>Pet</span>
    </>
  );
}

interface NpcRowProps extends KnownNpc {
  readonly index: ItemIndex;
  readonly isPicked: boolean;
  readonly onPick: () => void;
}

export function NpcRow({ index, isPicked, onPick, ...known }: NpcRowProps) {
  const { npc, place, drops, petName } = known;
  return (
    <DbRow isDim={Boolean(npc.unconfirmed)} isPicked={isPicked} onPick={onPick}>
      <RowName
        card={() => <NpcCard {...known} index={index} />}
        picture={<NpcPicture npc={npc} size={34} />}
        name={npc.name}
        about={npcKindLine(npc)}
        tags={npc.unconfirmed && <UnconfirmedBadge why={npc.unconfirmed} short />}
      />
      <TextCell text={place} />
      <span className="num">{npc.level ?? "—"}</span>
      {drops.length > 0 ? (
        <FittedRow
          things={drops}
          max={2}
          leastNext={90}
          tag={drop => <DroppedItem key={drop.item} drop={drop} index={index} />}
          more={count => <MoreDropsPill drops={drops} count={count} index={index} />}
        />
      ) : (
        <TextCell text={null} />
      )}
      <TextCell text={petName} />
    </DbRow>
  );
}
