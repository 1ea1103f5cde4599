import { useCallback, useEffect, useState } from "react";
import type { PatchArticle } from "../../../../shared/patches/types";

/** How far the text of the shown post has come. */
export type Reading = "read" | "opening" | "unasked" | "failed";

interface PostReading {
  readonly reading: Reading;
  /** Has texts that didn't come asked for once more. */
  readonly retry: () => void;
}

/** Has the text of a post read once the player picks it, also when there is an older one. */
export function usePostReading(
  shown: PatchArticle | null,
  picked: string | null,
  outdated: readonly string[],
  readBody: (id: string) => Promise<void>,
): PostReading {
  /** Of each text that was asked for, whether it is still awaited. */
  const [asked, setAsked] = useState<ReadonlyMap<string, boolean>>(new Map());
  const text = shown ? `${shown.id} ${shown.updatedAt}` : "";
  const isAwaited = asked.get(text);
  const isThere = shown !== null && shown.blocks !== null && !outdated.includes(shown.id);
  if (isThere && isAwaited === false) {
    // It came. It may go again, with its board's switch, and has not failed then.
    setAsked(before => new Map([...before].filter(([one]) => one !== text)));
  }
  const isWanted = shown?.id === picked && !isThere && isAwaited === undefined;
  const wanted = isWanted ? picked : null;

  useEffect(() => {
    if (!wanted) return;
    const note = (isAwaited: boolean) => setAsked(before => new Map(before).set(text, isAwaited));
    note(true);
    void readBody(wanted).then(() => note(false));
  }, [wanted, text, readBody]);

  const retry = useCallback(
    () => setAsked(before => new Map([...before].filter(([, isAwaited]) => isAwaited))),
    [],
  );
  return { reading: readingOf(shown, wanted ? true : isAwaited), retry };
}

function readingOf(shown: PatchArticle | null, isAwaited: boolean | undefined): Reading {
  if (!shown || shown.kind === "chronicle") return "read";
  if (shown.blocks) return shown.blocks.length > 0 ? "read" : "failed";
  if (isAwaited) return "opening";
  return isAwaited === undefined ? "unasked" : "failed";
}
