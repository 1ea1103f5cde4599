import { useEffect, useEffectEvent, useState } from "react";
import { useSearchParams } from "react-router";
import { timerCardId } from "./card-kit";

/** Follows `/timers?card=<id>` to that timer's card, once `showAll` has made room for it. */
export function useLinkedCard(showAll: () => void): void {
  const [query, setQuery] = useSearchParams();
  const [linked, setLinked] = useState<string | null>(null);
  const id = query.get("card");

  const follow = useEffectEvent((card: string) => {
    showAll();
    setLinked(card);
    setQuery({}, { replace: true });
  });
  useEffect(() => {
    if (id !== null) follow(id);
  }, [id]);

  useEffect(() => {
    if (linked === null) return;
    scrollToCard(linked);
    setLinked(null);
  }, [linked]);
}

/** Does nothing for a timer without a card, such as a hidden one. */
export function scrollToCard(id: string): void {
  document.getElementById(timerCardId(id))?.scrollIntoView({ block: "center" });
}
