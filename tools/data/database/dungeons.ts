/*
 * Writes the `dungeons` chunk: a record for each instance with its variants, gates, bosses, map
 * markers and checklist. `recordOf` gathers the gates and bosses of an instance once and hands
 * them to `variantOf`, which picks those that belong to one variant. Bosses are then folded by
 * name for the dungeon as a whole, while variants refer to them by template id.
 */
import type {
  DungeonBoss,
  DungeonRecord,
  DungeonVariant,
  VariantGate,
} from "../../../shared/database/dungeons/dungeons";
import { grouped } from "../../../shared/grouped";
import type { MapRowRef } from "../../../shared/map/rows";
import { doubtOnDungeon, doubtOnVariant } from "../world/doubts";
import { tasksOf } from "../world/dungeon-tasks";
import { GATES } from "../world/gates";
import { INSTANCES, type Instance, type Variant } from "../world/instances";
import { entranceMarker, sealMarker } from "../world/markers";
import type { Monster } from "../world/monster";
import { MONSTERS } from "../world/monsters";
import { writeChunk } from "./write-chunk";

/**
 * Grouped once on load, so that `bossesOf` needn't search all monsters for each instance.
 */
const BOSSES = grouped(
  MONSTERS.filter(({ boss }) => boss),
  ({ instance }) => instance,
);

export function make(folder: string): void {
  // Dungeons follow the id of their first variant; one without variants counts as 0 and comes
  // first.
  const rows = INSTANCES.map(recordOf).sort((a, b) => firstId(a) - firstId(b));
  const variants = rows.flatMap(({ variants }) => variants);
  writeChunk(folder, "dungeons", {
    counts: {
      in: variants.length,
      dungeons: rows.length,
      gatesRead: GATES.length,
      variantsWithGate: variants.filter(({ gate }) => gate).length,
      variantsUnconfirmed: variants.filter(({ unconfirmed }) => unconfirmed).length,
      withBosses: rows.filter(({ bosses }) => bosses.length > 0).length,
      onMap: rows.filter(({ map }) => map.length > 0).length,
      withChecklist: rows.filter(({ checklist }) => checklist.length > 0).length,
    },
    rows,
  });
}

function recordOf(instance: Instance): DungeonRecord {
  const { key, name, kind, category, wayIn } = instance;
  const gates = GATES.filter(gate => gate.instance === instance).map(({ gate }) => gate);
  // A gate whose mode no variant has would otherwise be lost, so it goes on the dungeon itself.
  // With variants for "normal" only, a "hard" gate lands in `modes`, and the normal one on its
  // variant. Both still count towards the dungeon's lowest item level.
  const modes = gates.filter(({ mode }) => instance.variants.every(at => at.mode !== mode));
  const unconfirmed = doubtOnDungeon(instance);
  const bosses = bossesOf(instance);
  return {
    key,
    name,
    kind,
    variants: instance.variants.map(variant => variantOf(instance, variant, gates, bosses)),
    itemLevel: gates.length > 0 ? Math.min(...gates.map(({ itemLevel }) => itemLevel)) : null,
    bosses: [...grouped(bosses, boss => boss.name).values()].map(bossRecord),
    map: wayIn === "map" ? entrancesOf(instance) : [],
    checklist: tasksOf(instance),
    ...(unconfirmed && { unconfirmed }),
    ...(category && { category }),
    ...(modes.length > 0 && { modes }),
  };
}

function variantOf(
  instance: Instance,
  variant: Variant,
  gates: readonly VariantGate[],
  bosses: readonly Monster[],
): DungeonVariant {
  const { id, difficulty, label, tier, mode } = variant;
  const gate = gates.find(gate => gate.mode === mode);
  const unconfirmed = doubtOnVariant(instance, variant);
  // The game's own table calls these maps as it does those of the normal mode.
  const isNewMode = mode === "hard" && !difficulty;
  // The new mode replaces difficulty and label together and leaves the tier out.
  return {
    id,
    bosses: metIn(variant, instance, bosses).map(boss => boss.id),
    ...(isNewMode
      ? { difficulty: mode, label: "Conquest Hard" }
      : { ...(difficulty && { difficulty }), ...(label && { label }), ...(tier && { tier }) }),
    ...(gate && { gate }),
    ...(unconfirmed && { unconfirmed }),
  };
}

/** Its own bosses before those of the land around it, who only rule there. */
function bossesOf(instance: Instance): readonly Monster[] {
  const isGuest = ({ place }: Monster) => Number(place !== instance.place);
  // `toSorted` copies, which leaves the shared list in `BOSSES` as it was, and it is stable, so
  // bosses keep their order within both halves.
  return (BOSSES.get(instance) ?? []).toSorted((a, b) => isGuest(a) - isGuest(b));
}

/** Some maps share their inhabitants: two for the same mode, or else all that a dungeon has. */
function metIn(variant: Variant, { variants }: Instance, bosses: readonly Monster[]) {
  const twins = variants.filter(({ mode }) => mode && mode === variant.mode);
  // The order is the rule: the variant's own bosses, then those of a variant with the same mode,
  // then the first variant that has some. If only the first of two "hard" variants has bosses, the
  // second shows the same ones. When no variant has any, `map` is undefined, and only bosses whose
  // variant is undefined remain.
  const map = [variant, ...twins, ...variants].find(map =>
    bosses.some(boss => boss.variant === map),
  );
  return bosses.filter(boss => boss.variant === map);
}

/** The Nightmare is fought at ten levels, so none of them is the boss's own. */
function bossRecord(templates: readonly Monster[]): DungeonBoss {
  // The templates come from a group, so there is at least one; the first speaks for the others in
  // name, level and place.
  const [{ name, level, place }] = templates as [Monster];
  const ids = templates.map(({ id }) => id);
  return { name, ids, ...(level !== null && place?.kind !== "nightmare" && { level }) };
}

function entrancesOf(instance: Instance): MapRowRef[] {
  return instance.areas.flatMap(area => {
    const entrance = { zone: area.zone, row: entranceMarker(instance, area) };
    // A seal has two markers in each area, its entrance and the seal; other kinds have the
    // entrance alone.
    if (instance.kind !== "seal") return [entrance];
    return [entrance, { zone: area.zone, row: sealMarker(instance, area) }];
  });
}

function firstId({ variants }: DungeonRecord): number {
  return variants[0]?.id ?? 0;
}
