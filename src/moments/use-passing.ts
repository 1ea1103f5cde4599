import { useEffect, useRef, useState } from "react";

/**
 * A value that goes once it has had its time, such as the words of a toast. A new one takes its place,
 * with its own time.
 */
export function usePassing<Value>() {
  const [value, setValue] = useState<Value | null>(null);
  const end = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(end.current), []);

  function clear() {
    clearTimeout(end.current);
    setValue(null);
  }
  function show(next: Value, lifeMs: number) {
    clearTimeout(end.current);
    setValue(() => next);
    end.current = setTimeout(setValue, lifeMs, null);
  }
  return { value, show, clear };
}
