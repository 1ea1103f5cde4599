import { isYoung } from "../../shared/is-young";
import type { Answer, FullItem, LookupFailure } from "../../shared/lookup/types";
import { bridge } from "../bridge";
import { useAnswer } from "../lookup/use-answer";

/** How long a hover card waits before it asks: a pointer that sweeps over a list asks nothing. */
export const CARD_DELAY_MS = 350;
const CARD_CACHE_TTL_MS = 10 * 60_000;
const CARD_CACHE_MAX = 400;

/** What a card says when the official one can't be had. */
export const CARD_FAILURE_NOTES: Readonly<Record<LookupFailure, string>> = {
  "not-found": "The official site has no card for this id now: what the list knows of it.",
  offline: "Offline: what the list knows of it.",
  failed: "The official site is not serving item cards right now: what the list knows of it.",
};

type CardAnswer = Extract<Answer<FullItem>, { ok: true }>;

/** Those stored first stand first, however often they were read since. */
const cards = new Map<string, CardAnswer>();

export function cachedCard(key: string): CardAnswer | null {
  const card = cards.get(key);
  if (card && isYoung(card.at, Date.now(), CARD_CACHE_TTL_MS)) return card;
  cards.delete(key);
  return null;
}

/** Keeps good answers only: after a failure, the next card asks again. */
export function keepCard(key: string, answer: Answer<FullItem>): void {
  if (!answer.ok) return;
  cards.delete(key);
  cards.set(key, answer);
  for (const oldest of cards.keys()) {
    if (cards.size <= CARD_CACHE_MAX) break;
    cards.delete(oldest);
  }
}

/** The official card of an item at an enhancement level; null until there is an answer. */
export function useOfficialCard(id: number, enchant: number, delay = 0): Answer<FullItem> | null {
  const key = `${id}:${enchant}`;
  const kept = cachedCard(key);
  const { answer, isBusy } = useAnswer(
    kept ? null : key,
    async () => {
      const answer = await bridge.getItemById(id, enchant);
      keepCard(key, answer);
      return answer;
    },
    () => delay,
  );
  return kept ?? (isBusy ? null : answer);
}
