import { useEffect, useEffectEvent } from "react";
import { keptChoices } from "../../../choices/use-kept-choice";

const lastOf = keptChoices("");

/** Calls when the subject is another than the last time, but not for one that the player comes back to. */
export function useNews(name: string, subject: string, onNews: () => void): void {
  const tell = useEffectEvent(onNews);
  useEffect(() => {
    const last = lastOf(name);
    if (last.now() === subject) return;
    last.choose(subject);
    tell();
  }, [name, subject]);
}
