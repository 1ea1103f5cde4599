import type { Grade } from "../../shared/database/words/grades";
import { type ComposedPicture, drawComposed } from "./composed-pictures";
import { lit } from "./composing";
import { itemSvg } from "./items/drawing";
import { ornamentNamed, stuff } from "./items/materials";
import { shapeOf } from "./items/shape-of";
import { readRows } from "./tables";
import { lookUp } from "./world/look-up";
import { SKINS, WINGS } from "./world/looks";

/** Tiles show them at up to 84 px, on screens that scale by up to twice that. */
const WIDTH = 192;

const PALETTE = readRows(new URL("./world/looks.md", import.meta.url), "Palette", row => ({
  word: row.text("Word"),
  colour: [row.number("Hue"), row.number("Saturation"), row.number("Lightness")] as const,
}));
const colourNamed = lookUp("colour", PALETTE, ({ word }) => word);

/** The pictures of wings and skins, laid out as on the publisher's host. */
export async function make(folder: string): Promise<void> {
  await drawComposed(folder, [
    ...WINGS.map(wings => pictureOf(wings, "Wings", wings.name)),
    ...WINGS.flatMap(wings =>
      wings.asmodian ? pictureOf({ ...wings, ...wings.asmodian }, "Wings", wings.name) : [],
    ),
    ...SKINS.map(skin => pictureOf(skin, skin.slot.name, skin.look)),
  ]);
}

interface Shown {
  readonly icon: string;
  readonly grade: Grade;
  readonly colours: readonly string[];
  readonly sign: string;
}

function pictureOf(
  { icon, grade, colours, sign }: Shown,
  kind: string,
  line: string,
): ComposedPicture {
  const [plates, cloth, jewel] = colours.map(word => colourNamed(word).colour);
  if (!plates || !cloth || !jewel) throw new Error(`${line} needs three colours`);
  const svg = itemSvg({
    shape: shapeOf(kind),
    material: stuff(plates, jewel, cloth),
    grade,
    line,
    ornament: ornamentNamed(sign),
    gem: lit(jewel, 8),
  });
  return { file: `asset-pictures${icon}`, svg, width: WIDTH };
}
