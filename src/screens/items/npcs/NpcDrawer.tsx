import { npcKindLine } from "../../../../shared/database/npcs/npc-words";
import { cardSource } from "../../../../shared/database/words/source-note";
import { numberText } from "../../../../shared/words/numbers";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, CardPart, FactRows } from "../../../database/CardParts";
import type { ItemIndex } from "../../../database/item-index";
import { dbLink, mapRowsLink, timerCardLink } from "../../../database/links";
import { useBossTimer } from "../boss-timers";
import { GoLink } from "../GoLink";
import { DbDrawer } from "../kit/DbDrawer";
import { timerName } from "../linked-names";
import { UnconfirmedLine } from "../Unconfirmed";
import { DroppedItem, type KnownNpc, NpcPicture } from "./NpcParts";

const MOST_DROPS = 200;
const DROPS_NOTE = cardSource(
  "As the community reports them, from the Global client; a reward row is the dungeon reward’s figure, never a chance per kill",
);

interface NpcDrawerProps extends KnownNpc {
  readonly index: ItemIndex;
  readonly onClose: () => void;
}

export function NpcDrawer({ npc, place, drops, petName, index, onClose }: NpcDrawerProps) {
  return (
    <DbDrawer label={`${npc.name}: NPC`} onClose={onClose}>
      <CardHead pic={<NpcPicture npc={npc} size={64} />} name={npc.name} about={npcKindLine(npc)} />
      {npc.unconfirmed && <UnconfirmedLine why={npc.unconfirmed} />}
      <FactRows
        rows={[
          ["Where", place],
          ["Level", npc.level],
          ["Id", npc.id],
        ]}
      />
      <NpcLinks npc={npc} petName={petName} />
      <CardPart title={`Drops · ${numberText(drops.length)}`}>
        {drops.length === 0 && <p>No drop of it is known.</p>}
        <div className="db-npc-drops">
          {drops.slice(0, MOST_DROPS).map(drop => (
            <DroppedItem key={drop.item} drop={drop} index={index} />
          ))}
        </div>
        {drops.length > MOST_DROPS && (
          <p className="db-muted">and {numberText(drops.length - MOST_DROPS)} more</p>
        )}
      </CardPart>
      <CardHint>{DROPS_NOTE}</CardHint>
    </DbDrawer>
  );
}

function NpcLinks({ npc, petName }: Pick<KnownNpc, "npc" | "petName">) {
  const map = mapRowsLink(npc.map ?? []);
  const timer = useBossTimer(npc);
  if (!map && !timer && !petName) return null;
  return (
    <div className="db-links">
      {map && <GoLink to={map}>Show on map ›</GoLink>}
      {timer && <GoLink to={timerCardLink(timer)}>{timerName(timer)} on Timers & Alerts ›</GoLink>}
      {petName && <GoLink to={dbLink("pets", petName)}>Its pet, {petName}, on Pets ›</GoLink>}
    </div>
  );
}
