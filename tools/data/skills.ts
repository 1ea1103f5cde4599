import type { ClassRecord } from "../../shared/catalog/class-records";
import type { PlayableClass } from "../../shared/catalog/classes";
import { PICTURE_HOST } from "../../shared/hosts";
import { BOARD_LAYOUTS } from "./board-layouts";
import { writeJson } from "./json";
import { extraSkills } from "./skills/extra";
import { skillPicture, weaponPicture } from "./skills/pictures";
import { CLASS_SKILLS, type SourceSkill } from "./skills/source";

const PUBLISHER = `https://${PICTURE_HOST}`;
const SAMPLE = "Sample data, made with Corvanta: none of it is the game's";

/** The official pages list all boards but one, and don't count their starts. */
const BOARDS = BOARD_LAYOUTS.map(({ name, nodes }, index) => ({
  slot: index + 1,
  name,
  nodes: nodes.length - 1,
})).filter(({ name }) => name !== "Ariel");

/** The classes with their skills, and the four skill tables of the pages. */
export function make(folder: string): void {
  const classes = [...CLASS_SKILLS];
  const byId = classes
    .flatMap(([owner, skills]) => skills.map(skill => ({ owner, skill })))
    .sort((a, b) => a.skill.id - b.skill.id);

  writeJson(
    folder,
    "classes.json",
    {
      builtAt: "2026-10-10T12:00:00.000Z",
      sources: [SAMPLE],
      noLevels: [],
      classes: classes.map(([owner, skills]) => classRecord(owner, skills)),
    },
    4,
  );
  writeJson(
    folder,
    "skills.json",
    Object.fromEntries(
      byId.map(({ owner, skill }) => [
        skill.id,
        {
          name: skill.name,
          icon: pictureOf(owner, skill),
          class: owner.name,
          category: skill.category,
        },
      ]),
    ),
  );
  writeJson(folder, "skills-extra.json", extraSkills(SAMPLE));
  writeJson(
    folder,
    "skill-words.json",
    {
      about:
        "What each class skill does, in the program's own words: the condition it needs, what it is for, whether it is charged, whether it works on the move and which skill opens it.",
      written: "2026-10-10",
      skills: byId.map(({ skill }) => ({
        id: skill.id,
        does: skill.does,
        conditions: skill.condition ? [skill.condition] : [],
        kind: skill.kind,
        charge: skill.charge,
        moving: skill.moving,
        chainOf: skill.openedBy,
      })),
    },
    2,
  );
  writeJson(
    folder,
    "skill-numbers.json",
    byId.map(({ skill }) => ({
      id: skill.id,
      cooldownS: skill.cooldownS,
      mp: skill.mp,
      rangeM: skill.rangeM,
      castS: skill.castS,
      levels: damageLevels(skill),
      specs: specialisations(skill),
    })),
  );
}

function classRecord(owner: PlayableClass, skills: readonly SourceSkill[]): ClassRecord {
  const { id, name, internalName, key, emblem, streamIds, weapon } = owner;
  return {
    id,
    name,
    internalName,
    key,
    emblem,
    pcIds: [0, 1, 2, 3].map(step => streamIds[0] + step),
    weapons: [weapon],
    skillCount: skills.length,
    skills: skills.map(skill => ({
      id: skill.id,
      name: skill.name,
      icon: pictureOf(owner, skill),
      category: skill.category,
      needLevel: skill.level,
    })),
    boards: BOARDS.map(({ slot, name: board, nodes }) => ({
      id: (id - 1) * 10 + slot,
      name: board,
      icon: PUBLISHER + weaponPicture(owner),
      nodes,
    })),
    from: SAMPLE,
  };
}

function pictureOf(owner: PlayableClass, skill: SourceSkill): string {
  return PUBLISHER + skillPicture(owner, skill);
}

/** What a skill adds to its share of Attack, level by level. */
function damageLevels({ attackPct, category }: SourceSkill) {
  if (attackPct === null) return null;
  const count = category === "Dp" ? 25 : 40;
  const values = Array.from({ length: count }, (_, step) =>
    Math.round(attackPct * (9.81 + 1.5 * step + 0.05 * step * step)),
  );
  return { what: "Damage", values, plusPct: attackPct };
}

/** The skill levels at which specialisations open: the same for every skill of a category. */
function specialisations({ category }: SourceSkill) {
  const slot = (number: number, atLevel: number | null, ...options: number[]) => ({
    slot: number,
    atLevel,
    options: options.map(option => `Specialisation ${option}`),
  });
  if (category === "Active") return [slot(1, 8, 1, 2, 3), slot(2, 12, 4), slot(3, 16, 5)];
  if (category === "Passive") return [];
  return [slot(1, 5, 1), slot(2, 10, 2), slot(3, 15, 3), slot(4, 20, 4), slot(5, null, 5)];
}
