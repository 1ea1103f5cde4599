/** By a card's id how tall it was laid out last; for as long as the page lives. */
const heights = new Map<string, number>();

const observer = new ResizeObserver(entries => {
  for (const { target, contentRect } of entries) {
    if (contentRect.height > 0) heights.set(target.id, contentRect.height);
  }
});

/**
 * Out of sight a card is only as tall as it says itself. It says what it was when the tab was left, so
 * that whoever comes back finds the same cards at the same place. Answers what ends it.
 */
export function keepHeight(card: HTMLElement): () => void {
  const height = heights.get(card.id);
  if (height) card.style.containIntrinsicHeight = `auto ${height}px`;
  observer.observe(card);
  return () => observer.unobserve(card);
}
