/*
 * Shows the settings for where one fight stops and the next begins, and the switches for reading
 * the game at the start and for being counted. Each control shows a value from the settings and
 * writes back that one field through `change`. Nothing is held here, so a control moves only when
 * new settings come down. The choices of quiet and the note below them are worked out from the
 * settings as a whole, so they follow the other controls.
 */
import type { MeterSettings } from "../../../shared/meter/settings";
import { ListBox } from "../../controls/ListBox";
import { ToggleSwitch } from "../../controls/ToggleSwitch";
import type { ChangeSettings } from "../../records/use-settings";
import { FIGHT_END_CHOICES, fightEndNote, quietChoices } from "./fight-end";

interface MoreSettingsProps {
  readonly settings: MeterSettings;
  /**
   * Takes a function that returns only the fields to change. The ones here ignore the kept
   * settings, since the new value does not depend on the old.
   */
  readonly change: ChangeSettings<MeterSettings>;
}

/** When a fight ends, and what the meter does by itself. */
export function MoreSettings({ settings, change }: MoreSettingsProps) {
  // Only these four are edited here. Groups and favourites are in the same settings but are
  // changed by other cards, so never write back the whole object.
  const { fightEnd, idleCut, liveOnStart, countUsage } = settings;
  return (
    <>
      <div className="mt-control-stack">
        A fight ends
        <ListBox
          label="A fight ends"
          value={fightEnd}
          groups={FIGHT_END_CHOICES}
          onChange={chosen => change(() => ({ fightEnd: chosen }))}
        />
      </div>
      <div className="mt-control-stack">
        Quiet that ends a fight
        <ListBox
          label="Quiet that ends a fight"
          value={idleCut}
          groups={quietChoices(settings)}
          onChange={chosen => change(() => ({ idleCut: chosen }))}
        />
      </div>
      <p className="mt-side-note">{fightEndNote(settings)}</p>
      <div>
        <ToggleSwitch
          className="switch-row"
          label="Read the game when the app opens"
          title="Windows asks for admin rights each time the app opens"
          on={liveOnStart}
          onChange={on => change(() => ({ liveOnStart: on }))}
        />
        <p className="mt-side-note">
          It listens to the game's network messages on this PC as they pass. Nothing is sent to the
          game. The names of listed players are searched on the official site, for their portraits
          and item levels; nothing else of the game leaves this PC.
        </p>
      </div>
      <div>
        <ToggleSwitch
          className="switch-row"
          label="Count me as a user"
          title="Once a day the app says it was opened: a random id and its version, nothing else"
          on={countUsage}
          onChange={on => change(() => ({ countUsage: on }))}
        />
        <p className="mt-side-note">
          With this on, the app says once a day that it was opened: a random id and its version, so
          the maker can see how many people use it. Nothing else, and nothing about you or your
          game.
        </p>
      </div>
    </>
  );
}
