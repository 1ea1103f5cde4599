/**
 * Every host outside the program stands here and nowhere else: the content
 * policy, the links that may open and the picture scheme are built from it.
 * The names under `.invalid` lead nowhere until the maker fills them in.
 */
const HOSTS = {
  /** The publisher's game site: characters, item cards, patch notes. */
  official: "www.vael2.invalid",
  taiwan: "www.vael2-tw.invalid",
  characterSearch: "search.vael2.invalid",
  profilePictures: "profiles.vael2.invalid",
  /** Every host beneath it serves the publisher's pictures. */
  assetDomain: "vael2-assets.invalid",
  assets: "static.vael2-assets.invalid",
  boardsGlobal: "boards.vael2.invalid",
  boardsKorea: "boards-kr.vael2.invalid",
  boardsTaiwan: "boards-tw.vael2.invalid",
  /** The maker's own. */
  maker: "www.tollbrook.invalid",
  downloads: "downloads.tollbrook.invalid",
  usage: "usage.tollbrook.invalid",
  /** The community's. */
  characterBuilder: "builds.vael2-community.invalid",
  gameData: "data.vael2-community.invalid",
} as const;

export const OFFICIAL_SITE = `https://${HOSTS.official}`;
export const TAIWAN_SITE = `https://${HOSTS.taiwan}`;
export const SEARCH_URL = `https://${HOSTS.characterSearch}/vael2global/search/v2/character`;

export const PROFILE_HOST = HOSTS.profilePictures;
export const ASSET_DOMAIN = HOSTS.assetDomain;
export const PICTURE_HOST = HOSTS.assets;

export const API_GLOBAL = `https://${HOSTS.boardsGlobal}/vael2_global/board`;
export const API_KOREA = `https://${HOSTS.boardsKorea}/vael2/board`;
export const API_TAIWAN = `https://${HOSTS.boardsTaiwan}/vael2_tw/board`;

/** Who answers for characters, and who for patch notes. A redirect leads nowhere else. */
export const LOOKUP_HOSTS: readonly string[] = [HOSTS.official, HOSTS.characterSearch];
export const PATCH_HOSTS: readonly string[] = [
  HOSTS.official,
  HOSTS.boardsGlobal,
  HOSTS.boardsKorea,
  HOSTS.boardsTaiwan,
];

/** The domain itself serves none, nor does a port of its own. */
export function isAssetHost(host: string): boolean {
  return host.endsWith(`.${HOSTS.assetDomain}`);
}

export const MAKER_SITE = `https://${HOSTS.maker}`;
/** What each version of the program brought. */
export const RELEASES_PAGE = `${MAKER_SITE}/corvanta/releases`;
export const FEED_URL = `https://${HOSTS.downloads}/corvanta`;
export const USAGE_URL = `https://${HOSTS.usage}/api/app/alive`;

export const CHARACTER_BUILDER_NAME = "VAEL 2 Community Builds";
export const CHARACTER_BUILDER_SITE = `https://${HOSTS.characterBuilder}`;
export const GAME_DATA_SITE = `https://${HOSTS.gameData}`;

/** The only hosts a link may open in the player's browser. */
export const EXTERNAL_HOST_ALLOWLIST: readonly string[] = [
  HOSTS.official,
  HOSTS.taiwan,
  HOSTS.maker,
  HOSTS.characterBuilder,
  HOSTS.gameData,
];
