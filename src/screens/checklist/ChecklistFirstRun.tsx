import type { PlayedCharacter } from "../../../shared/checklist/types";

interface ChecklistFirstRunProps {
  /** The meter reads the running game. */
  readonly isLive: boolean;
  readonly you: PlayedCharacter | null;
  readonly onAdd: (initial: PlayedCharacter | null) => void;
}

/** What stands where the checklist would, while there is no character: the way to one. */
export function ChecklistFirstRun({ isLive, you, onAdd }: ChecklistFirstRunProps) {
  const addOther = () => onAdd(null);
  return (
    <section className="card cl-first" aria-label="Checklist">
      <h2 className="heading">Checklist</h2>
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
    </section>
  );
}
