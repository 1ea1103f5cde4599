import type { TitleSlot } from "../../shared/database/titles/titles";
import { type Grade, SHOWN_GRADES } from "../../shared/database/words/grades";
import { drawComposed } from "./composed-pictures";
import { itemSvg, pick } from "./items/drawing";
import { MATERIALS, type Ornament } from "./items/materials";
import { shapeOf } from "./items/shape-of";
import { readRows } from "./tables";
import { assetPath } from "./world/assets";
import { slug } from "./world/slugs";

/** Lists show them at 36 px, cards at 48, on screens that scale by up to twice that. */
const WIDTH = 96;

/** What statues are made of, and the frames of paintings. */
const STONES = ["Silver", "Copper", "Gold", "Iron", "Bone", "Onyx", "Wood", "Emerald"] as const;

const TITLE_SIGNS: Readonly<Record<TitleSlot, Ornament>> = {
  Attack: "flame",
  Defense: "gem",
  Etc: "feather",
};

/** The decorations of the legions' halls, and the signs of the titles' slots. */
export async function make(folder: string): Promise<void> {
  const decorations = readRows(
    new URL("./world/legion.md", import.meta.url),
    "Decorations",
    row => {
      const name = row.text("Decoration");
      const id = row.optionalNumber("Id");
      const svg = itemSvg({
        shape: shapeOf(row.text("Slot")),
        material: MATERIALS[pick(STONES, name) as (typeof STONES)[number]],
        grade: row.oneOf("Grade", Object.keys(SHOWN_GRADES) as Grade[]),
        line: name,
      });
      // The official card has its own path for the same picture.
      const files = [`Icon_Decoration_${slug(name)}.png`, ...(id ? [`Icon_Item_${id}.png`] : [])];
      return files.map(file => ({ file: `asset-pictures${assetPath(file)}`, svg, width: WIDTH }));
    },
  ).flat();
  const titles = Object.entries(TITLE_SIGNS).map(([slot, ornament]) => ({
    file: `db-pictures/titles/title_icon_${slot.toLowerCase()}.webp`,
    svg: itemSvg({
      shape: "title",
      material: MATERIALS.Gold,
      grade: "Common",
      line: slot,
      ornament,
    }),
    width: WIDTH,
  }));
  await drawComposed(folder, [...decorations, ...titles]);
}
