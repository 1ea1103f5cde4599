import type { SkinKind, SkinRecord } from "../../../shared/database/looks/looks";
import { SHOWN_GRADES } from "../../../shared/database/words/grades";
import { SKINS, type Skin } from "../world/looks";
import { countedBy, writeChunk } from "./write-chunk";

export function make(folder: string): void {
  const rows = SKINS.map(recordOf).sort(byKindAndLook);
  const ids = rows.flatMap(({ ids }) => ids).length;
  const distinct = (values: readonly string[]) => new Set(values).size;
  writeChunk(folder, "skins", {
    counts: {
      in: ids,
      skins: rows.length,
      folded: ids - rows.length,
      ...countedBy(rows, ({ kind }) => (kind === "costume" ? "costumes" : kind)),
      slots: distinct(rows.map(({ slot }) => slot)),
      looks: distinct(rows.map(({ look }) => look)),
      withIcon: rows.length,
    },
    rows,
  });
}

/** Costume sets come first, then armour, then all others. */
const RANKS: Readonly<Record<SkinKind, number>> = { costume: 0, armor: 1, weapon: 2, accessory: 2 };

function byKindAndLook(a: SkinRecord, b: SkinRecord): number {
  return (
    RANKS[a.kind] - RANKS[b.kind] ||
    a.look.localeCompare(b.look, "en") ||
    a.slot.localeCompare(b.slot, "en")
  );
}

function recordOf({ id, boundId, name, look, slot, grade, icon, sources }: Skin): SkinRecord {
  const copies = [{ id, faction: "Both", bound: false, tradable: true } as const];
  const bound =
    boundId && ({ id: boundId, faction: "Both", bound: true, tradable: false } as const);
  return {
    id,
    ids: boundId ? [id, boundId] : [id],
    name,
    look,
    slot: slot.name,
    kind: slot.kind,
    grade,
    gradeName: SHOWN_GRADES[grade],
    icon,
    copies: bound ? [...copies, bound] : copies,
    sources,
    inIndex: false,
  };
}
