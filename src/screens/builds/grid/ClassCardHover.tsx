import type { PlayableClass } from "../../../../shared/catalog/classes";
import { CardHead } from "../../../controls/CardHead";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { BOARD_NAMES } from "../board-names";
import { classBlurb, roleLine, skillCountLine } from "../class-words";

export function ClassCardHover({ owner }: { readonly owner: PlayableClass }) {
  return (
    <>
      <CardHead
        pic={<ClassEmblem name={owner.name} size={40} />}
        name={owner.name}
        about={roleLine(owner.key, owner.weapon)}
      />
      <p>{classBlurb(owner)}</p>
      <ul className="hv-about">
        <li>Weapons: {owner.weapon}</li>
        <li>{skillCountLine(owner)}</li>
        <li>Daevanion: {BOARD_NAMES.map(({ name }) => name).join(", ")}</li>
      </ul>
    </>
  );
}
