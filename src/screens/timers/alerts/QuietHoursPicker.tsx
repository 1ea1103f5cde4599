/*
 * Edits quiet hours as two lists of whole hours, where null means none and hides the second list.
 * A new start goes through quietFromHour, which settles the end; a new end keeps the start.
 */
import type { QuietHours } from "../../../../shared/timers/types";
import { hourWords } from "../../../../shared/words/times";
import { ListBox } from "../../../controls/ListBox";
import { quietFromHour } from "./quiet-hours";

const HOURS = Array.from({ length: 24 }, (_, hour) => hour);
/**
 * Stands for null in the list. It lies outside 0 to 23, since 0 is midnight.
 */
const OFF = -1;

interface QuietHoursPickerProps {
  readonly quiet: QuietHours | null;
  readonly clock12: boolean;
  readonly onChange: (quiet: QuietHours | null) => void;
}

export function QuietHoursPicker({ quiet, clock12, onChange }: QuietHoursPickerProps) {
  // Both lists share these choices. The second leaves out the start, so that the hours can't last
  // no time.
  const hours = HOURS.map(hour => ({ value: hour, label: hourWords(hour, clock12) }));
  return (
    <div className="tm-quiet-hours">
      <ListBox
        label="Quiet from"
        width={102}
        value={quiet?.from ?? OFF}
        groups={[{ choices: [{ value: OFF, label: "Off" }, ...hours] }]}
        onChange={from => onChange(from === OFF ? null : quietFromHour(from, quiet))}
      />
      {quiet && (
        <>
          to
          <ListBox
            label="Quiet until"
            width={102}
            value={quiet.to}
            groups={[{ choices: hours.filter(({ value }) => value !== quiet.from) }]}
            onChange={to => onChange({ from: quiet.from, to })}
          />
        </>
      )}
    </div>
  );
}
