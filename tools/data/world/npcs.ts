import { DUMMY_IDS } from "../../../shared/meter/dummies";
import { readRows } from "../tables";
import { bossNaming } from "./boss-names";
import { chanceFrom } from "./chance";
import { FAMILIES, type Family } from "./families";
import { withNamesApart } from "./names-apart";
import { withOneNamesakeEach } from "./namesakes";
import { PLACES, type Place } from "./places";
import { withStrangers } from "./strangers";
import { TOWER_BOSSES } from "./tower-bosses";
import { trainingTargetName } from "./training-targets";

/** An NPC template of the sample world. Every file that names a monster takes the name from here. */
export interface Npc {
  readonly id: number;
  readonly name: string;
  readonly boss: boolean;
  /** Null for training targets, which stand anywhere. */
  readonly place: Place | null;
  /** Which of the place's parts it lives in, from 0. */
  readonly part: number;
  /** Null for whoever has a name and looks of their own. */
  readonly family: Family | null;
  /** The silhouette it is drawn with. */
  readonly body: string;
}

/**
 * By rising id. A change to the tables beside this module deals most names out anew: the ids
 * stay, and only the named bosses keep theirs.
 */
export const NPCS: readonly Npc[] = withNamesApart(withStrangers(withOneNamesakeEach(populate())));

function populate(): Npc[] {
  const npcs = new Map<number, Npc>();
  const add = (npc: Npc) => {
    for (const copy of copiesOf(npc)) npcs.set(copy.id, copy);
  };
  for (const id of DUMMY_IDS) add(trainingTarget(id));
  for (const boss of namedBosses()) add(boss);

  const nameBoss = bossNaming();
  const cast = castingBy(FAMILIES);
  for (const place of PLACES) {
    for (let part = 0; part < place.parts; part++) {
      const firstId = place.firstId + part * place.ids;
      const free = Array.from({ length: place.ids }, (_, i) => firstId + i).filter(
        id => !npcs.has(id),
      );
      const bosses = free.splice(Math.max(0, free.length - place.bosses));
      const residents = cast(place, part, free.length);
      for (const [i, id] of free.entries()) {
        const { family, name } = residents[i] as Resident;
        add({ id, name, boss: false, place, part, family, body: family.body });
      }
      for (const [i, id] of bosses.entries()) {
        // One from each end of the cast, and so on towards the middle.
        const { family: resident } = residents.at(i % 2 ? i : -1 - i) as Resident;
        // The towers' bosses have names and faces of their own.
        const { family, name } = (place.kind === "awakening" && TOWER_BOSSES[part]) || {
          family: resident,
          name: nameBoss(resident),
        };
        add({ id, name, boss: true, place, part, family, body: family.body });
      }
    }
  }
  return [...npcs.values()].sort((a, b) => a.id - b.id);
}

interface Resident {
  readonly family: Family;
  readonly name: string;
}

/**
 * Fills a part of a place with monsters that suit its lands. The families that have shown
 * the least of their names go first, so that over the whole world every name is met.
 */
function castingBy(families: readonly Family[]) {
  const chance = chanceFrom(1214);
  const shown = new Map(families.map(family => [family, 0]));
  const share = (family: Family) => (shown.get(family) ?? 0) / family.monsterNames.length;

  return (place: Place, part: number, count: number): Resident[] => {
    // A part is one or two kinds of country, not all that its place has.
    const lands = [0, 1].map(step => place.lands[(part + step) % place.lands.length]);
    const suited = families
      .filter(family => family !== place.always && family.lands.some(land => lands.includes(land)))
      .sort((a, b) => share(a) - share(b))
      .slice(0, Math.ceil(count / 9));
    const here = place.always ? [place.always, ...suited] : suited;

    const residents: Resident[] = [];
    while (residents.length < count) {
      for (const family of here) {
        const next = shown.get(family) ?? 0;
        shown.set(family, next + 1);
        const name = family.monsterNames[next % family.monsterNames.length] as string;
        // One monster may have several templates: for day and night, alone and in a pack.
        const templates = 1 + Math.floor(chance() ** 2 * 4);
        for (let i = 0; i < templates; i++) residents.push({ family, name });
      }
    }
    return residents.slice(0, count);
  };
}

/** The bosses that have an id and a name of their own. */
function namedBosses(): Npc[] {
  return readRows(new URL("./bosses.md", import.meta.url), null, row => {
    const id = row.number("Id");
    const place = PLACES.find(
      ({ firstId, ids, parts }) => id >= firstId && id < firstId + ids * parts,
    );
    if (!place) throw new Error(`${id} lies in no place`);
    return {
      id,
      name: row.text("Name"),
      boss: true,
      place,
      part: Math.floor((id - place.firstId) / place.ids),
      family: null,
      body: row.text("Body"),
    };
  });
}

/** An NPC and its doubles in the further difficulties of its dungeon. */
function copiesOf(npc: Npc): Npc[] {
  const { copies = 1, copyStep = 0 } = npc.place ?? {};
  return Array.from({ length: copies }, (_, i) => ({ ...npc, id: npc.id + i * copyStep }));
}

function trainingTarget(id: number): Npc {
  const name = trainingTargetName(id);
  // The game counts scarecrows among its bosses.
  const boss = name.includes("Scarecrow");
  return { id, name, boss, place: null, part: 0, family: null, body: "machine" };
}
