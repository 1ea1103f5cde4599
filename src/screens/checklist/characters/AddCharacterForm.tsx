import { type FormEvent, useMemo, useState } from "react";
import { NAME_MAX } from "../../../../shared/checklist/characters";
import { regionOfServer } from "../../../../shared/checklist/server-regions";
import type { ChecklistCharacter, PlayedCharacter } from "../../../../shared/checklist/types";
import { REGIONS, type RegionId } from "../../../../shared/regions";
import { useServerList } from "../../../checklist/server-lists";
import { DigitsField, FormEnd, type FormProblem, TextField } from "../../../controls/Form";
import { ListBox } from "../../../controls/ListBox";
import { characterFromForm, serverChoices } from "./new-character";

const REGION_CHOICES = [{ choices: REGIONS.map(({ id, name }) => ({ value: id, label: name })) }];
/** No server has it. */
const NO_SERVER = 0;

interface AddCharacterFormProps {
  readonly characters: readonly ChecklistCharacter[];
  /** The region to start from, unless a server names another. */
  readonly region: RegionId;
  /** The played character, when it is the one to add. */
  readonly initial: PlayedCharacter | null;
  readonly onAdd: (character: PlayedCharacter) => void;
  readonly onCancel: () => void;
}

export function AddCharacterForm(props: AddCharacterFormProps) {
  const { characters, initial, onAdd, onCancel } = props;
  const [name, setName] = useState(initial?.name ?? "");
  const [asked, setAsked] = useState((initial && regionOfServer(initial.server)) ?? props.region);
  const [picked, setPicked] = useState(initial?.server ?? null);
  const [typed, setTyped] = useState(String(initial?.server ?? ""));
  const [problem, setProblem] = useState<FormProblem | null>(null);
  const servers = useServerList(asked);
  // Sorting them takes long enough to hold up each letter of the name.
  const listed = useMemo(
    () => serverChoices(Array.isArray(servers) ? servers : [], picked),
    [servers, picked],
  );
  const typedServer = /^\d{4}$/.test(typed) ? Number(typed) : null;
  // A typed number names its region itself. The list that is asked for stays, and the field with it.
  const region =
    (servers === "failed" && typedServer !== null && regionOfServer(typedServer)) || asked;

  const edit =
    <Value,>(set: (value: Value) => void) =>
    (value: Value) => {
      set(value);
      setProblem(null);
    };
  const add = (event: FormEvent) => {
    event.preventDefault();
    const server = servers === "failed" ? typedServer : picked;
    const character = characterFromForm(name, server, characters);
    if ("error" in character) setProblem(character);
    else onAdd(character);
  };

  return (
    <form className="card form" aria-label="Add a character" onSubmit={add}>
      <h3>Add a character</h3>
      <TextField
        label="Name"
        className="field-name"
        maxLength={NAME_MAX}
        placeholder="As the game writes it"
        autoFocus
        value={name}
        onChange={edit(setName)}
      />
      <div className="field">
        <span>Region</span>
        <ListBox
          label="Region"
          value={region}
          groups={REGION_CHOICES}
          onChange={edit(chosen => {
            setAsked(chosen);
            setPicked(null);
            setTyped("");
          })}
          width={220}
        />
      </div>
      {servers === "failed" ? (
        <DigitsField
          label="Server"
          maxLength={4}
          placeholder="1302"
          hint="The official site did not answer with the servers: type the server's number instead."
          value={typed}
          onChange={edit(setTyped)}
        />
      ) : (
        <div className="field">
          <span>Server</span>
          <ListBox
            label="Server"
            value={picked ?? NO_SERVER}
            groups={[
              {
                choices: [
                  { value: NO_SERVER, label: servers ? "Pick a server" : "Reading the servers" },
                  ...listed,
                ],
              },
            ]}
            onChange={edit(chosen => setPicked(chosen === NO_SERVER ? null : chosen))}
            width={220}
          />
        </div>
      )}
      <p className="cl-form-hint">
        {initial
          ? `The game names ${initial.name} as the character you play.`
          : "The game adds the characters you play by itself while the meter reads it; this is for the others."}
      </p>
      <FormEnd submit="Add" problem={problem} onCancel={onCancel} />
    </form>
  );
}
