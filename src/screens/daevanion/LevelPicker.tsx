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
  const mainLevel = main && levelOf(main);
  const isKnown = mainLevel !== null;
  const standIn = `Level ${LEVEL_MAX} · ${main ? "assumed" : "no main"}`;
  const mainLabel = isKnown ? `Level ${mainLevel} · your main` : standIn;
  const choices = [
    { value: MAIN, label: mainLabel },
    ...LEVELS.map(level => ({ value: String(level), label: `Level ${level}` })),
  ];
  const unknown = main ? `${main.name}'s level is not known yet` : "No main character is known";
  const whose = isKnown
    ? `${main?.name}'s level, your main character's. `
    : `${unknown}, so level ${LEVEL_MAX}. `;
  return (
    <HoverCard
      card={() => (
        <>
          <b className="hv-name">The boards open at level {level}</b>
          <p>
            {chosen === null && whose}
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
