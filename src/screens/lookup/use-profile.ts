import { useState } from "react";
import {
  type Answer,
  type Character,
  type LookupFailure,
  REFUSED,
  type SearchRow,
} from "../../../shared/lookup/types";
import { bridge } from "../../bridge";
import { useAnswer } from "../../lookup/use-answer";
import { refKey, sameRef } from "./search-rows";

export interface Profile {
  readonly picked: SearchRow | null;
  readonly pick: (row: SearchRow) => void;
  /** Null without a character, and while it is read. */
  readonly answer: Answer<Character> | null;
  readonly isRefreshing: boolean;
  /** Why the last Refresh brought nothing. */
  readonly refreshFailure: LookupFailure | null;
  readonly refresh: () => void;
  /** Asks once more for a character that could not be had. */
  readonly retry: () => void;
}

/** The last Refresh of a character. */
interface Refreshed {
  readonly question: string;
  /** Null while it is awaited. */
  readonly answer: Answer<Character> | null;
  /** What stands until there is a newer one. */
  readonly found: Answer<Character> | null;
}

/** The picked character as the official site knows it. */
export function useProfile(start: SearchRow | null): Profile {
  const [picked, setPicked] = useState(start);
  const [tries, setTries] = useState(0);
  const question = picked && `${refKey(picked)} ${tries}`;
  const read = useAnswer(question, () => bridge.getCharacter(picked as SearchRow));
  const [refreshed, setRefreshed] = useState<Refreshed | null>(null);
  const last = refreshed?.question === question ? refreshed : null;
  const answer = last?.found ?? read.answer;
  const isRefreshing = last !== null && last.answer === null;

  const retry = () => setTries(tries + 1);
  function pick(row: SearchRow) {
    setPicked(row);
    if (!sameRef(picked, row)) setRefreshed(null);
    // The message told the player to try again.
    else if (answer?.ok === false) retry();
  }

  async function refresh() {
    if (!picked || !question || isRefreshing) return;
    setRefreshed({ question, answer: null, found: answer });
    const news = await bridge.getCharacter(picked, true).catch(() => REFUSED);
    // Somebody else may have been picked meanwhile.
    setRefreshed(now =>
      now?.question === question
        ? { ...now, answer: news, found: news.ok ? news : now.found }
        : now,
    );
  }

  return {
    picked,
    pick,
    answer: read.isBusy ? null : answer,
    isRefreshing,
    refreshFailure: last?.answer?.ok === false ? last.answer.reason : null,
    refresh,
    retry,
  };
}
