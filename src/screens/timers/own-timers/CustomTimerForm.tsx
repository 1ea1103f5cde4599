import { useDeferredValue, useState } from "react";
import { CUSTOM_NAME_MAX } from "../../../../shared/timers/custom-timers";
import type { CustomTimer, QuietHours } from "../../../../shared/timers/types";
import { isWhole, listOf } from "../../../../shared/untrusted";
import { draftNamed, drafts, oneOf, typedText, useDraft } from "../../../choices/use-draft";
import { useSaving } from "../../../choices/use-saving";
import { DigitsField, FormEnd, TextField } from "../../../controls/Form";
import { SegmentedRadio } from "../../../controls/SegmentedRadio";
import { showWhole } from "../../../controls/show-whole";
import { timerSettingsNow } from "../use-timers";
import {
  customFromDraft,
  dayIn,
  daysUntil,
  draftFromCustom,
  endsInQuiet,
  type FormDraft,
  newTimerForm,
  type TypedFields,
} from "./form-draft";
import { StartingDay } from "./StartingDay";

const TIMING_CHOICES = [
  { id: "at", label: "At a server time" },
  { id: "every", label: "Every N minutes or hours" },
  { id: "once", label: "One-off countdown" },
] as const;

const UNIT_CHOICES = [
  { id: "min", label: "minutes" },
  { id: "h", label: "hours" },
] as const;

const WEEKDAY_CHOICES = [
  { day: 1, label: "Mon" },
  { day: 2, label: "Tue" },
  { day: 3, label: "Wed" },
  { day: 4, label: "Thu" },
  { day: 5, label: "Fri" },
  { day: 6, label: "Sat" },
  { day: 0, label: "Sun" },
];

const DRAFTS = drafts<TypedFields>("timer", {
  id: typedText,
  name: typedText,
  kind: oneOf(TIMING_CHOICES.map(({ id }) => id)),
  times: typedText,
  days: stored => listOf(stored).filter(day => isWhole(day, 0, 6)),
  every: typedText,
  unit: oneOf(UNIT_CHOICES.map(({ id }) => id)),
  day: stored => (isWhole(stored, 0, Number.POSITIVE_INFINITY) ? stored : undefined),
  from: typedText,
  hours: typedText,
  minutes: typedText,
  lasts: typedText,
});

interface CustomTimerFormProps {
  /** Null for a new one. */
  readonly timer: CustomTimer | null;
  /** The player finds it as it was left: it neither takes the focus nor moves the page. */
  readonly isFound: boolean;
  /** Names the clock of the server that its times of day are by. */
  readonly serverLabel: string;
  readonly quiet: QuietHours | null;
  /** Whether the timer was kept. */
  readonly onSave: (timer: CustomTimer) => Promise<boolean>;
  readonly onClose: () => void;
  /** Called when the player wants back what he gave up. */
  readonly onReopen: () => void;
}

export function CustomTimerForm(props: CustomTimerFormProps) {
  const { timer: edited, isFound, serverLabel, quiet, onSave, onClose, onReopen } = props;
  const [start] = useState(() =>
    edited ? draftFromCustom(edited, Date.now()) : newTimerForm(Date.now()),
  );
  const ownNow = () => timerSettingsNow().custom;
  const form = useDraft(DRAFTS(edited?.id ?? "new"), start, edited ? [] : ownNow());
  const isThere = () => ownNow().some(({ id }) => id === edited?.id);
  const { draft } = form;
  const { change, save, isSaving, problem } = useSaving(form, {
    read: () => customFromDraft(draft, Date.now()),
    keep: onSave,
    failed: "The app could not keep this timer. Check the times and try again.",
  });

  return (
    <form
      ref={isFound ? undefined : showWhole}
      className="card form"
      aria-label={edited ? `Edit ${edited.name}` : "Add a timer"}
      onSubmit={save}
    >
      <h3>{edited ? "Edit your timer" : "Add a timer"}</h3>
      <TextField
        label="Name"
        className="field-name"
        maxLength={CUSTOM_NAME_MAX}
        placeholder="Guild meeting"
        autoFocus={!isFound}
        value={draft.name}
        onChange={name => change({ name })}
      />
      <div className="field">
        <span>When</span>
        <SegmentedRadio
          label="When"
          value={draft.kind}
          choices={TIMING_CHOICES}
          onChange={kind => change({ kind })}
          choosesByArrow
        />
      </div>
      <Timing draft={draft} change={change} serverLabel={serverLabel} quiet={quiet} />
      <DigitsField
        label="Lasts (min)"
        hint="0 = an instant."
        maxLength={5}
        value={draft.lasts}
        onChange={lasts => change({ lasts })}
      />
      <FormEnd
        submit="Save"
        isBusy={isSaving}
        problem={problem}
        isLeft={form.isLeft}
        onCancel={onClose}
        onGiveUp={() =>
          form.giveUp(`${draftNamed("Timer", draft.name)} not saved`, onReopen, isThere)
        }
      />
    </form>
  );
}

interface TimingProps {
  readonly draft: FormDraft;
  readonly change: (part: Partial<TypedFields>) => void;
}

function Timing({
  serverLabel,
  quiet,
  ...props
}: TimingProps & Pick<CustomTimerFormProps, "serverLabel" | "quiet">) {
  // The pressed way shows at once, and its fields a moment later.
  const kind = useDeferredValue(props.draft.kind);
  switch (kind) {
    case "at":
      return <ServerTimes {...props} serverLabel={serverLabel} />;
    case "every":
      return <Repeating {...props} />;
    case "once":
      return <Countdown {...props} quiet={quiet} />;
  }
}

function ServerTimes({
  draft: { times, days },
  change,
  serverLabel,
}: TimingProps & { readonly serverLabel: string }) {
  return (
    <>
      <TextField
        label={`At (${serverLabel})`}
        name="At"
        placeholder="20:30"
        value={times}
        onChange={value => change({ times: value })}
      />
      <div className="field">
        <span>On</span>
        {/* biome-ignore lint/a11y/useSemanticElements: the word beside it is no legend. */}
        <div className="chips" role="group" aria-label="Days">
          {WEEKDAY_CHOICES.map(({ day, label }) => (
            <button
              key={day}
              type="button"
              className="chip"
              aria-pressed={days.includes(day)}
              onClick={() =>
                change({
                  days: days.includes(day) ? days.filter(other => other !== day) : [...days, day],
                })
              }
            >
              {label}
            </button>
          ))}
        </div>
        <small>One time or several (20:30, 23:00). No day ticked: every day.</small>
      </div>
    </>
  );
}

function Repeating({ draft: { every, unit, day, from }, change }: TimingProps) {
  return (
    <>
      <div className="field-row">
        <DigitsField
          label="Every"
          maxLength={5}
          value={every}
          onChange={value => change({ every: value })}
        />
        <SegmentedRadio
          label="Unit"
          value={unit}
          choices={UNIT_CHOICES}
          onChange={chosen => change({ unit: chosen })}
          choosesByArrow
        />
      </div>
      <div className="field">
        <span>Starting</span>
        {/* On one line: every way of timing has two, so that Save stays where it is. */}
        <div className="field-row">
          <StartingDay
            value={daysUntil(day, Date.now())}
            onChange={days => change({ day: dayIn(days, Date.now()) })}
          />
          <label className="field-row">
            At (your clock)
            <input
              type="text"
              name="At"
              className="field-digits"
              autoComplete="off"
              placeholder="20:00"
              value={from}
              onChange={event => change({ from: event.target.value })}
            />
          </label>
        </div>
      </div>
    </>
  );
}

function Countdown({ draft, change, quiet }: TimingProps & { readonly quiet: QuietHours | null }) {
  const { hours, minutes } = draft;
  const isQuiet = endsInQuiet(draft, quiet, Date.now());
  return (
    <>
      <DigitsField
        label="Hours"
        maxLength={3}
        value={hours}
        onChange={value => change({ hours: value })}
      />
      <DigitsField
        label="Minutes"
        hint={`From now; it counts down once.${isQuiet ? " It ends in your quiet hours, without an alert." : ""}`}
        maxLength={2}
        value={minutes}
        onChange={value => change({ minutes: value })}
      />
    </>
  );
}
