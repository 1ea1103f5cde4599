import "./characters.css";
import { useState } from "react";
import { classColour } from "../../../../shared/catalog/classes";
import { classOf } from "../../../../shared/checklist/characters";
import { officialRef } from "../../../../shared/checklist/matches";
import { isPlayedNow } from "../../../../shared/checklist/own-characters";
import type { RowProgress, RowTally } from "../../../../shared/checklist/rows";
import type { ServerNames } from "../../../../shared/checklist/server-words";
import type {
  ChecklistCharacter,
  PlayedCharacter,
  SiteLooks,
} from "../../../../shared/checklist/types";
import type { SearchRow } from "../../../../shared/lookup/types";
import { dayTimeWords } from "../../../../shared/words/times";
import { CharacterFace } from "../../../checklist/CharacterFace";
import { characterLine, matchState, NOT_FOUND_WORDS } from "../../../checklist/character-words";
import { PlayingDot } from "../../../checklist/PlayingDot";
import { Question } from "../../../controls/Question";
import { SteadyButton } from "../../../controls/SteadyButton";
import { usePassing } from "../../../moments/use-passing";
import { removeQuestion } from "./questions";

/** The site may answer as before within the blink of an eye: that it was asked has to be seen. */
const LOOK_SHOWS_MS = 800;

interface CharacterHeadProps {
  readonly character: ChecklistCharacter;
  readonly progress: RowProgress;
  readonly you: PlayedCharacter | null;
  readonly serverNames: ServerNames;
  readonly looks: SiteLooks | undefined;
  readonly now: number;
  readonly clock12: boolean;
  readonly onMain: () => void;
  readonly onRemove: () => void;
  readonly onLook: (row: SearchRow) => void;
  readonly onRetry: () => void;
}

/** Whose checklist it is, and how far it is. */
export function CharacterHead(props: CharacterHeadProps) {
  const { character, progress, you, serverNames } = props;
  const { done, total, percent } = progress;
  return (
    <header
      className="cl-head"
      style={{ "--tone": `var(${classColour(classOf(character)).colour})` }}
      data-complete={(total > 0 && done === total) || undefined}
    >
      <CharacterFace character={character} size={40} />
      <div className="cl-who">
        <h2>
          <span className="cut" title={character.name}>
            {character.name}
          </span>
          <span className="tag">{character.main ? "Main" : "Alt"}</span>
        </h2>
        <p className="cut" title={characterLine(character, serverNames)}>
          {characterLine(character, serverNames)}
          {isPlayedNow(character, you) && (
            <span className="cl-playing">
              <PlayingDot />
              Playing now
            </span>
          )}
        </p>
      </div>
      <Tally progress={progress} />
      <Tools {...props} />
      <div
        className="cl-done"
        role="progressbar"
        aria-label="Done"
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={percent}
        style={{ "--rows": Math.max(1, total), "--fill": `${(done / Math.max(1, total)) * 100}%` }}
      />
    </header>
  );
}

const tallyWords = ({ done, total }: RowTally) => `${done}/${total}`;

function Tally({ progress }: { readonly progress: RowProgress }) {
  const { done, total, daily, weekly, percent } = progress;
  return (
    <p className="cl-tally" role="img" aria-label={`${done} of ${total} done, ${percent} %`}>
      <b>{tallyWords(progress)}</b>
      <i>·</i>
      {tallyWords(daily)} Daily
      <i>·</i>
      {tallyWords(weekly)} Weekly
      <span>{percent} %</span>
    </p>
  );
}

function Tools(props: CharacterHeadProps) {
  const { character, looks, now, clock12, onMain, onRemove, onLook, onRetry } = props;
  const [isAsking, setAsking] = useState(false);
  const pressed = usePassing<true>();
  const { key, name, main, missedAt = 0 } = character;
  const official = officialRef(character);
  if (isAsking) {
    return (
      <Question
        words={removeQuestion(character)}
        confirm="Remove"
        onConfirm={onRemove}
        onKeep={() => setAsking(false)}
      />
    );
  }
  const isMissing = matchState(character) === "missing";
  const isLooking = pressed.value !== null || looks?.asking.includes(key) === true;
  const missingWords = () => {
    if (isLooking) return "Looking on the official site";
    if (looks?.unanswered.includes(key)) return "The official site did not answer";
    return `${NOT_FOUND_WORDS}, looked ${dayTimeWords(missedAt, now, clock12)}`;
  };
  return (
    <div className="cl-tools">
      {isMissing && <p role="status">{missingWords()}</p>}
      <div>
        {official && (
          <button
            type="button"
            className="btn btn-s"
            title={`Open ${name} in Character Look Up`}
            onClick={() => onLook(official)}
          >
            Character Look Up
          </button>
        )}
        {isMissing && (
          <SteadyButton
            className="btn btn-s"
            title="Look for it on the official site again"
            isOff={isLooking}
            onClick={() => {
              pressed.show(true, LOOK_SHOWS_MS);
              onRetry();
            }}
          >
            Try again
          </SteadyButton>
        )}
        {!main && (
          <button
            type="button"
            className="btn btn-s"
            title="The server's rows are best done on its main"
            onClick={onMain}
          >
            Make main
          </button>
        )}
        <button type="button" className="btn btn-s" onClick={() => setAsking(true)}>
          Remove
        </button>
      </div>
    </div>
  );
}
