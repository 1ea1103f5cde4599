/** Where the publisher's site answers what. The same question always makes the same address. */
import { OFFICIAL_SITE, SEARCH_URL } from "../../shared/hosts";
import type { CharacterRef, ItemQuery, SearchQuery } from "../../shared/lookup/types";
import type { RegionId } from "../../shared/regions";

const LANG = "en-US";
/** Item cards are the same everywhere, but the site wants to be told a region. */
const CARD_REGION = "eu";
/** Characters on a page of a search. */
export const PAGE_SIZE = 20;

export function serversAddress(region: RegionId): string {
  return official("/en-us/api/gameinfo/servers", { lang: LANG, region });
}

export function classNamesAddress(region: RegionId): string {
  return official("/en-us/api/gameinfo/pcdata", { lang: LANG, region });
}

/**
 * A null server is left out of the query altogether, since encoded would otherwise write it as the
 * word null. The search takes its language as localeInfo, where the other addresses use lang.
 */
export function searchAddress({ keyword, region, page, serverId }: SearchQuery): string {
  const everywhere = { keyword, region, localeInfo: LANG, page, size: PAGE_SIZE };
  return `${SEARCH_URL}?${encoded(serverId === null ? everywhere : { ...everywhere, serverId })}`;
}

export function characterAddress(ref: CharacterRef): string {
  return official("/api/character/info", characterQuery(ref));
}

export function equipmentAddress(ref: CharacterRef): string {
  return official("/api/character/equipment", characterQuery(ref));
}

/**
 * The enchant of the query goes out as enchantLevel. The ref goes along because the item is asked
 * for as this character has it in slotPos; itemCardAddress does without a character.
 */
export function wornItemAddress(ref: CharacterRef, { id, enchant, slotPos }: ItemQuery): string {
  const { region, characterId, serverId } = ref;
  const item = { id, enchantLevel: enchant, characterId, serverId, slotPos, lang: LANG, region };
  return official("/api/character/equipment/item", item);
}

export function itemCardAddress(id: number, enchant: number): string {
  const card = { id, enchantLevel: enchant, lang: LANG, region: CARD_REGION };
  return official("/en-us/api/gameconst/item", card);
}

export function boardAddress(ref: CharacterRef, boardId: number): string {
  return official("/api/character/daevanion/detail", { ...characterQuery(ref), boardId });
}

/**
 * Shared by the character, equipment and board addresses, so a change here moves all three.
 */
function characterQuery({ region, characterId, serverId }: CharacterRef) {
  return { region, lang: LANG, characterId, serverId };
}

type Query = Readonly<Record<string, string | number>>;

function official(path: string, query: Query): string {
  return `${OFFICIAL_SITE}${path}?${encoded(query)}`;
}

/**
 * Keys come out in the order in which the object was written, so reordering a literal above
 * changes the address. Values are escaped: the keyword a&b becomes a%26b and can't start a
 * parameter of its own.
 */
function encoded(query: Query): string {
  const encoded = new URLSearchParams();
  for (const [key, value] of Object.entries(query)) encoded.set(key, String(value));
  return String(encoded);
}
