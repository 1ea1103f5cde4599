import { BRIDGE_NAME, PICTURE_SCHEME } from "./constants";
import { PICTURE_HOST } from "./hosts";

/** The hosts of the picture scheme that serve the program's own pictures. */
type LocalHost =
  "monster" | "event" | "reward" | "task" | "board" | "mapicon" | "mapbg" | "maptile" | "db";

/** Where each host's pictures lie under `data/`, and the only paths it looks up there. */
const LOCAL_PICTURES: Readonly<Record<LocalHost, { folder: string; path: RegExp }>> = {
  monster: { folder: "monster-icons", path: /^\/([a-z0-9]+\/)?[a-z0-9_.-]+\.webp$/ },
  event: { folder: "event-pictures", path: /^\/[a-z0-9-]+\.webp$/ },
  reward: { folder: "reward-icons", path: /^\/[a-z0-9]+(-[a-z0-9]+)*\.webp$/ },
  task: { folder: "task-pictures", path: /^\/[a-z0-9]+(-[a-z0-9]+)*\.webp$/ },
  board: { folder: "daevanion-icons", path: /^\/board_icon_[a-z]+(_[a-z]+)?\.png$/ },
  mapicon: { folder: "map-icons", path: /^\/[a-z0-9]+(-[a-z0-9]+)*\.webp$/ },
  mapbg: { folder: "map-backgrounds", path: /^\/[a-z]+(-[a-z]+)*(-[0-9]+)?\.webp$/ },
  maptile: {
    folder: "map-tiles",
    path: /^\/[a-z]+(-[a-z]+)*\/[0-9]\/(0|[1-9][0-9]{0,2})_(0|[1-9][0-9]{0,2})\.webp$/,
  },
  db: {
    folder: "db-pictures",
    path: /^\/[a-z0-9]+(-[a-z0-9]+)*\/[a-z0-9]+([_-][a-z0-9]+)*\.webp$/,
  },
};

export const PICTURE_FOLDERS = Object.values(LOCAL_PICTURES).map(({ folder }) => folder);

/** The file under `data/` that a local address means; null when its path names none. */
export function localPictureFile(host: string, path: string): string | null {
  if (!isLocalHost(host) || !LOCAL_PICTURES[host].path.test(path)) return null;
  return LOCAL_PICTURES[host].folder + path;
}

/** Whether any address leads to a file under `data/`. */
export function isLocalPicture(file: string): boolean {
  return Object.values(LOCAL_PICTURES).some(
    ({ folder, path }) => file.startsWith(`${folder}/`) && path.test(file.slice(folder.length)),
  );
}

export function isLocalHost(host: string): host is LocalHost {
  return Object.hasOwn(LOCAL_PICTURES, host);
}

export const monsterIconUrl = (name: string) => localUrl("monster", `${name}.webp`);
export const eventPictureUrl = (name: string) => localUrl("event", `${name}.webp`);
export const rewardIconUrl = (file: string) => localUrl("reward", file);
export const taskPictureUrl = (file: string) => localUrl("task", file);
export const mapIconUrl = (file: string) => localUrl("mapicon", file);
export const mapBgUrl = (file: string) => localUrl("mapbg", file);
export const mapTileUrl = (path: string) => localUrl("maptile", path);
export const dbPictureUrl = (path: string) => localUrl("db", path);

/**
 * Has the program fetch and keep a publisher's picture. Every other address,
 * and every one in a plain browser, stays as it is.
 */
export function toPictureScheme(address: string): string {
  const publisher = `https://${PICTURE_HOST}/`;
  if (!(BRIDGE_NAME in globalThis) || !address.startsWith(publisher)) return address;
  return `${PICTURE_SCHEME}://${PICTURE_HOST}/${address.slice(publisher.length)}`;
}

function localUrl(host: LocalHost, path: string): string {
  return `${PICTURE_SCHEME}://${host}/${path}`;
}
