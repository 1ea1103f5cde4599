/*
 * Draws one timer's alert controls: a switch and, while the rule is on, a tone, a test button and
 * chips for the moments to alert at. The rule shown comes from alertRuleFor over the kit's
 * settings, and a press goes back through kit.change as a part of the rule under the timer's id.
 * The switch and the leads hand over a function of the kept settings instead of a ready value, so
 * that quick presses build on each other and not on an outdated drawing.
 */
import "./AlertRuleRow.css";
import { memo } from "react";
import { alertRuleFor, MAX_LEADS } from "../../../../shared/timers/settings";
import type { AlertRule, Timer, TimerSettings } from "../../../../shared/timers/types";
import { firstPress } from "../../../controls/first-press";
import { oneStop } from "../../../controls/one-stop";
import { ToggleSwitch } from "../../../controls/ToggleSwitch";
import type { CardKit } from "../card-kit";
import { LeadAdder } from "./LeadAdder";
import { TonePicker } from "./TonePicker";

/** The minutes before a start that every timer offers. */
const LEAD_CHOICES = [1, 2, 5, 10, 15, 30, 60];

interface AlertRuleRowProps {
  readonly timer: Timer;
  readonly kit: CardKit;
}

/** How one timer alerts. Nothing in it tells the time, so the tab's clock leaves it alone. */
export const AlertRuleRow = memo(function AlertRuleRow({ timer, kit }: AlertRuleRowProps) {
  const { settings } = kit;
  const rule = alertRuleFor(timer, settings);
  // Hands over just the fields that change, such as { tone }, for values that don't build on the
  // leads or the switch.
  const change = (part: Partial<AlertRule>) => kit.change({ alerts: { [timer.id]: part } });
  // Undefined unless the master switch or hiding silences the timer; the row then has neither
  // data-muted nor a title. The controls stay usable while muted.
  const reason = silentBecause(timer, settings);
  return (
    <div className="tm-alert" data-muted={reason !== undefined || undefined} title={reason}>
      <ToggleSwitch
        label="Alerts"
        name={`Alerts of ${timer.name}`}
        on={rule.on}
        // Pressed twice, it may not have been drawn anew in between.
        onChange={() =>
          kit.change(kept => ({
            alerts: { [timer.id]: { on: !alertRuleFor(timer, kept).on } },
          }))
        }
      />
      {settings.hidden.includes(timer.id) && <span>Hidden: silent</span>}
      {rule.on && (
        <>
          <TonePicker
            label={`Tone of ${timer.name}`}
            className="listbox-s"
            width={120}
            withDefault
            value={rule.tone}
            onChange={tone => {
              // Null is kept as it is: it means the default tone, so the timer follows a later
              // change of the settings' tone. The preview needs a real tone and falls back to that
              // one.
              change({ tone });
              kit.preview(tone ?? settings.tone);
            }}
          />
          <button
            type="button"
            className="btn btn-s"
            aria-label={`Test ${timer.name}`}
            title="Play this timer's tone"
            onClick={() => kit.testTone(rule.tone ?? settings.tone)}
          >
            Test
          </button>
          <AlertMoments timer={timer} kit={kit} rule={rule} change={change} />
        </>
      )}
    </div>
  );
});

/** Why a timer doesn't alert, whatever its own switch says. */
function silentBecause({ id }: Timer, { master, hidden }: TimerSettings): string | undefined {
  // Checked first, so a hidden timer also gets this reason while the master switch is off.
  if (!master) return "Every alert is off: the Alerts switch at the top";
  // A link shows the card of a hidden timer, too.
  return hidden.includes(id) ? "A hidden timer doesn't alert: show it again first" : undefined;
}

interface AlertMomentsProps extends AlertRuleRowProps {
  readonly rule: AlertRule;
  readonly change: (part: Partial<AlertRule>) => void;
}

function AlertMoments({ timer, kit, rule, change }: AlertMomentsProps) {
  const { leads, atStart } = rule;
  // A setting for the whole app, not a part of this timer's rule: its chip changes what the switch
  // in the alert settings changes.
  const { portalClose } = kit.settings;
  // Reads the leads from the kept settings at the time of the change. Pressing 5 and then 10
  // before a new drawing keeps both, where a list made from the drawn leads would lose the 5.
  const changeLeads = (make: (kept: readonly number[]) => readonly number[]) =>
    kit.change(kept => {
      const { leads } = alertRuleFor(timer, kept);
      return { alerts: { [timer.id]: { leads: make(leads) } } };
    });
  // At the limit, the chips that are off and the adder are disabled, while a chip that is on can
  // still be pressed to make room.
  const isFull = leads.length >= MAX_LEADS;
  // The fixed choices and the timer's leads, each once and by size: leads of 5 and 45 give 1, 2,
  // 5, 10, 15, 30, 45, 60. Without the compare function, sort would order them as text, with 10
  // before 2. A lead outside the fixed choices loses its chip once it is switched off.
  const chips = [...new Set([...LEAD_CHOICES, ...leads])].sort((a, b) => a - b);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset can't be laid out among the chips.
    <div
      ref={oneStop}
      className="chips"
      role="group"
      aria-label={`When to alert for ${timer.name}`}
    >
      {chips.map(minutes => {
        const isOn = leads.includes(minutes);
        return (
          <button
            key={minutes}
            type="button"
            className="chip"
            aria-pressed={isOn}
            aria-label={`${minutes} min before`}
            disabled={isFull && !isOn}
            onClick={firstPress(() =>
              changeLeads(kept =>
                isOn ? kept.filter(lead => lead !== minutes) : [...kept, minutes],
              ),
            )}
          >
            {minutes}
          </button>
        );
      })}
      <LeadAdder disabled={isFull} onAdd={minutes => changeLeads(kept => [...kept, minutes])} />
      <span>min before</span>
      <button
        type="button"
        className="chip"
        aria-pressed={atStart}
        onClick={firstPress(() => change({ atStart: !atStart }))}
      >
        At start
      </button>
      {timer.portal !== undefined && timer.portal > 1 && (
        <button
          type="button"
          className="chip"
          aria-pressed={portalClose}
          title="A minute before the portal closes"
          onClick={firstPress(() => kit.change({ portalClose: !portalClose }))}
        >
          Portal closes
        </button>
      )}
    </div>
  );
}
