/*
 * Lays out the settings shared by all alerts, with a group for the player's own timers that the
 * caller fills through children. The controls read their values from kit.settings and write a part
 * back through kit.change; these components hold no state of their own. SettingSwitch does so for
 * the yes-or-no settings, while tone, volume, repeat and quiet hours have controls suited to their
 * values. A new tone also goes to the kit's preview and a new volume to playTone, so that the
 * choice can be heard.
 */
import "./AlertSettingsCard.css";
import type { ReactNode } from "react";
import { REPEATS } from "../../../../shared/timers/settings";
import type { Repeat } from "../../../../shared/timers/types";
import { SegmentedRadio } from "../../../controls/SegmentedRadio";
import { Setting, SettingsCard, SettingsGroup } from "../../../controls/SettingsCard";
import { ToggleSwitch } from "../../../controls/ToggleSwitch";
import { playTone } from "../../../timers/tone-sounds";
import type { CardKit } from "../card-kit";
import { QuietHoursPicker } from "./QuietHoursPicker";
import { TonePicker } from "./TonePicker";
import { VolumeSlider } from "./VolumeSlider";

/**
 * Typed as a Record over Repeat, so that a value added to that type doesn't compile until it has a
 * name here.
 */
const REPEAT_NAMES: Readonly<Record<Repeat, string>> = { 1: "Once", 3: "3 times", 6: "6 times" };

interface AlertSettingsCardProps {
  readonly kit: CardKit;
  readonly isFound: boolean;
  readonly onClose: () => void;
  /** What can be done with the player's own timers. */
  readonly children: ReactNode;
}

/** The settings that concern every alert. */
export function AlertSettingsCard({ kit, isFound, onClose, children }: AlertSettingsCardProps) {
  return (
    <SettingsCard title="Alert settings" isFound={isFound} onClose={onClose}>
      <Sound kit={kit} />
      <Alerts kit={kit} />
      <div className="settings-pair">
        <SettingsGroup title="Clock">
          <SettingSwitch kit={kit} setting="clock12" label="12-hour clock" />
          <SettingSwitch
            kit={kit}
            setting="serverTime"
            label="Show server time"
            title="Your region's server clock beside your own"
          />
        </SettingsGroup>
        <SettingsGroup title="Your timers">{children}</SettingsGroup>
      </div>
    </SettingsCard>
  );
}

interface GroupProps {
  readonly kit: CardKit;
}

/**
 * The test button passes null to testTone, whereas a timer's row passes the tone that it has
 * worked out for itself.
 */
function Sound({ kit }: GroupProps) {
  const { settings, change, preview, testTone } = kit;
  return (
    <SettingsGroup title="Sound">
      <SettingSwitch
        kit={kit}
        setting="sound"
        label="Sound"
        title="The app's own tone with every alert; Windows' notification stays silent"
      />
      <Setting label="Tone">
        <TonePicker
          value={settings.tone}
          onChange={tone => {
            // TonePicker gives null for its default choice. That choice isn't offered here, since
            // this is the very tone that the default refers to; the check also narrows the type
            // for preview.
            if (!tone) return;
            change({ tone });
            preview(tone);
          }}
        />
      </Setting>
      <Setting label="Volume">
        <VolumeSlider
          value={settings.volume}
          onDone={volume => {
            change({ volume });
            // Takes the new volume directly, because the settings in hand are still those of this
            // drawing: after a move from 40 to 70, settings.volume would play the tone at 40.
            playTone(settings.tone, volume);
          }}
        />
      </Setting>
      <Setting label="Repeat">
        <SegmentedRadio
          label="Repeat"
          value={settings.repeat}
          choices={REPEATS.map(id => ({ id, label: REPEAT_NAMES[id] }))}
          onChange={repeat => change({ repeat })}
          choosesByArrow
        />
      </Setting>
      <button type="button" className="btn" onClick={() => testTone(null)}>
        Test the sound
      </button>
    </SettingsGroup>
  );
}

/**
 * The numbers are said along with the beeps, so their switch is disabled while the countdown is
 * off. The countdown's switch sends its own setting alone and no change of speak.
 */
function Alerts({ kit }: GroupProps) {
  const { settings, change } = kit;
  return (
    <SettingsGroup title="Alerts">
      <SettingSwitch
        kit={kit}
        setting="countdown10"
        label="Final countdown: beep the last 10 seconds"
        title="Ten short beeps before a start, with the sound on"
      />
      <SettingSwitch
        kit={kit}
        setting="speak"
        label="Say the numbers"
        title="Ten, nine … one, said aloud with the beeps"
        disabled={!settings.countdown10}
      />
      <SettingSwitch
        kit={kit}
        setting="portalClose"
        label="Rift portal closing alert"
        title="A minute before the Spacetime Rift's portal closes"
      />
      <Setting label="Quiet hours">
        <QuietHoursPicker
          quiet={settings.quiet}
          clock12={settings.clock12}
          onChange={quiet => change({ quiet })}
        />
      </Setting>
      <p>No notification and no sound in quiet hours. Alerts fire while Corvanta is open.</p>
    </SettingsGroup>
  );
}

interface SettingSwitchProps extends GroupProps {
  /**
   * Yes-or-no settings alone belong in this list, because SettingSwitch changes a setting by
   * negating it.
   */
  readonly setting: "sound" | "countdown10" | "speak" | "portalClose" | "clock12" | "serverTime";
  readonly label: string;
  readonly title?: string;
  readonly disabled?: boolean;
}

/**
 * Negates the kept value, not the drawn one, so two quick presses cancel out instead of sending
 * the same value twice. The label, title and disabled state pass through to ToggleSwitch
 * untouched.
 */
function SettingSwitch({ kit, setting, ...rest }: SettingSwitchProps) {
  return (
    <ToggleSwitch
      className="switch-row"
      on={kit.settings[setting]}
      onChange={() => kit.change(kept => ({ [setting]: !kept[setting] }))}
      {...rest}
    />
  );
}
