import { useCallback, useState } from "react";
import { readStored, store } from "./page-storage";

/** A choice that only changes how a page shows things; it outlives the program. */
export function useStoredChoice<Choice extends string | number>(
  key: string,
  read: (stored: string | null) => Choice,
): [choice: Choice, choose: (next: Choice) => void] {
  const [choice, setChoice] = useState(() => read(readStored(key)));
  const choose = useCallback(
    (next: Choice) => {
      setChoice(next);
      store(key, String(next));
    },
    [key],
  );
  return [choice, choose];
}
