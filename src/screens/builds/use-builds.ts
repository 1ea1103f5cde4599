import derivedBuilds from "#data/derived-builds.json";
import topBuilds from "#data/top-builds.json";
import type { OwnBuild } from "../../../shared/builds/build";
import type { BuildView } from "../../../shared/builds/build-view";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import { remembered } from "../../../shared/remembered";
import { useBuildSettings } from "./builds-store";
import { mergeDerived } from "./derived-builds";
import { buildListFrom, ownBuildView } from "./read-build";

/** The build of each class's top players. */
export const TOP_BUILD_VIEWS: readonly BuildView[] = mergeDerived(
  buildListFrom(topBuilds, "top"),
  derivedBuilds,
  BUILDS_CATALOG,
);

/** Every build there is: those that come with the program, then the user's own. */
export function useBuilds(): readonly BuildView[] {
  return allBuilds(useBuildSettings().value.mine);
}

const allBuilds = remembered((mine: readonly OwnBuild[]): readonly BuildView[] => [
  ...TOP_BUILD_VIEWS,
  ...mine.map(ownBuildView),
]);
