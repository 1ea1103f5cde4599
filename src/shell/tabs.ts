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
  readonly to: TabRoute;
  readonly label: string;
  /** Its page reads the rest of the path, as in `/map/verteron`. */
  readonly hasSubPaths?: boolean;
  /** False: it stands in the list, but can't be opened. */
  readonly ready: boolean;
}

/** In the order of the sidebar. */
export const TABS: readonly Tab[] = [
  { to: "/dps", label: "DPS Meter", ready: true },
  { to: "/items", label: "Items, Crafting & Recipes", hasSubPaths: true, ready: true },
  { to: "/timers", label: "Timers & Alerts", ready: true },
  { to: "/checklist", label: "Checklist", ready: true },
  { to: "/map", label: "Interactive Map", hasSubPaths: true, ready: true },
  { to: "/lookup", label: "Character Look Up", ready: true },
  { to: "/builds", label: "Builds & Daevanion", hasSubPaths: true, ready: true },
  { to: "/daevanion", label: "Daevanion Board", hasSubPaths: true, ready: true },
  { to: "/overlays", label: "Overlays", ready: true },
  { to: "/notes", label: "Patch Notes", ready: true },
];

/** Where the application window lands when its route leads nowhere. */
export const START_ROUTE: TabRoute = "/lookup";

/** The tab that a path belongs to. */
export function tabOf(path: string): Tab | undefined {
  return TABS.find(({ to }) => path === to || path.startsWith(`${to}/`));
}
