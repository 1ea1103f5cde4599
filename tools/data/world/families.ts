import { readRows } from "../tables";
import { lookUp } from "./look-up";
import { LAND_WORDS, traitWords } from "./words";

/** Monsters of one kind: creatures, or a people. */
export interface Family {
  readonly name: string;
  /** Its portraits are named after this, as "f/mob_coradon" for "f/mob_coradon_01". */
  readonly picture: string;
  /** The silhouette it is drawn with. */
  readonly body: string;
  /** The kind of pet its monsters give; null for peoples. */
  readonly genus: string | null;
  readonly lands: readonly string[];
  /** What a people's members do, as "Axeman"; a creature has none. */
  readonly callings: readonly string[];
  /** What its monsters are called, the most telling names first. */
  readonly monsterNames: readonly string[];
}

const CREATURES = readRows(new URL("./creatures.md", import.meta.url), null, (row): Family => {
  const name = row.text("Name");
  const body = row.text("Body");
  const lands = row.list("Lands");
  // "Ashfall Ashen Weaver" reads like a slip.
  const before = [...lands.flatMap(land => LAND_WORDS[land] ?? []), ...traitWords(body)]
    .filter(word => !` ${name}`.toLowerCase().includes(` ${word.slice(0, 3).toLowerCase()}`))
    .map(word => `${word} ${name}`);
  return {
    name,
    picture: row.text("Picture"),
    body,
    genus: row.text("Genus"),
    lands,
    callings: [],
    monsterNames: unique([
      ...row.list("Own names").map(own => own.replace("~", name)),
      ...before.map(ofTheAbyss),
    ]),
  };
});

const PEOPLES = readRows(new URL("./peoples.md", import.meta.url), null, (row): Family => {
  const name = row.text("Name");
  const callings = row.list("Callings");
  return {
    name,
    picture: row.text("Picture"),
    body: row.text("Body"),
    genus: null,
    lands: row.list("Lands"),
    callings,
    monsterNames: ["", ...row.list("Ranks")].flatMap(rank =>
      callings.map(calling => ofTheAbyss([name, rank, calling].filter(Boolean).join(" "))),
    ),
  };
});

export const FAMILIES: readonly Family[] = [...CREATURES, ...PEOPLES];

export const familyNamed = lookUp("family", FAMILIES, family => family.name);

/** Said last: else hundreds of templates that differ by one word would begin every list by name. */
function ofTheAbyss(name: string): string {
  return name.replace(/^Abyssal (.+)/, "$1 of the Abyss");
}

function unique(names: readonly string[]): string[] {
  return [...new Set(names)];
}
