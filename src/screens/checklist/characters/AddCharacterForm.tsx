import { type FormEvent, useMemo, useState } from "react";
import { NAME_MAX, SERVER_MAX, SERVER_MIN } from "../../../../shared/checklist/characters";
import { regionOfServer } from "../../../../shared/checklist/server-regions";
import type { ChecklistCharacter, PlayedCharacter } from "../../../../shared/checklist/types";
import { REGIONS, type RegionId } from "../../../../shared/regions";
import { isWhole } from "../../../../shared/untrusted";
import { useServerList } from "../../../checklist/server-lists";
import { draftNamed, drafts, oneOf, typedText, useDraft } from "../../../choices/use-draft";
import { DigitsField, FormEnd, type FormProblem, TextField } from "../../../controls/Form";
import { ListBox } from "../../../controls/ListBox";
import { characterFromForm, serverChoices } from "./new-character";

const REGION_CHOICES = [{ choices: REGIONS.map(({ id, name }) => ({ value: id, label: name })) }];
/** No server has it. */
const NO_SERVER = 0;

interface TypedCharacter {
  readonly name: string;
  readonly region: RegionId;
  readonly picked: number | null;
  /** The server's number, while there is no list to pick from. */
  readonly typed: string;
}

const DRAFTS = drafts<TypedCharacter>("character", {
  name: typedText,
  region: oneOf(REGIONS.map(({ id }) => id)),
  picked: stored => (isWhole(stored, SERVER_MIN, SERVER_MAX) ? stored : undefined),
  typed: typedText,
});

interface AddCharacterFormProps {
  readonly characters: readonly ChecklistCharacter[];
  /** The region to start from, unless a server names another. */
  readonly region: RegionId;
  /** The played character, when it is the one to add. */
  readonly initial: PlayedCharacter | null;
  /** The player finds it as it was left: it doesn't take the focus. */
  readonly isFound: boolean;
  readonly onAdd: (character: PlayedCharacter) => Promise<unknown>;
  readonly onClose: () => void;
  /** Called when the player wants back what he gave up. */
  readonly onReopen: () => void;
}

export function AddCharacterForm(props: AddCharacterFormProps) {
  const { characters, initial, isFound, onAdd, onClose, onReopen } = props;
  const form = useDraft(DRAFTS(initial?.name ?? "new"), {
    name: initial?.name ?? "",
    region: (initial && regionOfServer(initial.server)) ?? props.region,
    picked: initial?.server ?? null,
    typed: String(initial?.server ?? ""),
  });
  const { name, region: asked, picked, typed } = form.draft;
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

  const change = (part: Partial<TypedCharacter>) => {
    form.change(part);
    setProblem(null);
  };
  const add = (event: FormEvent) => {
    event.preventDefault();
    const server = servers === "failed" ? typedServer : picked;
    const character = characterFromForm(name, server, characters);
    if ("error" in character) return setProblem(character);
    form.end(onAdd(character));
  };

  return (
    <form className="card form" aria-label="Add a character" onSubmit={add}>
      <h3>Add a character</h3>
      <TextField
        label="Name"
        className="field-name"
        maxLength={NAME_MAX}
        placeholder="As the game writes it"
        autoFocus={!isFound}
        value={name}
        onChange={name => change({ name })}
      />
      <div className="field">
        <span>Region</span>
        <ListBox
          label="Region"
          value={region}
          groups={REGION_CHOICES}
          onChange={region => change({ region, picked: null, typed: "" })}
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
          onChange={typed => change({ typed })}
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
            onChange={chosen => change({ picked: chosen === NO_SERVER ? null : chosen })}
            width={220}
          />
        </div>
      )}
      <p className="cl-form-hint">
        {initial
          ? `The game names ${initial.name} as the character you play.`
          : "The game adds the characters you play by itself while the meter reads it; this is for the others."}
      </p>
      <FormEnd
        submit="Add"
        problem={problem}
        isLeft={form.isLeft}
        onCancel={onClose}
        onGiveUp={() => form.giveUp(`${draftNamed("Character", name)} not added`, onReopen)}
      />
    </form>
  );
}
