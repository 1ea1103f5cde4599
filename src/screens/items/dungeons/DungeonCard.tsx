import { dungeonPicture } from "../../../../shared/database/dungeons/boss-pictures";
import { dungeonLine, variantLines } from "../../../../shared/database/dungeons/dungeon-words";
import type { DungeonRecord } from "../../../../shared/database/dungeons/dungeons";
import { countWord } from "../../../../shared/database/words/words";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, CardPart, FactRows } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { taskName } from "../linked-names";
import { UnconfirmedLine } from "../Unconfirmed";

interface DungeonProps {
  readonly dungeon: DungeonRecord;
}

const BOSSES_SHOWN = 10;

/** The hover card of a tile. */
export function DungeonCard({ dungeon }: DungeonProps) {
  const { bosses, map, checklist } = dungeon;
  return (
    <>
      <DungeonHead dungeon={dungeon} size={44} />
      <VariantsSection dungeon={dungeon} />
      {bosses.length > 0 && (
        <CardPart title={`Bosses · ${bosses.length}`}>
          <dl className="facts db-dungeon-names">
            {bosses.slice(0, BOSSES_SHOWN).map(({ name, level }) => (
              <div key={name}>
                <dt>{name}</dt>
                {level !== undefined && <dd>Level {level}</dd>}
              </div>
            ))}
          </dl>
        </CardPart>
      )}
      <FactRows
        rows={[
          ["On the map", map.length > 0 && countWord(map.length, "place", "places")],
          ["On the Checklist", checklist.map(taskName).join(", ")],
        ]}
      />
      <CardHint>Click to keep it open with its bosses</CardHint>
    </>
  );
}

/** What its card and its drawer begin with. */
export function DungeonHead({ dungeon, size }: DungeonProps & { readonly size: number }) {
  const { name, unconfirmed } = dungeon;
  return (
    <>
      <CardHead
        pic={
          <DbPicture
            src={dungeonPicture(dungeon)}
            size={size}
            round
            letter={name}
            className="db-boss"
          />
        }
        name={name}
        about={dungeonLine(dungeon)}
      />
      {unconfirmed && <UnconfirmedLine why={unconfirmed} />}
    </>
  );
}

/** What each difficulty, mode and tier asks for. */
export function VariantsSection({ dungeon }: DungeonProps) {
  const lines = variantLines(dungeon);
  if (lines.length === 0) return null;
  return (
    <CardPart title="Variants">
      <ul className="db-variants">
        {lines.map(({ label, text }) => (
          <li key={`${label}:${text}`}>
            <b>{label}</b>
            <span>{text}</span>
          </li>
        ))}
      </ul>
    </CardPart>
  );
}
