/*
 * Draws the head of a class's page: the picture, the emblem, the name with its role line, the tags
 * and a row of count tiles. The words and counts come from class-words and the picture's place
 * from class-art. Hovering a tile opens ClassTileCard, which lists the names behind its number.
 */
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { CardHead } from "../../../controls/CardHead";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { HoverCard } from "../../../controls/HoverCard";
import { cardArtBox } from "../class-art";
import { type ClassTile, classTags, classTiles, roleLine } from "../class-words";
import { ClassArt } from "../kit/ClassArt";
import { WordChip } from "../kit/WordChip";

export function ClassHero({ owner }: { readonly owner: ClassRecord }) {
  // A class without weapons gives undefined for the first one, and roleLine then shows the role
  // alone.
  const { key, name, weapons } = owner;
  // At a height of 210 the scale is 210 / 560 = 0.375, so the gladiator's picture is 252 wide and
  // its right is 12 - 42 = -30: the weapon reaches 30 pixels past the edge, while the body ends 12
  // before it.
  return (
    <section className="card bl-class-hero" aria-label={name}>
      <ClassArt classKey={key} box={cardArtBox(key, 210, 12)} />
      <HoverCard
        tabIndex={0}
        role="img"
        aria-label={`The ${name}'s emblem`}
        card={() => (
          <CardHead
            pic={<ClassEmblem name={name} size={40} />}
            name={name}
            about="NC's emblem for the class"
          />
        )}
      >
        <ClassEmblem name={name} size={40} />
      </HoverCard>
      <div>
        <h2>{name}</h2>
        <p>{roleLine(key, weapons[0])}</p>
        <div className="bl-chips">
          {classTags(owner).map(tag => (
            <WordChip key={tag.word} {...tag} />
          ))}
        </div>
      </div>
      <ul className="bl-tiles">
        {classTiles(owner).map(tile => (
          <li key={tile.label}>
            <HoverCard
              className="bl-tile"
              tabIndex={0}
              card={() => <ClassTileCard owner={owner} tile={tile} />}
            >
              <b>{tile.names.length}</b>
              {tile.label}
            </HoverCard>
          </li>
        ))}
      </ul>
    </section>
  );
}

interface ClassTileCardProps {
  readonly owner: Pick<ClassRecord, "name">;
  readonly tile: ClassTile;
}

/**
 * Counts the same names as the tile does, so the two numbers agree. A tile that shows 0 still
 * opens a card, with a line in place of the list.
 */
function ClassTileCard({ owner, tile: { label, names } }: ClassTileCardProps) {
  return (
    <>
      <CardHead
        pic={<ClassEmblem name={owner.name} size={32} />}
        name={`${names.length} ${label.toLowerCase()}`}
        about={owner.name}
      />
      {names.length > 0 ? (
        <ul>
          {names.map(name => (
            <li key={name}>{name}</li>
          ))}
        </ul>
      ) : (
        <p>None listed</p>
      )}
    </>
  );
}
