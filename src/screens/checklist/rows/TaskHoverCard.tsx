import type { ChargeRefill } from "../../../../shared/checklist/charges";
import type { ChecklistRow } from "../../../../shared/checklist/rows";
import { countsRuns } from "../../../../shared/checklist/targets";
import { numberText } from "../../../../shared/words/numbers";
import { countdownWords, periodWords } from "../../../../shared/words/spans";
import { dayTimeWords } from "../../../../shared/words/times";
import { CardHead } from "../../../controls/CardHead";
import { useNow } from "../../../moments/use-now";
import { OPEN_QUESTIONS } from "../open-questions";
import { chargeView, refillWords } from "./charge-words";
import { clearsWords } from "./clears-words";
import { GiveLine } from "./GiveLine";
import type { RowKit } from "./row-kit";
import { cadenceScopeWords, sourceWords, spanOfPeriod, wiredMap } from "./row-words";
import { TaskPlate } from "./TaskPlate";

interface TaskHoverCardProps {
  readonly row: ChecklistRow;
  readonly kit: RowKit;
}

/** Everything we know about a task, and how it stands. */
export function TaskHoverCard({ row, kit }: TaskHoverCardProps) {
  const now = useNow(1000);
  const { id, task, custom, name, target, resetsAt, refill } = row;
  const { posts, resets, timerSettings } = kit;
  const reset = resets[resetsAt];
  const time = (at: number) => dayTimeWords(at, now, timerSettings.clock12);
  const ticked = tickedWords(row, time);
  const counted = countedWords(row, kit, time);
  const fromGame = fromGameWords(row, kit);
  const question = OPEN_QUESTIONS[id];
  return (
    <div className="cl-card-text">
      <CardHead
        pic={<TaskPlate id={id} group={task?.group ?? null} />}
        name={name}
        about={
          <>
            {cadenceScopeWords(row)}
            {target > 1 &&
              ` · ${numberText(target)} ${row.period === "weekly" ? "a week" : "a day"}`}
          </>
        }
      />
      <p>{task ? task.line : custom?.note || "Your own task."}</p>
      {task && task.gives.length > 0 && (
        <div>
          <h4>What it gives</h4>
          <ul>
            {task.gives.map(give => (
              <GiveLine key={typeof give === "string" ? give : give.text} task={id} give={give} />
            ))}
          </ul>
        </div>
      )}
      {refill && <Section title="Charges" text={chargesWords(row, refill, now, kit)} />}
      <Section
        title="Clears"
        text={`${clearsWords(row, kit.resetTimes)}. Next: ${time(reset)}, in ${countdownWords(reset - now)}`}
      />
      {ticked && <p>{ticked}</p>}
      {counted && <p>{counted}</p>}
      {fromGame && <Section title="From the game" text={fromGame} />}
      {task?.tip && <Section title="Tip" text={task.tip} />}
      {question && <Section title="Not settled yet" text={question} />}
      {task && <p className="hv-note">{sourceWords(task, posts)}</p>}
    </div>
  );
}

function Section({ title, text }: { readonly title: string; readonly text: string }) {
  return (
    <div>
      <h4>{title}</h4>
      <p>{text}</p>
    </div>
  );
}

function chargesWords(
  row: ChecklistRow,
  refill: ChargeRefill,
  now: number,
  { resets }: RowKit,
): string {
  const words = `${refillWords(refill)}, without membership.`;
  const state = row.charge;
  if (!state) return `${words} Set your count on the row and the app counts the refills.`;
  const { have, nextIn, fullIn } = chargeView(state, refill, now, resets.daily);
  if (nextIn === null) return `${words} ${have} now: full.`;
  const next = `+${refill.step} in ${periodWords(nextIn)}`;
  return `${words} ${have} now · ${next} · full in ${periodWords(fullIn)}.`;
}

type TimeWords = (at: number) => string;

/** Who ticked the row, and when. */
function tickedWords({ state, by, task }: ChecklistRow, time: TimeWords) {
  if (!state || state.count === 0) return null;
  // There the game only counted a clear: the stamp says nothing of the tick.
  if (state.game && task && countsRuns(task)) return null;
  const words = `${state.game ? "Ticked by the game" : "Ticked"} ${time(state.at)}`;
  return by === null ? words : `${words} on ${by}`;
}

/** The clears that the game counted. */
function countedWords(row: ChecklistRow, { maps }: RowKit, time: TimeWords) {
  const { runs, state, task } = row;
  const map = wiredMap(row, maps);
  if (!task || !countsRuns(task) || map === null || runs === 0) return null;
  const clears = runs === 1 ? "one clear" : `${runs} clears`;
  const last = state?.game ? `, the last ${time(state.at)}` : "";
  return `The game counted ${clears} of ${map} ${spanOfPeriod(row)}${last}`;
}

function fromGameWords(row: ChecklistRow, { maps, wireTicks }: RowKit): string | null {
  const map = wiredMap(row, maps);
  if (!row.task || map === null) return null;
  if (!wireTicks) return "Ticks from the game are off (Settings).";
  return countsRuns(row.task)
    ? `Counts each clear of ${map} while the meter reads the game; tick the row yourself once the week's runs are done. The other dungeons are counted by hand for now.`
    : `Ticks itself when you clear ${map} while the meter reads the game. The other dungeons are ticked by hand for now.`;
}
