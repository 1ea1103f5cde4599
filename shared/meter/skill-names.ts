/**
 * Names for a spirit's skills, which no class catalog lists, and for its master's.
 * A spirit's skill is named after the spirit, as the game's own window does.
 */
const SKILL_NAMES: ReadonlyMap<number, string> = new Map([
  [16010000, "Cold Shock"],
  [16020000, "Vacuum Explosion"],
  [16030000, "Earth Tremor"],
  [16040000, "Combustion"],
  [16070000, "Soul's Cry"],
  [16140000, "Jointstrike: Curse"],
  [16330000, "Dimensional Control"],
  [16730001, "Spirit's Descent"],
  [16740001, "Corrode"],
  [16100001, "Summon: Fire Spirit"],
  [16110002, "Summon: Water Spirit"],
  [16120001, "Summon: Wind Spirit"],
  [16130002, "Summon: Earth Spirit"],
  [16001101, "Fire Spirit: Flame Explosion"],
  [16001114, "Earth Spirit: Headbutt"],
  [16001109, "Wind Spirit: Malicious Whirlwind"],
  [100011, "Fire Spirit: Basic Attack"],
  [100015, "Fire Spirit: Basic Attack"],
  [100021, "Water Spirit: Basic Attack"],
  [100022, "Water Spirit: Basic Attack"],
  [100025, "Water Spirit: Basic Attack"],
  [100026, "Water Spirit: Basic Attack"],
  [100031, "Wind Spirit: Basic Attack"],
  [100042, "Earth Spirit: Basic Attack"],
  [100046, "Earth Spirit: Basic Attack"],
]);

export function skillName(skill: number): string | null {
  return SKILL_NAMES.get(skill) ?? null;
}
