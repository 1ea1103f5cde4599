export const BUILDS_ROUTE = "/builds";

/** Stands in a build id's place. */
export const NEW_BUILD_WORD = "new";

export function classPath(key: string): string {
  return pathOf(key);
}

export function buildPath(key: string, buildId: string): string {
  return pathOf(key, buildId);
}

export function newBuildPath(key: string): string {
  return pathOf(key, NEW_BUILD_WORD);
}

export function editPath(key: string, buildId: string): string {
  return pathOf(key, buildId, "edit");
}

export interface BuildsPlace {
  readonly key: string;
  readonly buildId: string;
  readonly action: "edit" | "";
}

/** What the rest of an address after "/builds/" names. What it lacks or spells wrongly is "". */
export function parseBuildsPath(rest: string): BuildsPlace {
  const [key = "", buildId = "", action] = rest.split("/").map(decoded);
  return { key, buildId, action: action === "edit" ? "edit" : "" };
}

function pathOf(...parts: readonly string[]): string {
  return [BUILDS_ROUTE, ...parts.map(encodeURIComponent)].join("/");
}

function decoded(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    return "";
  }
}
