import { useNavigate } from "react-router";
import { nameAmong } from "../../../../shared/checklist/server-words";
import type { ChecklistCharacter } from "../../../../shared/checklist/types";
import type { DoneProgress as Progress } from "../../../../shared/map/done";
import { ListBox } from "../../../controls/ListBox";
import { changeMap } from "../map-store";
import type { DoneMarks } from "../use-done-marks";

interface DoneProgressProps {
  readonly progress: readonly Progress[];
  readonly done: DoneMarks;
}

/** How much of the zone the character has done; nothing in a zone where there is nothing to do. */
export function DoneProgress({ progress, done }: DoneProgressProps) {
  const navigate = useNavigate();
  const { characters, character } = done;
  if (progress.length === 0) return null;
  return (
    <div className="map-done">
      <div>
        Done for
        {character ? (
          <ListBox
            className="listbox-s"
            label="The character the done marks are for"
            value={character.key}
            groups={[{ choices: choicesOf(characters) }]}
            onChange={key => changeMap({ character: key })}
          />
        ) : (
          <button type="button" className="map-go" onClick={() => navigate("/checklist")}>
            Add a character on the Checklist
          </button>
        )}
      </div>
      <ul>
        {progress.map(({ kind, label, done, total }) => (
          <li key={kind}>
            {label}
            <span className="map-share">
              <b>{done}</b>/{total}
            </span>
            <div className="progress" style={{ "--fill": `${(done / total) * 100}%` }} />
          </li>
        ))}
      </ul>
    </div>
  );
}

function choicesOf(characters: readonly ChecklistCharacter[]) {
  return characters.map(character => {
    const who = nameAmong(character, characters);
    return { value: character.key, label: character.main ? who : `${who} (alt)` };
  });
}
