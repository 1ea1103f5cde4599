import type { Plot } from "../world/land/centres";
import type { Land } from "../world/land/land";
import { BuildingLand } from "./building-land";
import { featuresOf } from "./features";
import { paintGround } from "./ground";
import { linesOf } from "./lines";
import type { Look } from "./looks/look";
import { treesOn } from "./planting";
import { settle } from "./settling";
import { drawThings } from "./stamps";

/** A zone from the ground up, as red, green and blue; its names are written on afterwards. */
export async function paintingOf(
  land: Land,
  areas: readonly Plot[],
  look: Look,
): Promise<Uint8Array> {
  const lines = linesOf(land);
  const picture = paintGround(land, areas, look, lines);
  const ground = new BuildingLand(land, lines);
  const { flat, standing } = settle(land, look, lines, ground);
  const features = featuresOf(land, areas, look, ground);
  const trees = treesOn(land, lines, ground.isTaken, look);
  await drawThings(picture, flat);
  await drawThings(picture, [...standing, ...features, ...trees]);
  return picture;
}
