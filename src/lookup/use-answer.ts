import { useEffect, useEffectEvent, useState } from "react";
import { type Answer, REFUSED } from "../../shared/lookup/types";
import { askAgain } from "../moments/ask-again";

export interface Answered<Data> {
  /** The last answer; null before the first one, and without a question. */
  readonly answer: Answer<Data> | null;
  /** The question has changed since. */
  readonly isBusy: boolean;
}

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
    let failures = 0;
    const look = async () => {
      const answer = await send().catch(() => REFUSED);
      if (!isWanted) return;
      setLast({ question, answer });
      if (answer.ok || answer.reason === "not-found") return;
      failures++;
      callOff = askAgain(look, failures);
    };
    const first = setTimeout(look, pauseNow());
    let callOff = () => clearTimeout(first);
    return () => {
      isWanted = false;
      callOff();
    };
  }, [question]);

  return {
    answer: last?.answer ?? null,
    isBusy: question !== null && last?.question !== question,
  };
}
