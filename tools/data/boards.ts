import { type BoardFile, SKILL_PREFIX, type SkillCell } from "../../shared/catalog/board-file";
import { BOARD_LAYOUTS } from "./board-layouts";
import { writeJson } from "./json";
import { CLASS_SKILLS, type SourceSkill } from "./skills/source";

/** Nodes that the game doesn't name after their skill. */
const OWN_NAMES: Readonly<Record<string, string>> = {
  "Melee Fire": "Melee Shot",
  "Robe of Earth": "Earth Robe",
  Blaze: "Flame Explosion",
  "Robe of Flame": "Flame Robe",
  "Empyrean Lord's Grace": "Empyrean Lords' Grace",
  "Rushing Smash": "Charging Smash",
};

/** Every class's Daevanion boards. */
export function make(folder: string): void {
  writeJson(folder, "daevanion-boards.json", boardFile(), 2);
}

export function boardFile(): BoardFile {
  const classes = [...CLASS_SKILLS];
  const onBoards = classes.map(([owner, skills], place) => ({
    owner,
    active: skills.filter(skill => skill.category === "Active"),
    passive: skills.filter(skill => skill.category === "Passive"),
    place,
  }));
  return {
    classes: classes.map(([{ id, name, key }]) => ({ id, name, key })),
    layouts: Object.fromEntries(BOARD_LAYOUTS.map((layout, index) => [index + 1, layout])),
    skills: Object.fromEntries(
      onBoards.map(({ owner, active, passive, place }) => [
        owner.id,
        Object.fromEntries(
          BOARD_LAYOUTS.map((layout, index) => {
            const cellsOf = (grade: string) =>
              layout.nodes.filter(row => row[2] === "skill" && row[1] === grade).map(row => row[0]);
            // Steps that share no factor with the skills' count put each skill on one cell.
            const cells = [
              ...dealt(cellsOf("Legend"), active, 5, index * 7 + place),
              ...dealt(cellsOf("Rare"), passive, 3, index * 7 + place),
            ];
            return [index + 1, cells.sort((a, b) => a[0] - b[0])];
          }),
        ),
      ]),
    ),
    skillNames: Object.fromEntries(
      onBoards
        .flatMap(({ active, passive }) => [...active, ...passive])
        .map(skill => [skill.id, skill.name]),
    ),
  };
}

function dealt(
  cells: readonly number[],
  skills: readonly SourceSkill[],
  step: number,
  first: number,
): SkillCell[] {
  return cells.map((cell, index) => {
    const { id, name } = skills[(first + index * step) % skills.length] as SourceSkill;
    const ownName = OWN_NAMES[name];
    return ownName ? [cell, id, 1, SKILL_PREFIX + ownName] : [cell, id, 1];
  });
}
