import { useDeferredValue } from "react";
import type { CardKit } from "../card-kit";
import { keepHeight } from "../keep-height";
import { useInSight } from "../use-in-sight";

/** What a card draws itself by: a press changes the kit of all, and shows at once where it is seen. */
export function useCardSight(now: number, kit: CardKit) {
  const { isInSight, time, watch } = useInSight(now, keepHeight);
  const laterKit = useDeferredValue(kit);
  return { now: time, kit: isInSight ? kit : laterKit, ref: watch };
}
