import { useEffect, useEffectEvent } from "react";

/** Hears an event wherever on the page it happens. With `isFirst` it hears it before the page's own elements. */
export function usePageEvent<Type extends keyof WindowEventMap>(
  type: Type,
  isListening: boolean,
  onEvent: (event: WindowEventMap[Type]) => void,
  isFirst = false,
): void {
  const hear = useEffectEvent(onEvent);
  useEffect(() => {
    if (!isListening) return;
    const listen = (event: WindowEventMap[Type]) => hear(event);
    window.addEventListener(type, listen, isFirst);
    return () => window.removeEventListener(type, listen, isFirst);
  }, [type, isListening, isFirst]);
}
