import { useState } from "react";
import { CopyCodeButton } from "../../src/controls/CopyCodeButton";
import { FormEnd, type FormProblem, TextField } from "../../src/controls/Form";
import { ListBox } from "../../src/controls/ListBox";
import { oneStop } from "../../src/controls/one-stop";
import { Question } from "../../src/controls/Question";
import { Setting, SettingsCard, SettingsGroup } from "../../src/controls/SettingsCard";
import { SteadyButton } from "../../src/controls/SteadyButton";

const SERVERS = [
  { value: 0, label: "Pick a server" },
  { value: 1302, label: "Nerivane" },
];

/** "Add" says which field is wrong, and leads there. */
export function CharacterForm() {
  const [name, setName] = useState("");
  const [server, setServer] = useState(0);
  const [problem, setProblem] = useState<FormProblem | null>(null);
  return (
    <form
      className="card form"
      onSubmit={event => {
        event.preventDefault();
        if (!name) setProblem({ error: "A name of 1 to 40 characters.", field: "Name" });
        else if (!server) setProblem({ error: "Pick the server.", field: "Server" });
        else setProblem({ error: "The app could not keep this character. Try again." });
      }}
    >
      <TextField label="Name" value={name} onChange={setName} />
      <div className="field">
        <span>Server</span>
        <ListBox
          label="Server"
          value={server}
          groups={[{ choices: SERVERS }]}
          onChange={setServer}
        />
      </div>
      <FormEnd submit="Add" problem={problem} onCancel={() => setProblem(null)} />
    </form>
  );
}

export function Settings() {
  const [level, setLevel] = useState(1);
  return (
    <>
      <SettingsCard title="Settings" onClose={() => {}}>
        <SettingsGroup title="Enhancement">
          <Setting label="Level, from 0 to 3">
            <div className="specimen-row">
              <SteadyButton
                className="btn btn-s"
                isOff={level === 0}
                onClick={() => setLevel(level - 1)}
              >
                −
              </SteadyButton>
              {level}
              <SteadyButton
                className="btn btn-s"
                isOff={level === 3}
                onClick={() => setLevel(level + 1)}
              >
                +
              </SteadyButton>
            </div>
          </Setting>
        </SettingsGroup>
      </SettingsCard>
      <CopyCodeButton code={() => "VB1.a-code"} label="Copy the code" />
    </>
  );
}

/** One stop of the Tab key, with arrows inside. */
export function Levels() {
  const [level, setLevel] = useState(12);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <div ref={oneStop} className="chips" role="group" aria-label="Level">
      {Array.from({ length: 24 }, (_, step) => step + 1).map(step => (
        <button
          key={step}
          type="button"
          className="chip"
          aria-pressed={step === level}
          onClick={() => setLevel(step)}
        >
          {step}
        </button>
      ))}
    </div>
  );
}

/** "Keep" and Escape take the question back. */
export function Deletion() {
  const [isAsking, setAsking] = useState(false);
  return isAsking ? (
    <Question
      words="Delete this timer?"
      confirm="Delete"
      onConfirm={() => {}}
      onKeep={() => setAsking(false)}
    />
  ) : (
    <button type="button" className="btn btn-s" onClick={() => setAsking(true)}>
      Delete
    </button>
  );
}
