import { readdirSync } from "node:fs";
import { PICTURE_HOST } from "../../../shared/hosts";
import type { MapIcons } from "../../../shared/map/icons";
import { mapIconPaths } from "../../../src/controls/icon-paths";
import { DATA } from "../../build/folders";
import { shipped } from "../shipped";
import { CARD_IDS, cardWithId } from "../world/cards";
import { type Checks, isShipped, MARKERS, section } from "./kit";

const files = readdirSync(DATA, { recursive: true, encoding: "utf8" }).map(file =>
  file.replaceAll("\\", "/"),
);
const PICTURE = /\.(png|webp)$/;

/** As data files name them: seen from the folder that holds pictures of their kind. */
const pictures = new Set(
  files.filter(file => PICTURE.test(file)).map(file => file.slice(file.indexOf("/") + 1)),
);

/** On the publisher's host in the real world; the sample data brings them along. */
const HOST = new RegExp(`^(https://${PICTURE_HOST})?/`);

const monsterPictures = [
  ...MARKERS.flatMap(({ links }) => links.monster ?? []),
  ...section("npcs").rows.flatMap(({ monsterIcon }) => monsterIcon ?? []),
  ...section("nightmare").rows.flatMap(({ monsterIcon }) => monsterIcon ?? []),
].map(name => `monster-icons/${name}.webp`);

const { kinds } = shipped<MapIcons>("map-icons/icons.json");

export const PICTURES: Checks = {
  tallies: [],
  references: [
    {
      from: "the drawn marks of markers",
      names: Object.values(kinds).flatMap(({ mark = [], marks = {} }) => [
        ...[mark].flat(),
        ...Object.values(marks),
      ]),
      known: Object.keys(mapIconPaths),
    },
    {
      from: "the pictures that data files name",
      names: files
        .filter(file => file.endsWith(".json"))
        .flatMap(file => picturesIn(shipped(file)).map(name => name.replace(HOST, ""))),
      known: [...pictures],
    },
    {
      from: "the pictures of official cards",
      names: CARD_IDS.flatMap(id => cardWithId(id)?.item.icon?.replace(HOST, "") ?? []),
      known: [...pictures],
    },
    {
      from: "the pictures of monsters",
      names: monsterPictures,
      known: monsterPictures.filter(isShipped),
    },
  ],
};

function picturesIn(value: unknown): string[] {
  if (typeof value === "string") return PICTURE.test(value) ? [value] : [];
  return value && typeof value === "object" ? Object.values(value).flatMap(picturesIn) : [];
}
