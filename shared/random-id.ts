// Pages and the main process both have it, though the language's own library doesn't.
declare const crypto: { getRandomValues(bytes: Uint8Array): Uint8Array };

/** The prefix and eight random hexadecimal digits. */
export function randomId(prefix: string): string {
  const bytes = crypto.getRandomValues(new Uint8Array(4));
  return prefix + Array.from(bytes, byte => byte.toString(16).padStart(2, "0")).join("");
}
