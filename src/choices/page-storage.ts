/**
 * Choices that only change how a page shows things. Storage can be full or blocked:
 * then a choice lasts as long as its page.
 */
export function readStored(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

export function store(key: string, text: string): void {
  try {
    localStorage.setItem(key, text);
  } catch {}
}
