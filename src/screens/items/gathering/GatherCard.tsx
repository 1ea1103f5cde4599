import { gatherKindText } from "../../../../shared/database/gathering/gather-words";
import type { GatherRecord } from "../../../../shared/database/gathering/gathering";
import { joined } from "../../../../shared/database/words/words";
import { zoneName } from "../../../../shared/database/words/zone-names";
import { counted, numberText } from "../../../../shared/words/numbers";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, FactRows } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { UnconfirmedLine } from "../Unconfirmed";

const SHOWN_IDS = 3;

interface GatherCardProps {
  readonly material: GatherRecord;
  /** The address of its picture. */
  readonly src: string | null;
  readonly itemName: string | undefined;
}

export function GatherCard({ material, src, itemName }: GatherCardProps) {
  const { name, kind, zones, count, ids, unconfirmed } = material;
  return (
    <>
      <CardHead
        pic={<DbPicture src={src} size={44} letter={name} />}
        name={name}
        about={joined("Gathering", gatherKindText(kind))}
      />
      {unconfirmed && <UnconfirmedLine why={unconfirmed} />}
      <FactRows
        rows={[
          ...zones.map(({ zone, spots }) => [zoneName(zone), counted(spots, "spot")] as const),
          ["Objects in the client", numberText(count)],
          ["Node variants", ids.length > 1 && ids.length],
          ["The item", itemName ?? "Not in the item list"],
        ]}
      />
      <CardHint>
        Ids {ids.slice(0, SHOWN_IDS).join(", ")}
        {ids.length > SHOWN_IDS && " …"}
      </CardHint>
    </>
  );
}
