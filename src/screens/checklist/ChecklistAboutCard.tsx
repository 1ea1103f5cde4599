import type { ChecklistTask } from "../../../shared/checklist/types";
import { SettingsCard, SettingsGroup } from "../../controls/SettingsCard";
import { OPEN_QUESTIONS, weeklyQuestion } from "./open-questions";

interface ChecklistAboutCardProps {
  readonly tasks: readonly ChecklistTask[];
  /** When the weekly reset comes, in words. */
  readonly weeklyReset: string;
  readonly isFound: boolean;
  readonly onClose: () => void;
}

/** How the checklist works, and what nobody could tell us yet. */
export function ChecklistAboutCard({
  tasks,
  weeklyReset,
  isFound,
  onClose,
}: ChecklistAboutCardProps) {
  const nameOf = (id: string) => tasks.find(task => task.id === id)?.name ?? id;
  const questions = Object.entries(OPEN_QUESTIONS).map(([id, text]) => [nameOf(id), text]);
  return (
    <SettingsCard title="About the checklist" isFound={isFound} onClose={onClose}>
      <SettingsGroup title="How it works">
        <p>
          Every daily and weekly task of VAEL 2 Global. Ticks clear by themselves at the game's
          resets, the app closed or not. A row marked Per server is shared by every character of
          that server: tick it once and it is done on all of them.
        </p>
        <h4 className="heading-s">Where the numbers come from</h4>
        <p>
          Unmarked numbers are NC's own posts. Rows marked Community are as the community reports
          them; in a row's hover, a reward no NC post states says Community after it. The game has
          the last word.
        </p>
        <h4 className="heading-s">Pictures</h4>
        <p>Drawn for this app; a row without one shows its kind's mark.</p>
        <h4 className="heading-s">From the game</h4>
        <p>
          While the meter reads the game, it names the character you play and counts each Krao Cave
          clear on Expedition: Exploration.
        </p>
      </SettingsGroup>
      <SettingsGroup title="Not settled yet">
        <ul className="cl-questions">
          {[...questions, ["Weekly rows", weeklyQuestion(weeklyReset)]].map(([name, question]) => (
            <li key={name}>
              <b>{name}</b>: {question}
            </li>
          ))}
        </ul>
      </SettingsGroup>
    </SettingsCard>
  );
}
