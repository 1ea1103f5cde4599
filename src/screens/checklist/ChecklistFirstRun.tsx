import type { ChecklistTask, PlayedCharacter } from "../../../shared/checklist/types";
import { WHAT_IT_LISTS } from "./about-words";
import { TaskPlate } from "./rows/TaskPlate";

interface ChecklistFirstRunProps {
  readonly tasks: readonly ChecklistTask[];
  /** The meter reads the running game. */
  readonly isLive: boolean;
  readonly you: PlayedCharacter | null;
  readonly onAdd: (initial: PlayedCharacter | null) => void;
}

/** What stands where the checklist would, while there is no character: the way to one, and what it will list. */
export function ChecklistFirstRun({ tasks, isLive, you, onAdd }: ChecklistFirstRunProps) {
  const addOther = () => onAdd(null);
  const listed = tasks.filter(task => !task.hiddenByDefault);
  return (
    <section className="card cl-first" aria-label="Checklist">
      <h2 className="heading">Checklist</h2>
      <p>{WHAT_IT_LISTS}</p>
      {you ? (
        <>
          <p>
            {you.name} {you.hasLeft ? "was played last and is" : "is played now and"} not in the
            list.
          </p>
          <p>Add it back, or another character.</p>
          <div>
            <button type="button" className="btn btn-gold" onClick={() => onAdd(you)}>
              Add {you.name}
            </button>
            <button type="button" className="btn" onClick={addOther}>
              Another character
            </button>
          </div>
        </>
      ) : (
        <>
          <p>Open the game once, or add a character.</p>
          <p>
            The game names your character{" "}
            {isLive ? "at your next zone-in." : "when the meter reads."}
          </p>
          <div>
            <button type="button" className="btn btn-gold" onClick={addOther}>
              Add a character
            </button>
          </div>
        </>
      )}
      <TaskNames title="Daily" tasks={listed.filter(({ cadence }) => cadence !== "weekly")} />
      <TaskNames title="Weekly" tasks={listed.filter(({ cadence }) => cadence === "weekly")} />
    </section>
  );
}

interface TaskNamesProps {
  readonly title: string;
  readonly tasks: readonly ChecklistTask[];
}

function TaskNames({ title, tasks }: TaskNamesProps) {
  return (
    <>
      <h3>{title}</h3>
      <ul>
        {tasks.map(({ id, group, name }) => (
          <li key={id}>
            <TaskPlate id={id} group={group} />
            {name}
          </li>
        ))}
      </ul>
    </>
  );
}
