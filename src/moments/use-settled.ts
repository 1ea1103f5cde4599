import { useEffect, useEffectEvent, useState } from "react";

/**
 * The value as it was while the pointer rests on a pane: whatever comes in would push the next row away
 * from under it. Another subject, which is the player's own doing, shows at once.
 */
export function useSettled<Value>(
  value: Value,
  paneOf: () => HTMLElement | null | undefined,
  subject = "",
): Value {
  const [settled, setSettled] = useState({ value, subject });
  const isNew = settled.subject !== subject;
  if (isNew) setSettled({ value, subject });
  const pane = useEffectEvent(paneOf);
  useEffect(() => {
    const settle = () => setSettled({ value, subject });
    const lists = pane();
    if (!lists?.matches(":hover")) return settle();
    lists.addEventListener("pointerleave", settle, { once: true });
    return () => lists.removeEventListener("pointerleave", settle);
  }, [value, subject]);
  return isNew ? value : settled.value;
}
