import { SKIN_KINDS, type SkinKind } from "../../../shared/database/looks/looks";
import type { Grade } from "../../../shared/database/words/grades";
import { type Row, readRows } from "../tables";
import { assetPath } from "./assets";
import { gearGrade } from "./gear";
import { lookUp } from "./look-up";

const FILE = new URL("./looks.md", import.meta.url);

/** What a character shows, whatever it wears underneath. */
interface Shown {
  readonly id: number;
  readonly name: string;
  readonly grade: Grade;
  /** Words of the palette: the plates', the cloth's and the ornament's. */
  readonly colours: readonly string[];
  /** The ornament that its pictures bear. */
  readonly sign: string;
  readonly sources: readonly string[];
  /** Path of its picture on the publisher's asset host. */
  readonly icon: string;
}

export interface Wings extends Shown {
  readonly asmodianId: number;
  /** How the Asmodians' copy looks; null where it looks like the other. */
  readonly asmodian: Pick<Shown, "icon" | "colours"> | null;
  /** "no" is neither bound nor tradable. */
  readonly trade: "bound" | "tradable" | "no";
}

export interface Skin extends Shown {
  readonly look: string;
  readonly slot: SkinSlot;
  /** The id of the copy that can't be traded, where there is one. */
  readonly boundId: number | null;
}

export interface SkinSlot {
  readonly name: string;
  readonly kind: SkinKind;
  /** The first four digits of its skins' ids. */
  readonly id: string;
  readonly wielder: string | null;
}

export const SKIN_SLOTS: readonly SkinSlot[] = readRows(FILE, "Slots", row => ({
  name: row.text("Slot"),
  kind: row.oneOf("Kind", SKIN_KINDS),
  id: row.text("Id"),
  wielder: row.optional("Class"),
}));
const slotNamed = lookUp("slot of skins", SKIN_SLOTS, slot => slot.name);

export const WINGS: readonly Wings[] = readRows(FILE, "Wings", row => {
  const number = row.text("No.").padStart(4, "0");
  const id = Number(`51240${number}`);
  const asmodianId = Number(`51250${number}`);
  return {
    ...shownIn(row),
    id,
    icon: assetPath(`Icon_Wings_${id}.png`),
    asmodianId,
    asmodian: row.ifAny("Asmodian colours", () => ({
      icon: assetPath(`Icon_Wings_${asmodianId}.png`),
      colours: row.list("Asmodian colours"),
    })),
    name: row.text("Name"),
    trade: row.oneOf("Trade", ["bound", "tradable", "no"]),
  };
});
export const wingsNamed = lookUp("pair of wings", WINGS, wings => wings.name);

/** A bound copy's number is that much higher than its look's. */
const BOUND = 5000;

/** Every piece of every look. */
export const SKINS: readonly Skin[] = [
  ...readRows(FILE, "Costumes and armour", row => {
    const whole = SKIN_SLOTS.filter(({ kind }) => kind === "costume" || kind === "armor");
    // One look turned up without its owner.
    const slots = row.text("No.") === "110" ? ["Gloves", "Boots"].map(slotNamed) : whole;
    return skinsIn(row, slots);
  }),
  ...readRows(FILE, "Weapons", row =>
    skinsIn(
      row,
      SKIN_SLOTS.filter(({ kind }) => kind === "weapon"),
    ),
  ),
  ...readRows(FILE, "Masks and hats", row => skinsIn(row, row.list("Slots").map(slotNamed))),
].flat();

/** All pieces of a look. */
export function skinsOfLook(look: string): readonly Skin[] {
  const skins = SKINS.filter(skin => skin.look === look);
  if (skins.length === 0) throw new Error(`No look "${look}"`);
  return skins;
}

function skinsIn(row: Row, slots: readonly SkinSlot[]): Skin[] {
  const number = row.number("No.");
  const look = row.text("Look");
  const { digit } = gearGrade(row.text("Grade"));
  const hasBound = row.has("Copies") && row.optional("Copies") === "bound";
  return slots.map(slot => {
    const idOf = (number: number) => Number(`${slot.id}${digit}${String(number).padStart(4, "0")}`);
    return {
      ...shownIn(row),
      id: idOf(number),
      icon: assetPath(`Icon_Skin_${idOf(number)}.png`),
      boundId: hasBound && slot.kind === "armor" ? idOf(BOUND + number) : null,
      name: `${look} (Skin: ${slot.name})`,
      look,
      slot,
      // Costume sets have none.
      sources: slot.kind === "costume" ? [] : row.list("From"),
    };
  });
}

function shownIn(row: Row) {
  return {
    grade: gearGrade(row.text("Grade")).grade,
    colours: row.list("Colours"),
    sign: row.text("Sign"),
    sources: row.list("From"),
  };
}
