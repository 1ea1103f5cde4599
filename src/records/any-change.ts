const listeners = new Set<() => void>();

/** Hears each change of whatever pages keep, in which record or choice it may be. Answers how to stop. */
export function onAnyChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Told once the change can be read. */
export function tellChange(): void {
  for (const listener of listeners) listener();
}
