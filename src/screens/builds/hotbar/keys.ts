import type { HotbarKey, HotbarSlot } from "../../../../shared/builds/hotbar";
import type { Macro } from "../../../../shared/builds/macros";
import type { ClassRecord, ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { skillMap } from "../build-skills";

/** The keys as they are drawn: three groups of four. */
export const HOTBAR_ROWS: readonly (readonly HotbarKey[])[] = [
  ["1", "2", "3", "4"],
  ["5", "6", "7", "8"],
  ["Q", "E", "LMB", "RMB"],
];

export function keyWords(key: HotbarKey): string {
  if (key === "LMB") return "Left mouse button";
  return key === "RMB" ? "Right mouse button" : `Key ${key}`;
}

export function rowWords(row: number): string {
  return row === 0 ? "the key's own skill, tried first" : `fallback row ${row} above it`;
}

export function hasStacks(hotbar: readonly HotbarSlot[]): boolean {
  return hotbar.some(({ stack }) => stack.length > 0);
}

/** How many rows to draw above the keys; all of them while there is something to place. */
export function fallbackRows(hotbar: readonly HotbarSlot[], isEditing: boolean): number {
  return isEditing ? 3 : Math.max(0, ...hotbar.map(({ stack }) => stack.length - 1));
}

/** What a cell's ring tells when its key has no role: the kind of its skill. */
export type Ring = "active" | "stigma";

export const RING_WORDS: Readonly<Record<Ring, string>> = { active: "Active", stigma: "Stigma" };

export function ringOf({ category }: Pick<ClassSkillRecord, "category">): Ring {
  return category === "Dp" ? "stigma" : "active";
}

export function ringsShown(
  hotbar: readonly HotbarSlot[],
  owner: Pick<ClassRecord, "skills">,
): Ring[] {
  const skills = skillMap(owner);
  const shown = hotbar.flatMap(({ stack }) =>
    stack.flatMap(({ skillId }) => {
      const skill = skills.get(skillId);
      return skill ? [ringOf(skill)] : [];
    }),
  );
  return (["active", "stigma"] as const).filter(ring => shown.includes(ring));
}

/** What the player does with a key while a macro runs. */
export type Role = "hold" | "press" | "fires";
export type KeyRoles = ReadonlyMap<HotbarKey, Role>;

export const ROLE_WORDS: Readonly<Record<Role, string>> = {
  hold: "You hold",
  press: "You press",
  fires: "The macro fires",
};

export const ROLE_HINTS: Readonly<Record<Role, string>> = {
  hold: "Held down: the basic attack on the left button, held together with the macro key",
  press: "Pressed by hand: charge skills, moving and placed skills, buffs, the stagger-only skill",
  fires: "A step of the macro presses this key while you hold it",
};

/** The key that runs the macro: the right mouse button, when the rules made a macro and it is free. */
export function macroKeyOf(
  hotbar: readonly HotbarSlot[],
  macros: readonly Macro[],
): HotbarKey | null {
  const isTaken = hotbar.some(({ key, stack }) => key === "RMB" && stack.length > 0);
  return !isTaken && macros.some(({ origin }) => origin === "derived") ? "RMB" : null;
}

/** Keys without a skill have no role, except for the macro's. */
export function keyRoles(hotbar: readonly HotbarSlot[], macros: readonly Macro[]): KeyRoles {
  const pressed = new Set(macros.flatMap(({ steps }) => steps.map(({ key }) => key)));
  const roles = new Map<HotbarKey, Role>();
  for (const { key, stack } of hotbar) {
    if (stack.length === 0) continue;
    roles.set(key, key === "LMB" ? "hold" : pressed.has(key) ? "fires" : "press");
  }
  const macroKey = macroKeyOf(hotbar, macros);
  return macroKey ? roles.set(macroKey, "hold") : roles;
}

export function rolesShown(roles: KeyRoles): Role[] {
  const shown = [...roles.values()];
  return (["hold", "press", "fires"] as const).filter(role => shown.includes(role));
}
