import { drawComposed } from "./composed-pictures";
import { portraitSvg } from "./monsters/faces";
import { pictureOfMonster } from "./monsters/portraits";
import { BOSS_PORTRAITS } from "./world/boss-portraits";

/** Tiles show them at up to 84 px, on screens that scale by up to twice that. */
const WIDTH = 192;

/** The portraits of bosses that the publisher hands out itself. */
export async function make(folder: string): Promise<void> {
  const bosses = new Map(BOSS_PORTRAITS.map(({ path, npc }) => [path, npc]));
  await drawComposed(
    folder,
    [...bosses].map(([path, npc]) => {
      const picture = pictureOfMonster(npc);
      if (!picture) throw new Error(`No picture shows ${npc.name}`);
      return { file: `db-pictures/${path}`, svg: portraitSvg(picture), width: WIDTH };
    }),
  );
}
