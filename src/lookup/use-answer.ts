import { useEffect, useEffectEvent, useState } from "react";
import { type Answer, REFUSED } from "../../shared/lookup/types";

export interface Answered<Data> {
  /** The last answer; null before the first one, and without a question. */
  readonly answer: Answer<Data> | null;
  /** The question has changed since. */
  readonly isBusy: boolean;
}

/** What the site could not be asked is asked again so often, while somebody sees the page. */
const AGAIN_MS = 30_000;

/**
 * Asks the official site whenever the question reads otherwise, and again after a failure. The pause, in
 * milliseconds, is how long a question has to stand first: of those that follow quickly only the last is asked.
 */
export function useAnswer<Data>(
  question: string | null,
  ask: () => Promise<Answer<Data>>,
  pause: () => number = () => 0,
): Answered<Data> {
  const [last, setLast] = useState<{ question: string; answer: Answer<Data> } | null>(null);
  if (question === null && last) setLast(null);

  const send = useEffectEvent(ask);
  const pauseNow = useEffectEvent(pause);
  useEffect(() => {
    if (question === null) return;
    let isWanted = true;
    const start = setTimeout(async () => {
      const answer = await send().catch(() => REFUSED);
      if (isWanted) setLast({ question, answer });
    }, pauseNow());
    return () => {
      isWanted = false;
      clearTimeout(start);
    };
  }, [question]);

  const isAnswered = last?.question === question;
  const isFailed = isAnswered && last?.answer.ok === false && last.answer.reason !== "not-found";
  useEffect(() => {
    if (question === null || !isFailed) return;
    let isWanted = true;
    const again = setInterval(async () => {
      if (document.hidden) return;
      const answer = await send().catch(() => REFUSED);
      if (isWanted) setLast({ question, answer });
    }, AGAIN_MS);
    return () => {
      isWanted = false;
      clearInterval(again);
    };
  }, [question, isFailed]);

  return {
    answer: last?.answer ?? null,
    isBusy: question !== null && !isAnswered,
  };
}
