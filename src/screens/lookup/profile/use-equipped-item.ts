import type {
  Answer,
  CharacterRef,
  Gear,
  ItemDetail,
  ItemQuery,
} from "../../../../shared/lookup/types";
import { bridge } from "../../../bridge";
import { useAnswer } from "../../../lookup/use-answer";
import { refKey } from "../search-rows";

/** For as long as the page lives: sweeping the pointer over the gear asks for each item once. */
const equippedItemCache = new Map<string, Answer<ItemDetail>>();

/** A worn item's details; null while they are read, and for an item that can't be asked for. */
export function useEquippedItem(owner: CharacterRef, gear: Gear): Answer<ItemDetail> | null {
  const { id, slotPos, enchant } = gear;
  const key = `${refKey(owner)}:${id}:${slotPos}:${enchant}`;
  const kept = equippedItemCache.get(key);
  const { answer } = useAnswer(canAskFor(gear) && !kept ? key : null, async () => {
    const answer = await bridge.getItem(owner, { id, enchant, slotPos } as ItemQuery);
    if (answer.ok) equippedItemCache.set(key, answer);
    return answer;
  });
  return kept ?? answer;
}

export function canAskFor({ id, slotPos }: Gear): boolean {
  return id !== null && slotPos !== null;
}
