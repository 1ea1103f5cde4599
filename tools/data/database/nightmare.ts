/*
 * Writes the `nightmare` chunk, a row for each boss of the Nightmare. Monsters placed there are
 * grouped by name, and `recordOf` folds each group into one boss that keeps all its template ids.
 */
import type { NightmareBoss } from "../../../shared/database/dungeons/bosses";
import { grouped } from "../../../shared/grouped";
import { portraitOf } from "../monsters/portraits";
import { doubtOnMonster } from "../world/doubts";
import type { Monster } from "../world/monster";
import { MONSTERS } from "../world/monsters";
import { NIGHTMARE_ZONES } from "../world/nightmare";
import { placeNamed } from "../world/places";
import { writeChunk } from "./write-chunk";

export function make(folder: string): void {
  const place = placeNamed("Nightmare");
  const all = MONSTERS.filter(monster => monster.place === place);
  const rows = [...grouped(all, ({ name }) => name).values()].map(recordOf);
  writeChunk(folder, "nightmare", {
    counts: {
      in: all.length,
      bosses: rows.length,
      confirmedBosses: rows.filter(({ unconfirmed }) => !unconfirmed).length,
      withZone: NIGHTMARE_ZONES.size,
      withMonsterIcon: rows.filter(({ monsterIcon }) => monsterIcon).length,
    },
    rows,
  });
}

/** Each boss has a template for each of its ten levels. */
function recordOf(templates: readonly Monster[]): NightmareBoss {
  // The first template answers for the whole group: its variant, portrait and doubt go into the
  // record.
  const [boss] = templates as [Monster];
  // A boss that `NIGHTMARE_ZONES` doesn't know gets null for both. `withZone` counts that map's
  // entries, not the rows.
  const { zone = null, level = null } = NIGHTMARE_ZONES.get(boss.name) ?? {};
  const unconfirmed = doubtOnMonster(boss);
  return {
    name: boss.name,
    ids: templates.map(({ id }) => id),
    dungeon: boss.variant?.id ?? 0,
    zone,
    level,
    pic: null,
    monsterIcon: portraitOf(boss),
    ...(unconfirmed && { unconfirmed }),
  };
}
