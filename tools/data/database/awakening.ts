/*
 * Writes the `awakening` chunk from the instances of kind `awaken`: a row for each tower, holding
 * a tier for each of its variants. Bosses are joined to a tier by their variant, and doubts about
 * a variant mark the tier unconfirmed. The counts are taken from the finished tiers.
 */
import {
  AWAKENING_DIFFICULTIES,
  type AwakeningTier,
  type AwakeningTower,
} from "../../../shared/database/dungeons/bosses";
import { doubtOnVariant } from "../world/doubts";
import { INSTANCES, type Instance } from "../world/instances";
import { MONSTERS } from "../world/monsters";
import { writeChunk } from "./write-chunk";

export function make(folder: string): void {
  const rows = INSTANCES.filter(({ kind }) => kind === "awaken").map(towerOf);
  const tiers = rows.flatMap(({ tiers }) => tiers);
  const unconfirmedTiers = tiers.filter(({ unconfirmed }) => unconfirmed).length;
  writeChunk(folder, "awakening", {
    counts: {
      in: tiers.length,
      unconfirmedTiers,
      towers: rows.length,
      confirmedTiers: tiers.length - unconfirmedTiers,
      bossRows: tiers.flatMap(({ bosses }) => bosses).length,
      tiersWithBosses: tiers.filter(({ bosses }) => bosses.length > 0).length,
    },
    rows,
  });
}

function towerOf(tower: Instance): AwakeningTower {
  return {
    tower: tower.name,
    tiers: tower.variants.map((variant, i): AwakeningTier => {
      const unconfirmed = doubtOnVariant(tower, variant);
      // The position of a variant decides its difficulty: the first takes the first name in
      // `AWAKENING_DIFFICULTIES`, and one past the end of that list becomes "Easy". Reordering
      // variants therefore relabels tiers.
      return {
        id: variant.id,
        difficulty: AWAKENING_DIFFICULTIES[i] ?? "Easy",
        bosses: MONSTERS.filter(({ boss, variant: at }) => boss && at === variant).map(
          ({ id, name }) => ({ id, name }),
        ),
        ...(unconfirmed && { unconfirmed }),
      };
    }),
  };
}
