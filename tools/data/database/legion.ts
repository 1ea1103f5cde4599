/*
 * Reads the tables of `legion.md` and writes the `legion` chunk: levels as rows, and halls, slots
 * and decorations as extra. The slots and domains are read on load, because `decorationsIn` looks
 * up a decoration's worth and the god of each domain in them. `make` sums the experience while it
 * reads the levels, and the final sum becomes `maxExp`.
 */
import type { Grade } from "../../../shared/database/words/grades";
import { SHOWN_GRADES } from "../../../shared/database/words/grades";
import type { HallDecoration, HallSlot, LegionInfo } from "../../../shared/database/world/legion";
import { type Row, readRows } from "../tables";
import { assetPath } from "../world/assets";
import { lookUp } from "../world/look-up";
import { questNamed } from "../world/quests";
import { slug } from "../world/slugs";
import { writeChunk } from "./write-chunk";

const FILE = new URL("../world/legion.md", import.meta.url);
const MEMBERS = 128;
const OFFICERS = 4;
const SLOTS: readonly HallSlot[] = ["Colossus", "Statue", "Artwork"];
/** The painter is still at it. */
const UNPAINTED = "The Painter's Apology";
const GRADES = Object.keys(SHOWN_GRADES) as Grade[];

const ROOMS = readRows(FILE, "Slots", row => ({
  slot: row.oneOf("Slot", SLOTS),
  room: row.number("Room"),
  // Kept as a function, so that a grade's column is read only when a decoration asks for it.
  worth: (grade: Grade) => row.number(grade),
}));
const roomFor = lookUp("slot of a Hall", ROOMS, ({ slot }) => slot);
const godOf = lookUp(
  "domain",
  readRows(FILE, "Domains", row => ({ domain: row.text("Domain"), god: row.text("God") })),
  ({ domain }) => domain,
);

export function make(folder: string): void {
  // Runs along with the rows, so the levels must stand in ascending order in the table. Steps of
  // 100 and 250 give totals of 100 and 350. The counts below use it after the last row.
  let exp = 0;
  const rows = readRows(FILE, "Levels", row => {
    const expLevel = row.number("EXP");
    exp += expLevel;
    return {
      level: row.number("Level"),
      exp,
      expLevel,
      members: MEMBERS,
      officers: OFFICERS,
      perks: row.list("Perks"),
    };
  });
  const extra = info();
  const { halls, decorations } = extra;
  writeChunk(folder, "legion", {
    counts: {
      halls: halls.length,
      decorations: decorations.length,
      decorationsWithId: decorations.filter(({ id }) => id).length,
      decorationsWithIcon: decorations.filter(({ icon }) => icon).length,
      maxExp: exp,
    },
    extra,
    rows,
  });
}

function info(): LegionInfo {
  // The unlock quests go by position: the first row of "Halls" gives the one for Elyos, the second
  // that for Asmodian. Moving those rows swaps or changes the quests, whatever their "For" says.
  const quests = readRows(FILE, "Halls", row => questNamed(row.text("Quest")).name);
  return {
    members: MEMBERS,
    officers: OFFICERS,
    unlock: { Elyos: quests[0] ?? null, Asmodian: quests[1] ?? null },
    halls: readRows(FILE, "Halls", row => {
      // Only the first amount counts as rent; a hall without one gets 0 and an empty currency.
      const [rent] = row.amounts("Rent");
      return {
        name: row.text("Hall"),
        faction: row.oneOf("For", ["Elyos", "Asmodian"]),
        rent: rent?.count ?? 0,
        currency: rent?.name ?? "",
        days: row.number("Days"),
        level: row.optionalNumber("Level"),
      };
    }),
    slots: Object.fromEntries(ROOMS.map(({ slot, room }) => [slot, room])) as LegionInfo["slots"],
    decorations: readRows(FILE, "Decorations", decorationsIn).flat(),
  };
}

/** Some stand twice under one name, once for each faction. */
function decorationsIn(row: Row): HallDecoration[] {
  const slot = row.oneOf("Slot", SLOTS);
  const grade = row.oneOf("Grade", GRADES);
  const painting = row.text("Decoration");
  // The worth depends on slot and grade alone, so each domain of the decoration gets the same
  // bonus: at a worth of 30, two domains give two stats ending in +30.
  const worth = roomFor(slot).worth(grade);
  const each = row.ifAny("For", () => row.oneOf("For", ["each"]));
  // "each" makes two records that differ only in faction and share even their id; without it there
  // is a single record for "Both". `make` flattens nothing itself, as `info` joins these lists.
  return (each ? (["Elyos", "Asmodian"] as const) : (["Both"] as const)).map(faction => ({
    name: `${slot}: ${painting}`,
    slot,
    grade,
    faction,
    stats: row.list("Domains").map(domain => `${domain} [${godOf(domain).god}] +${worth}`),
    from: row.list("From"),
    id: row.optionalNumber("Id"),
    ...(painting === UNPAINTED ? {} : { icon: assetPath(`Icon_Decoration_${slug(painting)}.png`) }),
  }));
}
