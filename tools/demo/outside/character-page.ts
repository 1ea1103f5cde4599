import type { ItemRecord } from "../../../shared/database/items/items";
import { PICTURE_HOST } from "../../../shared/hosts";
import { assetPath } from "../../data/world/assets";
import { chanceOf } from "./chance";
import { boardsOf, openedBy } from "./people/boards";
import { petOf, wingsOf } from "./people/companions";
import { gearOf, skinsOf, type Worn } from "./people/gear";
import type { Person } from "./people/people";
import { portraitPath } from "./people/portraits";
import { skillsOf } from "./people/skills";
import { statsOf } from "./people/stats";
import { titlesOf } from "./people/titles";

/** The first half of a character's page. The site at times leaves out what the stats' points give. */
export function infoOf(person: Person, isWhole: boolean) {
  const { name, level, playable, server, gender, legion, combatPower, itemLevel } = person;
  const groups = titlesOf(person);
  const title = groups.find(({ worn }) => worn)?.worn;
  return {
    profile: {
      characterName: name,
      characterLevel: level,
      className: playable.name,
      raceId: server.race === "elyos" ? 1 : 2,
      raceName: server.race === "elyos" ? "Elyos" : "Asmodian",
      genderName: gender === 1 ? "Male" : "Female",
      serverId: server.id,
      serverName: server.name,
      // The field of this name holds the legion.
      regionName: legion,
      titleName: title?.name ?? null,
      titleGrade: title?.grade ?? null,
      combatPower,
      profileImage: portraitPath(person),
    },
    stat: {
      statList: [
        ...statsOf(person).map(({ type, name, value, gives }) => ({
          type,
          name,
          value,
          ...(isWhole && { statSecondList: gives }),
        })),
        { type: "ItemLevel", name: "Item level", value: itemLevel },
      ],
    },
    daevanion: {
      boardList: boardsOf(person).map(board => ({
        id: board.id,
        name: board.name,
        // The start is always open and never counted.
        totalNodeCount: board.nodes.length - 1,
        openNodeCount: openedBy(person, board).size,
      })),
    },
    title: {
      ownedCount: groups.reduce((sum, { owned }) => sum + owned, 0),
      totalCount: groups.reduce((sum, { total }) => sum + total, 0),
      titleList: groups.map(({ category, owned, total, worn }) => ({
        equipCategory: category,
        ownedCount: owned,
        totalCount: total,
        ...(worn && {
          name: worn.name,
          grade: worn.grade,
          equipStatList: worn.equip.map(desc => ({ desc })),
        }),
      })),
    },
  };
}

/** The second half: what the character wears, leads and knows. */
export function equipmentOf(person: Person) {
  return {
    equipment: {
      equipmentList: gearOf(person).map(wornRow),
      skinList: skinsOf(person).map(wornRow),
    },
    petwing: companionsOf(person),
    skill: {
      skillList: skillsOf(person).map(
        ({ id, name, icon, category, needLevel, skillLevel, equipped }) => ({
          id,
          name,
          icon,
          category,
          needLevel,
          skillLevel,
          acquired: skillLevel > 0 ? 1 : 0,
          equip: equipped ? 1 : 0,
        }),
      ),
    },
  };
}

type Named = Pick<ItemRecord, "id" | "name" | "grade" | "icon">;

function wornRow({ item, slot, slotPos, enchant, exceed }: Worn<Named>) {
  return {
    id: item.id,
    slotPos,
    slotPosName: slot,
    name: item.name,
    grade: item.grade,
    enchantLevel: enchant,
    exceedLevel: exceed,
    icon: pictureOf(item),
  };
}

function companionsOf(person: Person) {
  const { id, level, hardCase } = person;
  const chance = chanceOf(`companions ${id}`);
  const enchantLevel = hardCase === "everything" ? 10 : Math.floor(chance() * 8);
  const pet = petOf(person);
  const wing = wingsOf(person);
  return {
    pet: pet && {
      id: pet.id,
      name: pet.name,
      level: 1 + Math.floor((level * chance()) / 4),
      icon: pictureOf({ icon: assetPath(`UT_Vehicle_Portrait_${pet.key}.png`) }),
    },
    wing: wing && { name: wing.name, grade: wing.grade, enchantLevel, icon: pictureOf(wing) },
  };
}

export function pictureOf({ icon }: Pick<Named, "icon">): string | null {
  return icon && `https://${PICTURE_HOST}${icon}`;
}
