/*
 * Puts the legion screen together from one data chunk. Its rows feed the level table, while its
 * extra record feeds the band of facts and the Hall decorations. When extra is absent the band is
 * dropped, but the decorations are still drawn and deal with undefined themselves.
 */
import type { DbChunks } from "../../../../shared/database/chunks";
import { joined } from "../../../../shared/database/words/words";
import type { LegionInfo } from "../../../../shared/database/world/legion";
import { numberText } from "../../../../shared/words/numbers";
import { DB_CHUNKS } from "../chunks";
import { loaded } from "../kit/loaded";
import type { SectionProps } from "../section-props";
import { HallDecorations } from "./HallDecorations";
import { LegionLevels } from "./LegionLevels";

/**
 * Legion is used above its declaration, which works because function declarations are hoisted; as
 * a const arrow function it would throw while the module loads.
 */
export const LegionSection = loaded(DB_CHUNKS.legion, { what: "Legion levels" }, Legion);

function Legion({ rows, extra, index }: SectionProps & DbChunks["legion"]) {
  return (
    <>
      {extra && <LegionFacts info={extra} />}
      <LegionLevels levels={rows} />
      <HallDecorations info={extra} index={index} />
    </>
  );
}

function LegionFacts({ info }: { readonly info: LegionInfo }) {
  const { members, officers, unlock, halls, slots } = info;
  // Drops the factions without a quest, so the whole line goes when none is left. Every entry but
  // the first is preceded by " or ": two quests read "A (Elyos) or B (Asmodian)".
  const quests = Object.entries(unlock).filter(([, quest]) => quest !== null);
  return (
    <div className="db-band">
      <span>
        <b>{members ?? "—"}</b> members · <b>{officers ?? "—"}</b> officers
      </span>
      {quests.length > 0 && (
        <span>
          Opened by the quest{" "}
          {quests.map(([faction, quest], place) => (
            <span key={faction}>
              {place > 0 && " or "}
              <b>{quest}</b> ({faction})
            </span>
          ))}
        </span>
      )}
      {halls.map(({ name, rent, currency, days, level }) => (
        <span key={name}>
          {name}: {numberText(rent)} {currency} for {days} days
          {level !== null && `, from Legion level ${level}`}
        </span>
      ))}
      <span>
        Hall slots: {joined(...Object.entries(slots).map(([slot, count]) => `${slot} ${count}`))}
      </span>
    </div>
  );
}
