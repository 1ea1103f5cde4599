import type { PlayableClass } from "../../../../shared/catalog/classes";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { BOARD_NAMES } from "../board-names";
import { classBlurb, roleLine, skillCountLine } from "../class-words";

export function ClassCardHover({ owner }: { readonly owner: PlayableClass }) {
  return (
    <>
      <div className="hv-head">
        <ClassEmblem name={owner.name} size={40} />
        <div>
          <b className="hv-name">{owner.name}</b>
          <span className="hv-about">{roleLine(owner.key, owner.weapon)}</span>
        </div>
      </div>
      <p>{classBlurb(owner)}</p>
      <ul className="hv-about">
        <li>Weapons: {owner.weapon}</li>
        <li>{skillCountLine(owner)}</li>
        <li>Daevanion: {BOARD_NAMES.map(({ name }) => name).join(", ")}</li>
      </ul>
    </>
  );
}
