/*
 * Offers the tones in a list, with null shown as the string "default" because the list's values
 * are strings. A chosen value that isn't a tone becomes null again.
 */
import { isTone, TONES, type Tone } from "../../../../shared/timers/tones";
import { ListBox } from "../../../controls/ListBox";
import { TONE_NAMES } from "../../../timers/tone-sounds";

interface TonePickerProps {
  /** Null stands for the tone of the settings. */
  readonly value: Tone | null;
  readonly onChange: (tone: Tone | null) => void;
  /** Read out as the control's name. */
  readonly label?: string;
  /**
   * Adds the choice that stands for null. Without it, the list has no entry for a null value.
   */
  readonly withDefault?: boolean;
  readonly width?: number;
  /** "listbox-s" is the small one. */
  readonly className?: string;
}

export function TonePicker({
  value,
  onChange,
  label = "Tone",
  withDefault,
  width = 132,
  className,
}: TonePickerProps) {
  // Widened to string so that the tones and "default" fit in one list.
  const tones = TONES.map(tone => ({ value: tone as string, label: TONE_NAMES[tone] }));
  const settings = { value: "default", label: "Default tone" };
  return (
    <ListBox
      label={label}
      value={value ?? settings.value}
      groups={[{ choices: withDefault ? [settings, ...tones] : tones }]}
      onChange={chosen => onChange(isTone(chosen) ? chosen : null)}
      width={width}
      className={className}
    />
  );
}
