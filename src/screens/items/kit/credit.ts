import { createContext, useContext, useLayoutEffect } from "react";

/** How a section tells the tab what to write at its foot. */
export const SetCredit = createContext<(credit: string | null) => void>(() => {});

/** Writes where the facts come from at the tab's foot, as long as the section is shown. `sourceNote` makes the text. */
export function useDatabaseCredit(credit: string | undefined): void {
  const setCredit = useContext(SetCredit);
  useLayoutEffect(() => {
    // What stands in a section with others leaves the line to that.
    if (credit === undefined) return;
    setCredit(credit);
    return () => setCredit(null);
  }, [setCredit, credit]);
}
