import type { MeterState } from "../../../../../shared/meter/types";
import { FightIcon } from "../../../../meter/encounters/FightIcon";
import { plateTitleFacts } from "../../../../meter/fight-words";
import { useNow } from "../../../../moments/use-now";

const TITLE_CLOCK_MS = 15_000;

export function PlateTitle({ state }: { state: MeterState | null }) {
  const { kind, fight, name, time, tip } = plateTitleFacts(state, useNow(TITLE_CLOCK_MS));
  return (
    <div className="ov-title" data-kind={kind} title={tip}>
      {fight && <FightIcon fight={fight} size={16} />}
      <b className="cut">{name}</b>
      {time && <time>{time}</time>}
    </div>
  );
}
