import { isPinItem, type MapItem } from "../../../../shared/map/items";
import { type ItemKind, KINDS } from "../../../../shared/map/kinds";
import type { EntranceType } from "../../../../shared/map/rows";

const DUNGEON_TYPE_WORDS: Readonly<Record<EntranceType, string>> = {
  party: "Party dungeon",
  quest: "Quest dungeon",
  seal: "Sealed dungeon",
  abyssartifact: "Abyss corridor",
  instancelayer: "Instance",
  other: "Dungeon",
};

export function cardTitle(item: MapItem): string {
  if (isPinItem(item)) return item.name || (item.temporary ? "This spot" : "My pin");
  if (item.kind === "pets") return item.facts.monster;
  if (item.kind === "trace") return ["Empyrean trace", item.facts.number].filter(Boolean).join(" ");
  return item.name ?? KINDS[item.kind].label;
}

/** In a list of markers that stand on one spot. */
export function foldListTitle(item: MapItem): string {
  return item.kind === "gather" ? item.facts.material : cardTitle(item);
}

/** What it is and where it stands: a party dungeon, Halcyon Fields, Verteron. */
export function cardSubtitle(item: MapItem, zoneName: string): readonly string[] {
  const area = "facts" in item && "area" in item.facts ? item.facts.area : "";
  return [...kindWords(item), area, zoneName].filter(Boolean);
}

function kindWords(item: MapItem): readonly string[] {
  if (isPinItem(item)) return [item.temporary ? "A spot" : "My pin"];
  if (item.kind === "gather") return [capitalised(item.facts.family), "gathering"];
  const type = item.kind === "dungeon" && DUNGEON_TYPE_WORDS[item.facts.type];
  return [type || KINDS[item.kind].label];
}

/** The words for layer keys or kinds that are joined by commas: "Aria, Azpha and Feral pets". */
export function clusterLabelWords(keys: string): string {
  const words = keys.split(",").filter(Boolean).map(layerWord);
  const last = words.pop() ?? "";
  return words.length === 0 ? last : `${words.join(", ")} and ${last}`;
}

function layerWord(key: string): string {
  const [kind = "", part] = key.split(":");
  if (part !== undefined) return kind === "pets" ? `${part} pets` : part;
  return KINDS[key as ItemKind].plural;
}

function capitalised(word: string): string {
  return word.charAt(0).toUpperCase() + word.slice(1);
}
