import "./characters.css";
import { classColour } from "../../shared/catalog/classes";
import { classOf, levelOf } from "../../shared/checklist/characters";
import { ownServerWords, type ServerNames } from "../../shared/checklist/server-words";
import type { ChecklistCharacter, PlayedCharacter } from "../../shared/checklist/types";
import { Portrait } from "../character/Portrait";
import { CardHead } from "../controls/CardHead";
import { ClassEmblem } from "../controls/ClassEmblem";
import { characterNote, itemLevelWords, matchState, NOT_FOUND_WORDS } from "./character-words";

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
      <div className="character-card">
        <CardHead
          pic={
            <span className="face">
              <Portrait src={official?.portrait ?? null} name={name} size={72} />
              {level !== null && (
                <span className="character-level" title={`Level ${level}`}>
                  {level}
                </span>
              )}
            </span>
          }
          name={name}
          about={
            <>
              {cls && (
                <span
                  className="character-class"
                  style={{ "--tone": `var(${classColour(cls).colour})` }}
                >
                  <ClassEmblem name={cls} size={16} />
                  {cls}
                </span>
              )}
              {ownServerWords(character, serverNames)} · {main ? "Main" : "Alt"}
              {itemLevel && <span className="character-item-level">{itemLevel}</span>}
            </>
          }
        />
      </div>
      <p>{characterNote(character, you, now, clock12)}</p>
      {matchState(character) === "missing" && <p>{NOT_FOUND_WORDS}</p>}
      {hint && <p className="hv-note">{hint}</p>}
    </>
  );
}
