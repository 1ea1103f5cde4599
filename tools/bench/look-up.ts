import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";
import { toCharacter } from "../../main/lookup/character";
import { LookupService } from "../../main/lookup/service";
import { CLASS_LIST } from "../../shared/catalog/class-records";
import { PICTURE_HOST } from "../../shared/hosts";
import type { CharacterRef } from "../../shared/lookup/types";
import { type Measured, median, timesOf } from "../measure";

const ref = (id: number): CharacterRef => ({
  region: "eu",
  serverId: 1301,
  characterId: String(id).padStart(44, "0"),
});

/** What the site sends for a character with everything, some 25 KB. */
function characterAnswers(id: number): { readonly info: string; readonly equipment: string } {
  const named = (what: string, i: number) => `${what} ${id} of the Shardborn ${i}`;
  const many = <T>(length: number, make: (i: number) => T) =>
    Array.from({ length }, (_, i) => make(i));
  const item = (slotPosName: string, i: number) => ({
    ...{ id: id * 100 + i, name: named("Item", i), slotPos: i, slotPosName, grade: "Unique" },
    ...{ enchantLevel: 15, exceedLevel: 3, icon: `https://${PICTURE_HOST}/items/${i}.png` },
  });
  const slots = ["MainHand", "SubHand", "Helmet", "Torso", "Pants", "Ring1", "Ring2", "Amulet"];
  return {
    info: JSON.stringify({
      profile: { characterName: `Player${id}`, characterLevel: 45, className: "Cleric", raceId: 1 },
      stat: {
        statList: many(40, i => ({
          ...{ type: `Stat${i}`, name: named("Stat", i), value: 1000 + i },
          statSecondList: many(3, effect => named("Effect", effect)),
        })),
      },
      daevanion: {
        boardList: many(6, i => ({
          name: named("Board", i),
          openNodeCount: i,
          totalNodeCount: 90,
        })),
      },
    }),
    equipment: JSON.stringify({
      equipment: { equipmentList: many(20, i => item(slots[i % 8] as string, i)), skinList: [] },
      skill: {
        skillList: CLASS_LIST[0]?.skills.map(skill => ({
          ...{ ...skill, skillLevel: 20, acquired: 1, equip: 1 },
        })),
      },
    }),
  };
}

/** The main process runs the meter too: records may cost little more than reading the JSON. */
export function characterRecord(): Measured[] {
  const { info, equipment } = characterAnswers(1);
  const [parsedInfo, parsedEquipment] = [JSON.parse(info), JSON.parse(equipment)];
  const parse = () => [JSON.parse(info), JSON.parse(equipment)];
  const make = () => toCharacter(parsedInfo, parsedEquipment, ref(1));
  const [parsing, making] = [parse, make].map(deed => median(timesOf(4000, deed).slice(1000)));
  const kilobytes = Math.round((info.length + equipment.length) / 1000);
  return [
    {
      what: `a character's record from ${kilobytes} KB of answers`,
      result: `${making?.toFixed(3)} ms, reading the JSON ${parsing?.toFixed(3)} ms`,
      ok: Number(making) <= 2 * Number(parsing),
    },
  ];
}

/** Answers are never thrown away before the program ends. */
export async function keptCharacters(): Promise<Measured[]> {
  const CHARACTERS = 2000;
  const MOST_MB = 60;
  let id = 0;
  const lookup = new LookupService({
    now: Date.now,
    online: () => true,
    fetchJson: async address => {
      const answers = characterAnswers(id);
      return JSON.parse(address.includes("/info?") ? answers.info : answers.equipment);
    },
  });
  setFlagsFromString("--expose-gc");
  const collect: () => void = runInNewContext("gc");
  const used = () => {
    collect();
    return process.memoryUsage().heapUsed / 1e6;
  };
  const before = used();
  for (; id < CHARACTERS; id++) await lookup.character(ref(id));
  const megabytes = used() - before;
  await lookup.character(ref(0));
  return [
    {
      what: `${CHARACTERS} characters looked up`,
      result: `${Math.round(megabytes)} MB`,
      ok: megabytes < MOST_MB,
    },
  ];
}
