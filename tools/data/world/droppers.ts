import { grouped } from "../../../shared/grouped";
import { LINES } from "./gear";
import type { Monster } from "./monster";
import { MONSTERS } from "./monsters";
import type { Place } from "./places";
import { SPAWNS } from "./spawns";

/** Kinds of places that players call expeditions, whatever the list says. */
const EXPEDITIONS: ReadonlySet<string> = new Set([
  "party",
  "transcendence",
  "ascension",
  "awakening",
]);

export function isExpedition({ kind }: Place): boolean {
  return EXPEDITIONS.has(kind);
}

/** Everybody but bosses. Of a monster's templates in one place those that the map shows, or the first. */
export const COMMONERS: readonly Monster[] = standIns();

/** Every boss but its doubles in the further difficulties of a dungeon. */
export const BOSSES: readonly Monster[] = [
  ...grouped(
    MONSTERS.filter(({ boss, place }) => boss && place),
    ({ id, name, part, place }) => (place?.copies === 1 ? id : `${place?.name} ${part} ${name}`),
  ).values(),
].flatMap(([first]) => first ?? []);

/** The last boss of every part of a place, of a dungeon or a floor: whom gear is named after, if anybody. */
export const LAST_BOSSES: readonly Monster[] = [
  ...grouped(BOSSES, ({ place, part }) => `${place?.name} ${part}`).values(),
].flatMap(bosses => bosses.filter(hasLine).at(-1) ?? bosses.at(-1) ?? []);

/**
 * Whether players know what a boss drops when it falls. Elsewhere it leaves a cube, save for two who
 * are known by name and stand only once.
 */
export function isSeenFalling({ place, instance, family }: Monster): boolean {
  if (!place) return false;
  if (["zone", "event", "raid"].includes(place.kind)) return true;
  if (place.kind === "party") return instance?.category === "expedition";
  return !family && place.copies === 1;
}

function standIns(): Monster[] {
  const shown = new Set(SPAWNS.map(({ monster }) => monster.id));
  const alike = grouped(
    MONSTERS.filter(({ boss, family, pet }) => !boss && family && pet?.from !== "elsewhere"),
    ({ name, place, part }) => `${place?.name} ${part} ${name}`,
  );
  return [...alike.values()].flatMap(templates => {
    const onMap = templates.filter(({ id }) => shown.has(id));
    return onMap.length > 0 ? onMap : templates.slice(0, 1);
  });
}

function hasLine({ name }: Monster): boolean {
  return LINES.some(({ from }) => from.includes(name));
}
