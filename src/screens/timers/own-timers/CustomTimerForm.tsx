import "./own-timers.css";
import { type FormEvent, type InputHTMLAttributes, useState } from "react";
import { CUSTOM_NAME_MAX, type CustomFields } from "../../../../shared/timers/custom-timers";
import { SegmentedRadio } from "../../../controls/SegmentedRadio";
import { showWhole } from "../show-whole";
import { customFromDraft, digitsOf, type FormDraft } from "./form-draft";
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

interface CustomTimerFormProps {
  /** What the form opens with; from then on it keeps its own. */
  readonly initial: FormDraft;
  /** Names the clock of the region's server. */
  readonly serverLabel: string;
  /** Answers whether the timer was kept. */
  readonly onSave: (timer: CustomFields & { readonly id?: string }) => Promise<boolean>;
  readonly onCancel: () => void;
}

export function CustomTimerForm(props: CustomTimerFormProps) {
  const { initial, serverLabel, onSave, onCancel } = props;
  const [draft, setDraft] = useState(initial);
  const [error, setError] = useState<string | null>(null);
  const [isSaving, setSaving] = useState(false);
  const change = (part: Partial<FormDraft>) => {
    setDraft({ ...draft, ...part });
    setError(null);
  };

  const save = async (event: FormEvent) => {
    event.preventDefault();
    if (isSaving) return;
    const timer = customFromDraft(draft, Date.now());
    if ("error" in timer) return setError(timer.error);
    setSaving(true);
    const isKept = await onSave(timer);
    setSaving(false);
    if (!isKept) setError("The app could not keep this timer. Check the times and try again.");
  };

  return (
    <form
      ref={showWhole}
      className="card tm-form"
      aria-label={initial.id === null ? "Add a timer" : `Edit ${initial.name}`}
      onSubmit={save}
    >
      <h3>{initial.id === null ? "Add a timer" : "Edit your timer"}</h3>
      <TextField
        label="Name"
        className="tm-name-field"
        maxLength={CUSTOM_NAME_MAX}
        placeholder="Guild meeting"
        autoFocus
        value={draft.name}
        onChange={name => change({ name })}
      />
      <div className="tm-field">
        <span>When</span>
        <SegmentedRadio
          label="When"
          value={draft.kind}
          choices={TIMING_CHOICES}
          onChange={kind => change({ kind })}
        />
      </div>
      <Timing draft={draft} change={change} serverLabel={serverLabel} />
      <DigitsField
        label="Lasts (min)"
        hint="0 = an instant."
        maxLength={5}
        value={draft.lasts}
        onChange={lasts => change({ lasts })}
      />
      <div className="tm-form-end">
        <button type="submit" className="btn btn-gold" aria-disabled={isSaving}>
          Save
        </button>
        <button type="button" className="btn" onClick={onCancel}>
          Cancel
        </button>
        {error !== null && (
          <p ref={showWhole} role="alert">
            {error}
          </p>
        )}
      </div>
    </form>
  );
}

interface TimingProps {
  readonly draft: FormDraft;
  readonly change: (part: Partial<FormDraft>) => void;
}

function Timing({ serverLabel, ...props }: TimingProps & { readonly serverLabel: string }) {
  switch (props.draft.kind) {
    case "at":
      return <ServerTimes {...props} serverLabel={serverLabel} />;
    case "every":
      return <Repeating {...props} />;
    case "once":
      return <Countdown {...props} />;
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
        placeholder="20:30"
        value={times}
        onChange={value => change({ times: value })}
      />
      <div className="tm-field">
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
      <div className="tm-field-row">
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
        />
      </div>
      <div className="tm-field">
        <span>Starting</span>
        <StartingDay value={day} onChange={chosen => change({ day: chosen })} />
      </div>
      <TextField
        label="At (your clock)"
        className="tm-digits"
        placeholder="20:00"
        value={from}
        onChange={value => change({ from: value })}
      />
    </>
  );
}

function Countdown({ draft: { hours, minutes }, change }: TimingProps) {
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
        hint="From now; it counts down once."
        maxLength={2}
        value={minutes}
        onChange={value => change({ minutes: value })}
      />
    </>
  );
}

interface TextFieldProps extends Omit<InputHTMLAttributes<HTMLInputElement>, "onChange"> {
  readonly label: string;
  readonly hint?: string;
  readonly onChange: (text: string) => void;
}

function TextField({ label, hint, onChange, ...rest }: TextFieldProps) {
  return (
    <label className="tm-field">
      <span>{label}</span>
      <input
        type="text"
        autoComplete="off"
        {...rest}
        onChange={event => onChange(event.target.value)}
      />
      {hint && <small>{hint}</small>}
    </label>
  );
}

function DigitsField({ onChange, ...rest }: TextFieldProps) {
  return (
    <TextField
      className="tm-digits"
      inputMode="numeric"
      {...rest}
      onChange={text => onChange(digitsOf(text))}
    />
  );
}
