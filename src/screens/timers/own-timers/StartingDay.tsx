import { ListBox } from "../../../controls/ListBox";
import { LAST_DAY } from "./form-draft";

interface StartingDayProps {
  /** Days after today. */
  readonly value: number;
  readonly onChange: (day: number) => void;
}

export function StartingDay({ value, onChange }: StartingDayProps) {
  const choices = Array.from({ length: LAST_DAY + 1 }, (_, day) => ({
    value: day,
    label: dayLabel(day),
  }));
  return (
    <ListBox
      label="Starting day"
      width={140}
      value={value}
      groups={[{ choices }]}
      onChange={onChange}
    />
  );
}

/** Today, Tomorrow, Thu, Oct 22 */
function dayLabel(day: number): string {
  if (day < 2) return day === 0 ? "Today" : "Tomorrow";
  const today = new Date();
  const date = new Date(today.getFullYear(), today.getMonth(), today.getDate() + day);
  return date.toLocaleDateString("en-US", { weekday: "short", month: "short", day: "numeric" });
}
