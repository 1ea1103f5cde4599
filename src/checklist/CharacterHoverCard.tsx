import "./characters.css";
import { classColour } from "../../shared/catalog/classes";
import { classOf, levelOf } from "../../shared/checklist/characters";
import type { ChecklistCharacter, PlayedCharacter } from "../../shared/checklist/types";
import { Portrait } from "../character/Portrait";
import { ClassEmblem } from "../controls/ClassEmblem";
import {
  characterNote,
  itemLevelWords,
  matchState,
  NOT_FOUND_WORDS,
  ownServerWords,
  type ServerNames,
} from "./character-words";

interface CharacterHoverCardProps {
  readonly character: ChecklistCharacter;
  readonly you: PlayedCharacter | null;
  readonly serverNames: ServerNames;
  readonly now: number;
  readonly clock12: boolean;
  /** Where to go from here. */
  readonly hint: string | null;
}

/** What goes into a hover card about one of the player's characters. */
export function CharacterHoverCard(props: CharacterHoverCardProps) {
  const { character, you, serverNames, now, clock12, hint } = props;
  const { name, main, official } = character;
  const level = levelOf(character);
  const cls = classOf(character);
  const itemLevel = itemLevelWords(character);
  return (
    <>
      <div className="hv-head character-card">
        <span className="face">
          <Portrait src={official?.portrait ?? null} name={name} size={72} />
          {level !== null && (
            <span className="character-level" title={`Level ${level}`}>
              {level}
            </span>
          )}
        </span>
        <div>
          <b className="hv-name">{name}</b>
          {cls && (
            <span
              className="character-class"
              style={{ "--tone": `var(${classColour(cls).colour})` }}
            >
              <ClassEmblem name={cls} size={16} />
              {cls}
            </span>
          )}
          <span className="hv-about">
            {ownServerWords(character, serverNames)} · {main ? "Main" : "Alt"}
          </span>
          {itemLevel && <span>{itemLevel}</span>}
        </div>
      </div>
      <p>{characterNote(character, you, now, clock12)}</p>
      {matchState(character) === "missing" && <p>{NOT_FOUND_WORDS}</p>}
      {hint && <p className="hv-note">{hint}</p>}
    </>
  );
}
