import { useEffect, useRef, useState } from "react";
import { PRODUCT_NAME } from "../../../../../shared/constants";
import { usePassing } from "../../../../moments/use-passing";
import { UPDATES } from "../../../../records/updates";
import { usePushed } from "../../../../records/use-pushed";

export type NoticeTone = "ok" | "warn" | "info";

export interface Notice {
  readonly key: string;
  readonly words: string;
  readonly tone: NoticeTone;
  /** When it was raised, on a clock that nobody sets. */
  readonly at: number;
  /** An update waits for a restart. */
  readonly isUpdate?: boolean;
}

export type Notices = ReturnType<typeof useNotices>;

export type Say = (words: string, tone?: NoticeTone, lifeMs?: number) => void;

const NOTICE_MS = 1500;

/** What the plate tells: the last passing notice, or else that an update is ready. */
export function useNotices() {
  const { value: passing, show, clear: clearPassing } = usePassing<Notice>();
  const count = useRef(0);
  const [update, dismissUpdate] = useUpdateNotice();

  const say: Say = (words, tone = "ok", lifeMs = NOTICE_MS) =>
    show({ key: `n${++count.current}`, words, tone, at: performance.now() }, lifeMs);

  const isUpdateNewer = update !== null && update.at >= (passing?.at ?? 0);
  return {
    notice: isUpdateNewer ? update : passing,
    dismiss: isUpdateNewer ? dismissUpdate : clearPassing,
    /** It stays until the player dismisses it, also behind a passing notice. */
    isUpdateReady: update !== null,
    say,
    clearPassing,
  };
}

function useUpdateNotice(): [notice: Notice | null, dismiss: () => void] {
  const { value: update } = usePushed(UPDATES);
  const [readySince, setReadySince] = useState<number | null>(null);
  const [dismissed, setDismissed] = useState<string | null>(null);
  const isReady = update?.phase === "ready";
  useEffect(() => setReadySince(isReady ? performance.now() : null), [isReady]);

  const version = update?.version ?? "";
  const dismiss = () => setDismissed(version);
  if (!isReady || readySince === null || version === dismissed) return [null, dismiss];
  const notice: Notice = {
    key: `update:${version}`,
    words: version ? `${PRODUCT_NAME} ${version} is ready` : "An update is ready",
    tone: "info",
    at: readySince,
    isUpdate: true,
  };
  return [notice, dismiss];
}
