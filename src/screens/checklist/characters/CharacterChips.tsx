import "./characters.css";
import { memo, type ReactNode } from "react";
import { chipOrder, levelOf, MAX_CHARACTERS } from "../../../../shared/checklist/characters";
import { isPlayedNow } from "../../../../shared/checklist/own-characters";
import { type ServerNames, tellingServer } from "../../../../shared/checklist/server-words";
import type { ChecklistCharacter, PlayedCharacter } from "../../../../shared/checklist/types";
import { CharacterFace } from "../../../checklist/CharacterFace";
import { CharacterHoverCard } from "../../../checklist/CharacterHoverCard";
import { matchHint, matchState } from "../../../checklist/character-words";
import { PlayingDot } from "../../../checklist/PlayingDot";
import { HoverCard } from "../../../controls/HoverCard";
import { Icon, TimerIcon } from "../../../controls/Icon";
import { radioKeys } from "../../../controls/radio-keys";

/** From here on the chips are small, or they would push the list out of the window. */
const MANY = 9;

interface CharacterChipsProps {
  readonly characters: readonly ChecklistCharacter[];
  /** The key of the character that the tab shows. */
  readonly shown: string | null;
  readonly you: PlayedCharacter | null;
  readonly serverNames: ServerNames;
  readonly now: number;
  readonly clock12: boolean;
  readonly isAdding: boolean;
  /** The same function each time. */
  readonly onPick: (key: string) => void;
  readonly onAdd: () => void;
  /** What follows in the same lines. */
  readonly children?: ReactNode;
}

export function CharacterChips(props: CharacterChipsProps) {
  const { characters, shown, you, serverNames, isAdding, onPick, onAdd, children } = props;
  const isFull = characters.length >= MAX_CHARACTERS;
  const inOrder = chipOrder(characters);
  const keys = inOrder.map(({ key }) => key);
  return (
    <div className="cl-characters" data-many={characters.length >= MANY || undefined}>
      <div
        role="radiogroup"
        aria-label="Character"
        onKeyDown={radioKeys(keys, shown ?? "", onPick)}
      >
        {inOrder.map(character => (
          <HoverCard
            key={character.key}
            card={() => (
              <CharacterHoverCard
                {...props}
                character={character}
                hint={matchHint(matchState(character), character.key === shown)}
              />
            )}
          >
            <CharacterChip
              character={character}
              server={tellingServer(character, characters, serverNames)}
              isShown={character.key === shown}
              isPlayed={isPlayedNow(character, you)}
              onPick={onPick}
            />
          </HoverCard>
        ))}
      </div>
      <button
        type="button"
        className="cl-add-character"
        aria-expanded={isAdding}
        aria-pressed={isAdding}
        disabled={isFull}
        title={
          isFull ? `At most ${MAX_CHARACTERS} characters` : "A character the game has not named yet"
        }
        onClick={onAdd}
      >
        <Icon name="plus" />
        <span className={isFull ? "sr-only" : undefined}>Add a character</span>
      </button>
      {children}
    </div>
  );
}

interface CharacterChipProps {
  readonly character: ChecklistCharacter;
  /** Named where another character is called the same. */
  readonly server: string | null;
  readonly isShown: boolean;
  readonly isPlayed: boolean;
  readonly onPick: (key: string) => void;
}

const CharacterChip = memo((props: CharacterChipProps) => {
  const { character, server, isShown, isPlayed, onPick } = props;
  const level = levelOf(character);
  const about = [level !== null && `Lv ${level}`, server].filter(Boolean).join(" · ");
  return (
    // biome-ignore lint/a11y/useSemanticElements: a button looks and presses the same everywhere.
    <button
      type="button"
      className="cl-character"
      role="radio"
      aria-checked={isShown}
      tabIndex={isShown ? 0 : -1}
      onClick={() => onPick(character.key)}
    >
      <CharacterFace character={character} size={28} />
      <span>
        <b className="cut">{character.name}</b>
        {character.main && <TimerIcon name="starSolid" label="Main" />}
        {isPlayed && <PlayingDot isNamed />}
      </span>
      {about && <small>{about}</small>}
    </button>
  );
});
