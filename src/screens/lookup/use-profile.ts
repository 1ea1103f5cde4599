import { useState } from "react";
import { type Answer, type Character, REFUSED, type SearchRow } from "../../../shared/lookup/types";
import { bridge } from "../../bridge";
import { useAnswer } from "../../lookup/use-answer";
import { refKey, sameRef } from "./search-rows";

export interface Profile {
  readonly picked: SearchRow | null;
  readonly pick: (row: SearchRow) => void;
  /** Null without a character, and while it is read. */
  readonly answer: Answer<Character> | null;
  readonly isRefreshing: boolean;
  readonly refresh: () => void;
}

/** The picked character as the official site knows it. */
export function useProfile(start: SearchRow | null): Profile {
  const [picked, setPicked] = useState(start);
  const [tries, setTries] = useState(0);
  const question = picked && `${refKey(picked)} ${tries}`;
  const read = useAnswer(question, () => bridge.getCharacter(picked as SearchRow));
  const [refreshed, setRefreshed] = useState<{ question: string; answer: Answer<Character> }>();
  const [isRefreshing, setRefreshing] = useState(false);
  const answer = refreshed?.question === question ? refreshed.answer : read.answer;

  function pick(row: SearchRow) {
    setPicked(row);
    if (!sameRef(picked, row)) setRefreshed(undefined);
    // The message told the player to try again.
    else if (answer?.ok === false) setTries(tries + 1);
  }

  async function refresh() {
    if (!picked || !question || isRefreshing) return;
    setRefreshing(true);
    const answer = await bridge.getCharacter(picked, true).catch(() => REFUSED);
    setRefreshing(false);
    if (answer.ok) setRefreshed({ question, answer });
  }

  return { picked, pick, answer: read.isBusy ? null : answer, isRefreshing, refresh };
}
