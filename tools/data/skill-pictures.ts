import { join } from "node:path";
import { draw } from "./art";
import { skillPicture } from "./skills/pictures";
import { CLASS_SKILLS } from "./skills/source";

/** Tables show them at 24 px, cards at 48, on screens that scale by up to twice that. */
const WIDTH = 96;

/** The skills' pictures, laid out as on the publisher's host. */
export async function make(folder: string): Promise<void> {
  await Promise.all(
    [...CLASS_SKILLS].flatMap(([owner, skills]) =>
      skills.map(skill => {
        const drawing = `skills/${owner.name.toLowerCase()}/${fileName(skill.name)}.svg`;
        return draw(drawing, join(folder, "asset-pictures", skillPicture(owner, skill)), WIDTH);
      }),
    ),
  );
}

/** "cats-fall" for "Cat's Fall". */
function fileName(name: string): string {
  return name.toLowerCase().replaceAll("'", "").replaceAll(/\W+/g, "-");
}
