/*
 * Shows the lore entries grouped by kind, followed by the table of lore notes. Two chunks are
 * loaded together and reach Lore as separate props, one for the entries and one for the notes. The
 * groups stand in the order of LORE_KINDS, and the entries within a group keep the order of the
 * data.
 */
import type { DbChunks } from "../../../../shared/database/chunks";
import { factionText } from "../../../../shared/database/words/factions";
import { cardSource } from "../../../../shared/database/words/source-note";
import { zoneName } from "../../../../shared/database/words/zone-names";
import { LORE_KINDS, type LoreEntry, type LoreKind } from "../../../../shared/database/world/lore";
import { dbLink, mapRowLink } from "../../../database/links";
import { DB_CHUNKS, together } from "../chunks";
import { GoLink } from "../GoLink";
import { loaded } from "../kit/loaded";
import { LoreNotes } from "./LoreNotes";
import "./lore.css";

/**
 * The Record type makes the compiler ask for a title for each LoreKind, so a new kind needs its
 * heading here. The order of these lines has no effect on the page.
 */
const KIND_TITLES: Readonly<Record<LoreKind, string>> = {
  faction: "The factions",
  lore: "The story",
  zone: "Places",
  dungeon: "Expedition dungeons",
};

/**
 * The keys given to together are the prop names Lore receives, so they have to match LoreProps.
 */
export const LoreSection = loaded(
  together({ lore: DB_CHUNKS.lore, notes: DB_CHUNKS["lore-index"] }),
  { what: "lore" },
  Lore,
);

interface LoreProps {
  readonly lore: DbChunks["lore"];
  readonly notes: DbChunks["lore-index"];
}

function Lore({ lore, notes }: LoreProps) {
  // A kind without entries still gets a group here; the length test further down leaves it out
  // together with its heading.
  const kinds = LORE_KINDS.map(kind => ({
    kind,
    entries: lore.rows.filter(entry => entry.kind === kind),
  }));
  return (
    <>
      <p className="db-world-note">
        {cardSource(
          "Retold in our own words from NC’s About page; the people, places and events are the game’s.",
        )}
      </p>
      {kinds.map(
        ({ kind, entries }) =>
          entries.length > 0 && (
            <section key={kind}>
              <h3>{KIND_TITLES[kind]}</h3>
              <div className="db-lore">
                {entries.map(entry => (
                  <LoreEntryCard key={entry.key} entry={entry} />
                ))}
              </div>
            </section>
          ),
      )}
      <LoreNotes notes={notes.rows} />
    </>
  );
}

/**
 * The map link depends on map alone, and zone just changes its wording. The dungeon value works as
 * a switch: the link itself is built from the title, so rewording a title changes where it points.
 */
function LoreEntryCard({ entry }: { readonly entry: LoreEntry }) {
  const { title, faction, text, names, zone, map, dungeon } = entry;
  return (
    <article className="card db-lore-entry">
      <header>
        <h4>{title}</h4>
        {factionText(faction)}
      </header>
      <p>{text}</p>
      {names.length > 0 && (
        <div className="chips">
          {names.map(name => (
            <span key={name} className="tag">
              {name}
            </span>
          ))}
        </div>
      )}
      {map && (
        <GoLink to={mapRowLink(map)}>
          {zone ? `${zoneName(zone)} on the map ›` : "Show on map ›"}
        </GoLink>
      )}
      {dungeon && <GoLink to={dbLink("dungeons", title)}>On the Dungeon Hub ›</GoLink>}
    </article>
  );
}
