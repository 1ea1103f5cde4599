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

/** Who wears an item, as the character's page was read at that instant. */
export interface Wearer {
  readonly ref: CharacterRef;
  readonly at: number;
}

/** Sweeping the pointer over the gear asks for each item once, until its wearer is read anew. */
const equippedItemCache = new Map<string, Answer<ItemDetail>>();

/** A worn item's details; null while they are read, and for an item that can't be asked for. */
export function useEquippedItem({ ref, at }: Wearer, gear: Gear): Answer<ItemDetail> | null {
  const { id, slotPos, enchant } = gear;
  const key = `${refKey(ref)}:${at}:${id}:${slotPos}:${enchant}`;
  const kept = equippedItemCache.get(key);
  const { answer } = useAnswer(canAskFor(gear) && !kept ? key : null, async () => {
    const answer = await bridge.getItem(ref, { id, enchant, slotPos } as ItemQuery);
    if (answer.ok) equippedItemCache.set(key, answer);
    return answer;
  });
  return kept ?? answer;
}

export function canAskFor({ id, slotPos }: Gear): boolean {
  return id !== null && slotPos !== null;
}
