import { PLAYABLE_CLASSES } from "../../../shared/catalog/classes";

const CAMP_TARGETS: Readonly<Record<number, string>> = {
  2400032: "Ranged Training Scarecrow",
  2400035: "Melee Training Scarecrow",
  2400392: "Armored Punching Bag",
};

/** What a training target is called: punching bags, scarecrows and targets of balance tests. */
export function trainingTargetName(id: number): string {
  if (id < 2_090_000) return "Punching Bag";
  if (CAMP_TARGETS[id]) return CAMP_TARGETS[id];
  // One for each level that a camp trains at.
  if (id >= 2_406_000 && id < 2_407_000) {
    return `Training Scarecrow (Level ${10 + (id - 2_406_000) / 10})`;
  }
  if (id >= 2_090_030 && id <= 2_090_134) {
    const { name } = PLAYABLE_CLASSES[(id - 2_090_030) % 8] as (typeof PLAYABLE_CLASSES)[number];
    return `Balance Test Target: ${name}, Series ${1 + Math.floor((id - 2_090_030) / 8)}`;
  }
  if (id === 2_090_153) {
    return "Balance Test Target: please leave it standing until the measurement of all eight classes has ended";
  }
  return "Damage Test Target";
}
