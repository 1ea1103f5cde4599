import type { BuildsPatch, BuildsSettings } from "./builds/settings";
import type {
  ChecklistPatch,
  ChecklistSettings,
  ChecklistState,
  ChecklistView,
} from "./checklist/types";
import type { DaevanionPatch, DaevanionSettings } from "./daevanion/settings";
import type { DatabasePatch, DatabaseSettings } from "./database/settings";
import type {
  Answer,
  Character,
  CharacterBoards,
  CharacterRef,
  FoundPlayer,
  FullItem,
  GameInfo,
  ItemDetail,
  ItemQuery,
  SearchQuery,
  SearchResult,
} from "./lookup/types";
import type { MapPatch, MapSettings } from "./map/settings";
import type { MeterControl, MeterSettings } from "./meter/settings";
import type { MeterCrossing } from "./meter-crossing";
import type { OverlayDrag, OverlaySettings, OverlaySize } from "./overlays/meter-overlay";
import type { TimersOverlaySettings } from "./overlays/timers-overlay";
import type { PatchAsk, PatchNotesView } from "./patches/types";
import type { RegionId } from "./regions";
import type { SettingsFileState } from "./settings-file-state";
import type { Tone } from "./timers/tones";
import type { TimerAlert, TimerPatch, TimerSettings, TimersView } from "./timers/types";
import type { UpdateState } from "./update-types";

/** Every channel between the pages and the main process. */
export const CH = {
  windowMinimize: "window:minimize",
  windowMaximize: "window:maximize",
  windowClose: "window:close",
  externalOpen: "external:open",
  appOpen: "app:open",
  appZone: "app:zone",
  appNavigate: "app:navigate",
  updateGet: "update:get",
  updateCheck: "update:check",
  updateApply: "update:apply",
  updatePush: "update:push",

  lookupGameInfo: "lookup:game-info",
  lookupSearch: "lookup:search",
  lookupCharacter: "lookup:character",
  lookupItem: "lookup:item",
  lookupFindPlayer: "lookup:find-player",
  lookupItemById: "lookup:item-by-id",
  lookupBoards: "lookup:boards",

  settingsState: "settings:state",
  settingsPush: "settings:push",

  timersGet: "timers:get",
  timersSettings: "timers:settings",
  timersTest: "timers:test",
  timersTestSound: "timers:test-sound",
  timersAlert: "timers:alert",
  timersPush: "timers:push",
  timersOverlayGet: "timers-overlay:get",
  timersOverlaySet: "timers-overlay:set",
  timersOverlayPush: "timers-overlay:push",

  meterState: "meter:state",
  meterControl: "meter:control",
  meterSettings: "meter:settings",
  meterPush: "meter:push",
  overlayGet: "overlay:get",
  overlaySet: "overlay:set",
  overlayHeight: "overlay:height",
  overlaySize: "overlay:size",
  overlayDrag: "overlay:drag",
  overlaySnap: "overlay:snap",
  overlayPush: "overlay:push",

  checklistGet: "checklist:get",
  checklistSet: "checklist:set",
  checklistPush: "checklist:push",
  databaseGet: "database:get",
  databaseSet: "database:set",
  buildsGet: "builds:get",
  buildsSet: "builds:set",
  mapGet: "map:get",
  mapSet: "map:set",
  daevanionGet: "daevanion:get",
  daevanionSet: "daevanion:set",
  patchesGet: "patches:get",
  patchesPush: "patches:push",
} as const;

/** Messages from a page that nobody answers. */
export interface Sends {
  /** These three mean the window of the page that sends them. */
  "window:minimize": () => void;
  "window:maximize": () => void;
  "window:close": () => void;
  /** Brings the application window forward on a one-word route such as "#/overlays". */
  "app:open": (route: string) => void;
  /** The time zone that the computer is in since a moment ago. */
  "app:zone": (zone: string) => void;
  "update:apply": () => void;
  "overlay:height": (height: number) => void;
  "overlay:size": (size: OverlaySize) => void;
  "overlay:drag": (step: OverlayDrag) => void;
  /** The page waits for the next push; it has taken the one of that number. */
  "meter:push": (has: number | null) => void;
}

/** Questions from a page, with what the program's own pages are answered. */
export interface Requests {
  "external:open": (address: string) => boolean;
  "update:get": () => UpdateState;
  "update:check": () => UpdateState;

  "lookup:game-info": (region: RegionId) => Answer<GameInfo>;
  "lookup:search": (query: SearchQuery) => Answer<SearchResult>;
  "lookup:character": (ref: CharacterRef, fresh: boolean) => Answer<Character>;
  "lookup:item": (ref: CharacterRef, item: ItemQuery) => Answer<ItemDetail>;
  "lookup:find-player": (
    name: string,
    region: RegionId,
    serverId: number | null,
    className: string | null,
  ) => Answer<FoundPlayer>;
  "lookup:item-by-id": (id: number, enchant: number) => Answer<FullItem>;
  "lookup:boards": (ref: CharacterRef, classId: number) => Answer<CharacterBoards>;

  "settings:state": () => SettingsFileState;

  "timers:get": () => TimersView;
  "timers:settings": (patch: TimerPatch) => TimerSettings;
  /** Whether the desktop could show the test notification. */
  "timers:test": () => boolean;
  /** Whether the application window was there to play the tone. */
  "timers:test-sound": (tone: Tone | null) => boolean;
  "timers-overlay:get": () => TimersOverlaySettings;
  "timers-overlay:set": (patch: Partial<TimersOverlaySettings>) => TimersOverlaySettings;

  /** `has` is the number of the last push that the page took: the answer says what differs from it. */
  "meter:state": (has: number | null) => MeterCrossing;
  "meter:control": (control: MeterControl, has: number | null) => MeterCrossing;
  /** Without an argument the settings are only read. */
  "meter:settings": (patch?: Partial<MeterSettings>) => MeterSettings;
  "overlay:get": () => OverlaySettings;
  "overlay:set": (patch: Partial<OverlaySettings>) => OverlaySettings;
  /** Whether a picture of the plate is on the clipboard. */
  "overlay:snap": () => { readonly ok: boolean };

  "checklist:get": () => ChecklistView;
  "checklist:set": (patch: ChecklistPatch) => ChecklistSettings;
  "database:get": () => DatabaseSettings;
  "database:set": (patch: DatabasePatch) => DatabaseSettings;
  "builds:get": () => BuildsSettings;
  "builds:set": (patch: BuildsPatch) => BuildsSettings;
  "map:get": () => MapSettings;
  "map:set": (patch: MapPatch) => MapSettings;
  "daevanion:get": () => DaevanionSettings;
  "daevanion:set": (patch: DaevanionPatch) => DaevanionSettings;
  "patches:get": (ask?: PatchAsk | boolean) => PatchNotesView;
}

/** What the main process tells pages unasked. */
export interface Pushes {
  /** These two reach the application window alone, the others every window. */
  "app:navigate": string;
  "timers:alert": TimerAlert;
  "update:push": UpdateState;
  "settings:push": SettingsFileState;
  "timers:push": TimerSettings;
  "timers-overlay:push": TimersOverlaySettings;
  "meter:push": MeterCrossing;
  "overlay:push": OverlaySettings;
  "checklist:push": ChecklistState;
  /** There is something new to ask for. */
  "patches:push": null;
}

export type SendChannel = keyof Sends;
export type RequestChannel = keyof Requests;
export type PushChannel = keyof Pushes;
