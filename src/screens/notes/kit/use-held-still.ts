import { useEffect, useEffectEvent, useState } from "react";

/**
 * The value as it was while the pointer rests on a pane: whatever comes in would push the next row away
 * from under it. Another subject, which is the player's own doing, shows at once.
 */
export function useHeldStill<Value>(
  value: Value,
  paneOf: () => HTMLElement | null,
  subject: string,
): Value {
  const [held, setHeld] = useState({ value, subject });
  const isNew = held.subject !== subject;
  if (isNew) setHeld({ value, subject });
  const pane = useEffectEvent(paneOf);
  useEffect(() => {
    const follow = () => setHeld({ value, subject });
    const lists = pane();
    if (!lists?.matches(":hover")) return follow();
    lists.addEventListener("pointerleave", follow, { once: true });
    return () => lists.removeEventListener("pointerleave", follow);
  }, [value, subject]);
  return isNew ? value : held.value;
}
