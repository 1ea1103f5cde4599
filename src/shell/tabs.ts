export type TabRoute =
  | "/dps"
  | "/items"
  | "/timers"
  | "/checklist"
  | "/map"
  | "/lookup"
  | "/builds"
  | "/daevanion"
  | "/overlays"
  | "/notes";

export interface Tab {
  readonly route: TabRoute;
  readonly label: string;
  /** Its page reads the rest of the path, as in `/map/verteron`. */
  readonly hasSubPaths?: boolean;
  /** False: it stands in the list, but can't be opened. */
  readonly ready: boolean;
}

/** In the order of the sidebar. */
export const TABS: readonly Tab[] = [
  { route: "/dps", label: "DPS Meter", ready: true },
  { route: "/items", label: "Items, Crafting & Recipes", hasSubPaths: true, ready: true },
  { route: "/timers", label: "Timers & Alerts", ready: true },
  { route: "/checklist", label: "Checklist", ready: true },
  { route: "/map", label: "Interactive Map", hasSubPaths: true, ready: true },
  { route: "/lookup", label: "Character Look Up", ready: true },
  { route: "/builds", label: "Builds & Daevanion", hasSubPaths: true, ready: true },
  { route: "/daevanion", label: "Daevanion Board", hasSubPaths: true, ready: true },
  { route: "/overlays", label: "Overlays", ready: true },
  { route: "/notes", label: "Patch Notes", ready: true },
];

/** Where the application window lands when its route leads nowhere. */
export const START_ROUTE: TabRoute = "/lookup";
