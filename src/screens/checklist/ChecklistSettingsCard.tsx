import { BEFORE_RESET_MAX, BEFORE_RESET_MIN } from "../../../shared/checklist/settings";
import type { ChecklistPatch, ChecklistSettings } from "../../../shared/checklist/types";
import { durationWords } from "../../../shared/words/spans";
import { ListBox } from "../../controls/ListBox";
import { Setting, SettingsCard, SettingsGroup } from "../../controls/SettingsCard";
import { ToggleSwitch } from "../../controls/ToggleSwitch";

const BEFORE_RESET_CHOICES = [15, 30, 45, 60, 90, 120, 180, 240, 360, 720];

interface ChecklistSettingsCardProps {
  readonly settings: ChecklistSettings;
  /** The timers' own switch for all alerts. */
  readonly alertsOn: boolean;
  readonly change: (patch: ChecklistPatch) => void;
  readonly isFound: boolean;
  readonly onClose: () => void;
}

export function ChecklistSettingsCard(props: ChecklistSettingsCardProps) {
  const { settings, alertsOn, change, isFound, onClose } = props;
  const { beforeResetMinutes } = settings;
  return (
    <SettingsCard title="Checklist settings" isFound={isFound} onClose={onClose}>
      <SettingsGroup title="Before the reset">
        <ToggleSwitch
          className="switch-row"
          on={settings.beforeResetAlert}
          onChange={on => change({ beforeResetAlert: on })}
          label="Alert me before the daily reset"
          title="Once a day: what is left on the character you play, and the charges it still holds"
        />
        <Setting label="How long before">
          <ListBox
            label="How long before the reset"
            value={beforeResetMinutes}
            groups={[{ choices: leadChoices(beforeResetMinutes) }]}
            onChange={minutes => change({ beforeResetMinutes: minutes })}
            width={120}
          />
        </Setting>
        <p>
          "3 tasks left before the reset · Nightmare 12 unused". It comes the Timers & Alerts way:
          their Alerts switch, sound and quiet hours apply, and only while Corvanta is open.
          {!alertsOn && " Their Alerts switch is off now, so nothing comes."}
        </p>
      </SettingsGroup>
      <SettingsGroup title="From the game">
        <ToggleSwitch
          className="switch-row"
          on={settings.wireTicks}
          onChange={on => change({ wireTicks: on })}
          label="Tick rows from the game"
          title="While the meter reads the game"
        />
        <p>
          While the meter reads the game, it names the character you play and counts each Krao Cave
          clear on Expedition: Exploration, with Undo on the row for two minutes. The row stays
          yours to tick: the week's tries are not published.
        </p>
        <ToggleSwitch
          className="switch-row"
          on={settings.chargeSuggest}
          onChange={on => change({ chargeSuggest: on })}
          label="Suggest lowering charges after a clear"
        />
        <p>No charge row is read from the game yet: this waits for the first one.</p>
      </SettingsGroup>
    </SettingsCard>
  );
}

/** The usual leads, and the one that is set. */
function leadChoices(current: number) {
  const minutes = new Set([...BEFORE_RESET_CHOICES, current]);
  return [...minutes]
    .filter(lead => lead >= BEFORE_RESET_MIN && lead <= BEFORE_RESET_MAX)
    .sort((a, b) => a - b)
    .map(lead => ({ value: lead, label: durationWords(lead) }));
}
