import { levelOf } from "../../../shared/checklist/characters";
import type { ChecklistCharacter } from "../../../shared/checklist/types";
import { LEVEL_MAX } from "../../../shared/daevanion/settings";
import { HoverCard } from "../../controls/HoverCard";
import { ListBox } from "../../controls/ListBox";

interface LevelPickerProps {
  /** Null follows the main character. */
  readonly chosen: number | null;
  readonly level: number;
  readonly main: ChecklistCharacter | null;
  readonly onChange: (level: number | null) => void;
}

const LEVELS = [45, 40, 30, 20, 12];
/** The main character's level, whatever it is. */
const MAIN = "main";

export function LevelPicker({ chosen, level, main, onChange }: LevelPickerProps) {
  const [mainLabel, whose] = wordsOf(main);
  const choices = [
    { value: MAIN, label: mainLabel },
    ...LEVELS.map(level => ({ value: String(level), label: `Level ${level}` })),
  ];
  return (
    <HoverCard
      card={() => (
        <>
          <b className="hv-name">The boards open at level {level}</b>
          <p>
            {chosen === null && `${whose}. `}
            Nezekan opens at 12, Zikel 20, Vaizel 30, Triniel 40, Ariel and Azphel 45; a board above
            the level is greyed and the fill leaves it as it is
          </p>
        </>
      )}
    >
      <ListBox
        label="The level the boards are open at"
        value={chosen === null ? MAIN : String(chosen)}
        groups={[{ choices }]}
        onChange={value => onChange(value === MAIN ? null : Number(value))}
      />
    </HoverCard>
  );
}

/** What the choice of the main character's level is called, and whose level that is. */
function wordsOf(main: ChecklistCharacter | null): [label: string, whose: string] {
  const assumed = `so level ${LEVEL_MAX}`;
  if (!main) return [`Level ${LEVEL_MAX} · no main`, `No main character is known, ${assumed}`];
  const level = levelOf(main);
  return level === null
    ? [`Level ${LEVEL_MAX} · assumed`, `${main.name}'s level is not known yet, ${assumed}`]
    : [`Level ${level} · your main`, `${main.name}'s level, your main character's`];
}
