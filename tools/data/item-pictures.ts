import { existsSync, readFileSync } from "node:fs";
import { basename, join } from "node:path";
import { PLAYABLE_CLASSES } from "../../shared/catalog/classes";
import type { Grade } from "../../shared/database/words/grades";
import { type ComposedPicture, drawComposed } from "./composed-pictures";
import { itemSvg, onGround } from "./items/drawing";
import { lookOfGood, lookOfItem } from "./items/look";
import { MATERIALS } from "./items/materials";
import { shapeOf } from "./items/shape-of";
import { weaponPicture } from "./skills/pictures";
import { readRows } from "./tables";
import { assetPath, gatheredPicture, STORE_PICTURES } from "./world/assets";
import { gradeShown } from "./world/grades";
import { ITEMS } from "./world/items";
import { pictureOf, REWARDS } from "./world/rewards";
import { slug } from "./world/slugs";

/** Lists show them at 36 px, cards at 48, on screens that scale by up to twice that. */
const WIDTH = 96;

/** Pictures of items and of whatever else is given, for the publisher's host and the database. */
export async function make(folder: string): Promise<void> {
  // Copies share the picture of the first.
  const items = new Map(ITEMS.toReversed().map(item => [item.icon, item]));
  await drawComposed(folder, [
    ...[...items.values()].flatMap(item => {
      const svg = drawn(String(item.id), item.grade) ?? itemSvg(lookOfItem(item));
      const files = [`asset-pictures${item.icon}`];
      if (item.category === "Gathering") {
        files.push(`db-pictures/${gatheredPicture(basename(item.icon))}`);
      }
      return files.map(file => ({ file, svg, width: WIDTH }));
    }),
    ...currencies(),
    ...PLAYABLE_CLASSES.map(owner => ({
      file: `asset-pictures${weaponPicture(owner)}`,
      svg: itemSvg({
        shape: shapeOf(owner.weapon),
        material: MATERIALS.Silver,
        grade: "Common",
        line: owner.name,
      }),
      width: WIDTH,
    })),
    ...Object.entries(STORE_PICTURES).map(([name, path]) => ({
      file: `db-pictures/${path}`,
      svg: itemSvg(lookOfGood({ name, grade: "Rare" })),
      width: WIDTH,
    })),
  ]);
}

/** Official cards show them all, though few of them stand anywhere else with a picture. */
function currencies(): ComposedPicture[] {
  const grades = new Map(
    readRows(new URL("./world/items.md", import.meta.url), "Currencies and other rewards", row => [
      row.text("Reward"),
      gradeShown(row.text("Grade")),
    ]),
  );
  return REWARDS.flatMap(reward => {
    const { id, name, drawing } = reward;
    const grade = grades.get(name);
    // The others are items.
    if (!grade) return [];
    const svg =
      drawn(drawing ?? slug(name.replace(" (Bound)", "")), grade) ??
      itemSvg(lookOfGood({ name, grade }));
    const { pic } = pictureOf(reward);
    const files = [`asset-pictures${assetPath(`Icon_Item_${id}.png`)}`];
    if (pic) files.push(`db-pictures/${pic}`);
    return files.map(file => ({ file, svg, width: WIDTH }));
  });
}

/** Timers and tasks show some things too: those are drawn by hand, and look the same everywhere. */
function drawn(name: string, grade: Grade): string | null {
  const file = join(import.meta.dirname, "art/rewards", `${name}.svg`);
  return existsSync(file) ? onGround(grade, readFileSync(file, "utf8")) : null;
}
