import { drawComposed } from "./composed-pictures";
import { itemSvg } from "./items/drawing";
import { lookOfGood } from "./items/look";
import { warePicture } from "./world/assets";
import { OFFERS } from "./world/shops";

/** Lists show them at 36 px, cards at 48, on screens that scale by up to twice that. */
const WIDTH = 96;

/** What the shops sell and the item index lacks. */
export async function make(folder: string): Promise<void> {
  const wares = OFFERS.filter(({ name, icon }) => icon === warePicture(name));
  await drawComposed(
    folder,
    wares.map(({ name, grade }) => ({
      file: `asset-pictures${warePicture(name)}`,
      svg: itemSvg(lookOfGood({ name, grade, category: name.replace(/: .*/, "") })),
      width: WIDTH,
    })),
  );
}
