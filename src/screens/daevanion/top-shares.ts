import topBuilds from "#data/top-builds.json";
import { shareMapOf } from "../../../shared/builds/shares";
import type { ClassRecord } from "../../../shared/catalog/class-records";
import type { TopShares } from "../../../shared/daevanion/fill/request";
import { remembered } from "../../../shared/remembered";
import { isRecord, listOf, recordOf } from "../../../shared/untrusted";

export const classTopShares = remembered(({ key }: Pick<ClassRecord, "key">) =>
  topSharesOf(topBuilds, key),
);

/** What one class's top players take, from the list of all classes' builds; null without any player. */
export function topSharesOf(builds: unknown, classKey: string): TopShares | null {
  const build = listOf(builds).find(entry => recordOf(entry).classKey === classKey);
  const { top, patch } = recordOf(build);
  const { players, boardPlayers, rates, nodeRates, allNodeRates } = recordOf(top);
  if (typeof players !== "number" || !(players >= 1)) return null;
  return {
    skills: shareMapOf(rates),
    nodes: shareMapOf(isRecord(allNodeRates) ? allNodeRates : nodeRates),
    players,
    boardPlayers: typeof boardPlayers === "number" ? boardPlayers : null,
    madeOn: typeof patch === "string" ? patch : "",
  };
}
