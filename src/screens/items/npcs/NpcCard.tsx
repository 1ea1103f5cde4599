import { npcKindLine } from "../../../../shared/database/npcs/npc-words";
import { numberText } from "../../../../shared/words/numbers";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, CardPart, FactRows } from "../../../database/CardParts";
import type { ItemIndex } from "../../../database/item-index";
import { useBossTimer } from "../boss-timers";
import { UnconfirmedLine } from "../Unconfirmed";
import { DROPS_NOTE, DroppedItems, type KnownNpc, NpcPicture } from "./NpcParts";

const SHOWN_DROPS = 8;

interface NpcCardProps extends KnownNpc {
  readonly index: ItemIndex;
}

export function NpcCard({ npc, place, drops, petName, index }: NpcCardProps) {
  const timer = useBossTimer(npc);
  return (
    <>
      <CardHead pic={<NpcPicture npc={npc} size={48} />} name={npc.name} about={npcKindLine(npc)} />
      {npc.unconfirmed && <UnconfirmedLine why={npc.unconfirmed} />}
      <FactRows
        rows={[
          ["Where", place],
          ["Level", npc.level],
          ["Gives the pet", petName],
          ["Id", npc.id],
        ]}
      />
      {drops.length > 0 && (
        <CardPart title={`Drops · ${numberText(drops.length)}`}>
          <DroppedItems drops={drops} max={SHOWN_DROPS} index={index} />
          {DROPS_NOTE && <p className="db-muted">{DROPS_NOTE}</p>}
        </CardPart>
      )}
      {npc.map && <p>On the Interactive Map</p>}
      {timer && <p>A card on Timers & Alerts</p>}
      <CardHint>Click for every drop and its links</CardHint>
    </>
  );
}
