import combatPowerIcon from "#data/page-pictures/stat-combat-power.png";
import itemLevelIcon from "#data/page-pictures/stat-item-level.png";
import levelIcon from "#data/page-pictures/stat-level.png";
import { classPicture } from "../controls/class-pictures";
import { formatInt } from "./numbers";
import type { RowStats } from "./row-stats";

/** One thing known of a player, for his card. */
export interface StatLine {
  readonly key: "il" | "lv" | "cls" | "cp";
  /** A picture's address. */
  readonly icon: string | null;
  readonly label: string;
  readonly value: string;
}

/** A line for each thing that is known; `cls` is the class's display name. */
export function playerStatLines(
  { itemLevel, level, combatPower }: Omit<RowStats, "itemLevelFromSite">,
  cls: string | null,
): StatLine[] {
  const lines: (StatLine | false)[] = [
    itemLevel !== null && {
      key: "il",
      icon: itemLevelIcon,
      label: "Item level",
      value: formatInt(itemLevel),
    },
    level !== null && { key: "lv", icon: levelIcon, label: "Level", value: String(level) },
    cls !== null && { key: "cls", icon: classPicture(cls), label: "Class", value: cls },
    combatPower !== null && {
      key: "cp",
      icon: combatPowerIcon,
      label: "Combat power",
      value: formatInt(combatPower),
    },
  ];
  return lines.filter(line => line !== false);
}
