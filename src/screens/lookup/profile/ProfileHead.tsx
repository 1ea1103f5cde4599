import combatPowerIcon from "#data/page-pictures/stat-combat-power.png";
import itemLevelIcon from "#data/page-pictures/stat-item-level.png";
import { classColour } from "../../../../shared/catalog/classes";
import { gradeAttr, gradeShown } from "../../../../shared/database/words/grades";
import type { Character, LookupFailure } from "../../../../shared/lookup/types";
import { regionName } from "../../../../shared/regions";
import { MINUTE } from "../../../../shared/units";
import { dayTimeWords } from "../../../../shared/words/times";
import { bridge } from "../../../bridge";
import { Portrait } from "../../../character/Portrait";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { gradeAccent } from "../../../controls/grade-accent";
import { Strokes } from "../../../controls/Icon";
import { SteadyButton } from "../../../controls/SteadyButton";
import { RACE_WORDS } from "../../../lookup/race-words";
import { useNow } from "../../../moments/use-now";
import { LOOKUP_MESSAGES } from "../reasons";
import { useClock12 } from "../use-clock12";
import { numberOrDash } from "./numbers";

export interface ProfileHeadProps {
  readonly character: Character;
  /** When it was read, in milliseconds. */
  readonly at: number;
  readonly refreshing: boolean;
  /** Why the last Refresh brought nothing. */
  readonly failure: LookupFailure | null;
  readonly onRefresh: () => void;
}

export function ProfileHead({ character, at, refreshing, failure, onRefresh }: ProfileHeadProps) {
  const now = useNow(MINUTE);
  const clock12 = useClock12();
  const { name, level, className, race, serverName, legion, title } = character;
  const region = character.ref.region.toUpperCase();
  const regionWords = regionName(character.ref.region);
  return (
    <header
      className="card lu-head"
      style={{ "--tone": className ? `var(${classColour(className).colour})` : undefined }}
    >
      <div className="lu-face">
        <Portrait src={character.portrait} name={name} size={80} />
        {level !== null && (
          <span className="lu-level" title={`Level ${level}`}>
            {level}
          </span>
        )}
      </div>
      <div className="lu-who">
        <h1>
          <span className="cut" title={name}>
            {name}
          </span>
          <span className="tag" title={regionWords}>
            {region}
          </span>
        </h1>
        <div className="lu-facts">
          {className && (
            <span className="lu-class">
              <ClassEmblem name={className} size={16} />
              {className}
            </span>
          )}
          {race && <span>{RACE_WORDS[race]}</span>}
          <span title={regionWords}>
            {serverName} ({region})
          </span>
        </div>
        {(title || legion) && (
          <div className="lu-worn">
            {title && <TitleChip title={title} />}
            {legion && <span>Legion {legion}</span>}
          </div>
        )}
      </div>
      <dl className="lu-numbers">
        <ProfileNumber icon={combatPowerIcon} label="Combat power" value={character.combatPower} />
        <ProfileNumber icon={itemLevelIcon} label="Item level" value={character.itemLevel} />
      </dl>
      <div className="lu-tools">
        Read {dayTimeWords(at, now, clock12)}
        <SteadyButton className="btn btn-s" isOff={refreshing} onClick={onRefresh}>
          {refreshing ? "Reading" : "Refresh"}
        </SteadyButton>
        <button
          type="button"
          className="btn btn-s"
          title="Open on the official site"
          onClick={() => bridge.openExternal(character.officialUrl)}
        >
          Official page
        </button>
      </div>
      {failure && (
        <p className="lu-failure" role="status">
          {LOOKUP_MESSAGES[failure]}
        </p>
      )}
    </header>
  );
}

function TitleChip({ title: { name, grade } }: { title: NonNullable<Character["title"]> }) {
  return (
    <span
      className="lu-title"
      title={grade ? `Title · ${gradeShown(grade)}` : "Title"}
      data-grade={gradeAttr(grade) || undefined}
      data-accent={gradeAccent(grade) !== null}
    >
      <Strokes strokes={SPARKLE} />
      <b>{name}</b>
      {gradeShown(grade)}
    </span>
  );
}

const SPARKLE = [
  ["fill", "M12 1.5L14.4 9.6L22.5 12L14.4 14.4L12 22.5L9.6 14.4L1.5 12L9.6 9.6Z"],
] as const;

interface ProfileNumberProps {
  readonly icon: string;
  readonly label: string;
  readonly value: number | null;
}

function ProfileNumber({ icon, label, value }: ProfileNumberProps) {
  return (
    <div>
      <dt>
        <img src={icon} alt="" draggable={false} />
        {label}
      </dt>
      <dd>{numberOrDash(value)}</dd>
    </div>
  );
}
