/** News that only a few parts of the page draw: whoever tells it isn't drawn again. */
export interface Signal<News> {
  readonly tell: (news: News) => void;
  /** Answers what ends it. */
  readonly listen: (listener: (news: News) => void) => () => void;
}

export function signal<News>(): Signal<News> {
  const listeners = new Set<(news: News) => void>();
  return {
    tell(news) {
      for (const listener of listeners) listener(news);
    },
    listen(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
