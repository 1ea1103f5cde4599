import { useCallback, useEffect, useEffectEvent, useState } from "react";
import {
  EMPTY_PATCH_NOTES,
  type PatchArticle,
  type PatchAsk,
  type PatchNotesView,
  type PatchSources,
} from "../../../../shared/patches/types";
import { bridge } from "../../../bridge";
import { askAgain } from "../../../moments/ask-again";
import { keepSame } from "../../../records/keep-same";
import { onSight } from "../../../records/on-sight";

/** What the main process reads on the player's wish. */
export type Busy = "read" | "older" | "sources";

export interface PatchNotes {
  /** Null until the first answer. */
  readonly view: PatchNotesView | null;
  readonly busy: Busy | null;
  /** The switches that were just pressed, while what they ask for is read. */
  readonly switched: Partial<PatchSources>;
  /** Does nothing while busy. */
  readonly ask: (ask: PatchAsk | boolean, busy: Busy) => void;
  /** Reads a post's text; nothing has to wait for it. */
  readonly readBody: (id: string) => Promise<void>;
}

/** The game's notes as the main process has them. Opening the tab, or the window on it, looks for new ones. */
export function usePatchNotes(): PatchNotes {
  const [view, setView] = useState<PatchNotesView | null>(null);
  const [busy, setBusy] = useState<Busy | null>("read");
  const [switched, setSwitched] = useState<Partial<PatchSources>>({});
  /** How many reads in a row have failed. */
  const [failures, setFailures] = useState(0);

  const take = useCallback((answer: PatchNotesView) => {
    setView(before => ({
      ...answer,
      articles: keptRecords(before?.articles ?? [], answer.articles),
    }));
  }, []);
  /** What there is shows at once, and whatever a read brings while it goes on. */
  const takeKept = useCallback(async () => {
    const kept = await bridge.getPatchNotes({ kept: true }).catch(() => EMPTY_PATCH_NOTES);
    if (kept.articles.length > 0) take(kept);
  }, [take]);
  const look = useCallback(
    async (ask: PatchAsk | boolean) => {
      let isRead = false;
      try {
        const answer = await bridge.getPatchNotes(ask);
        isRead = answer.error === null && answer.failed.length === 0;
        take(answer);
      } catch {
        setView(before => before ?? { ...EMPTY_PATCH_NOTES, error: "unavailable" });
      }
      setFailures(before => (isRead ? 0 : before + 1));
      setBusy(null);
      setSwitched({});
    },
    [take],
  );
  useEffect(() => {
    void takeKept();
    void look(false);
    return bridge.onPatchNotes(() => void takeKept());
  }, [look, takeKept]);

  function ask(ask: PatchAsk | boolean, next: Busy): void {
    if (busy) return;
    setBusy(next);
    if (typeof ask === "object" && ask.sources) setSwitched(ask.sources);
    void look(ask);
  }
  const lookAgain = useEffectEvent(() => ask(false, "read"));
  useEffect(() => onSight(() => lookAgain()), []);
  useEffect(() => {
    if (failures > 0) return askAgain(() => lookAgain(), failures);
  }, [failures]);
  const readBody = useCallback(
    // Without an answer the post stays without a text, and the reader says so.
    (id: string) => bridge.getPatchNotes({ body: id }).then(take, () => {}),
    [take],
  );
  return { view, busy, switched, ask, readBody };
}

/**
 * An answer's posts, as the same records as before where nothing of them changed: what was drawn and
 * worked out for those stays good.
 */
function keptRecords(
  before: readonly PatchArticle[],
  answered: readonly PatchArticle[],
): readonly PatchArticle[] {
  const known = new Map(before.map(post => [post.id, post]));
  return answered.map(post => keepSame(known.get(post.id), post));
}
