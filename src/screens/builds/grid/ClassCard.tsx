import type { MouseEvent } from "react";
import { useNavigate } from "react-router";
import { classColourVar, type PlayableClass } from "../../../../shared/catalog/classes";
import { classPath } from "../../../builds/routes";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { HoverCard } from "../../../controls/HoverCard";
import { Icon } from "../../../controls/Icon";
import { cardArtBox } from "../class-art";
import { classLabel, roleLine } from "../class-words";
import { ClassArt } from "../kit/ClassArt";
import { SKILL_COUNTS } from "../skill-counts";
import { ClassCardHover } from "./ClassCardHover";

/** The whole card opens the class; its name does so for the keyboard. */
export function ClassCard({ owner }: { readonly owner: PlayableClass }) {
  const navigate = useNavigate();
  const { key, name, weapon } = owner;
  const open = (event: MouseEvent) => {
    event.stopPropagation();
    void navigate(classPath(key));
  };
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: its button is the keyboard's way.
    <article
      className="card bl-class"
      data-class={key}
      style={{ "--class": `var(${classColourVar(name)})` }}
      onClick={open}
    >
      <ClassArt classKey={key} box={cardArtBox(key)} />
      <HoverCard card={() => <ClassCardHover owner={owner} />}>
        <button
          type="button"
          className="bl-class-name"
          aria-label={classLabel(owner)}
          onClick={open}
        >
          <ClassEmblem name={name} size={26} />
          <b>{name}</b>
        </button>
      </HoverCard>
      <p className="bl-class-role">{roleLine(key, weapon)}</p>
      <dl className="bl-class-counts">
        {SKILL_COUNTS[key].map(({ kind, count }) => (
          <div key={kind}>
            <dt>{kind}</dt>
            <dd>{count}</dd>
          </div>
        ))}
      </dl>
      <span className="bl-class-open" aria-hidden="true">
        Builds/Skills
        <Icon name="chevron" />
      </span>
    </article>
  );
}
