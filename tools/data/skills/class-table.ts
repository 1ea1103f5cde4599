import { BY_HAND_REASONS, type ClassTableRow } from "../../../shared/builds/rules/class-table";
import { classNamed } from "../../../shared/catalog/classes";
import { readRows } from "../tables";
import { skillIdOf } from "./source";

const TABLE = new URL("./class-table.md", import.meta.url);

/** What the build rules know of each class, in the order of the classes. */
export function classTable(): ClassTableRow[] {
  const uses = readRows(TABLE, "Off the macro", row => {
    const owner = row.text("Class");
    const use = row.oneOf("Use", ["buff", "toggle", ...BY_HAND_REASONS]);
    return { owner, use, skills: row.list("Skills").map(name => skillIdOf(owner, name)) };
  });
  const pairs = readRows(TABLE, "Pairs", row => {
    const owner = row.text("Class");
    const idIn = (column: string) => skillIdOf(owner, row.text(column));
    return { owner, pair: { consumer: idIn("Skill"), enabler: idIn("Made usable by") } };
  });
  return readRows(TABLE, "Basic skills", row => {
    const owner = row.text("Class");
    const idIn = (column: string) => skillIdOf(owner, row.text(column));
    const usedAs = (wanted: string) =>
      uses.flatMap(({ owner: of, use, skills }) => (of === owner && use === wanted ? skills : []));
    const known = classNamed(owner);
    if (!known) throw new Error(`There is no class "${owner}"`);
    return {
      classKey: known.key,
      basic: idIn("Held"),
      heavy: idIn("Heavy"),
      filler: row.ifAny("Filler", name => skillIdOf(owner, name)),
      space: skillIdOf(owner, "Defiance"),
      buffs: usedAs("buff"),
      toggles: usedAs("toggle"),
      byHand: BY_HAND_REASONS.flatMap(why => usedAs(why).map(id => ({ id, why }))),
      pairs: pairs.flatMap(({ owner: of, pair }) => (of === owner ? [pair] : [])),
      macro: row.oneOf("Loop", ["settled", "open"]) === "settled",
    };
  });
}
