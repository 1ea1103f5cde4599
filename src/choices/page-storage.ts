import { listOf } from "../../shared/untrusted";

/**
 * What pages keep beyond the program's end. Storage can be full or blocked: then it lasts as long as its
 * page. What was stored may come from an older or a newer version: whoever reads it looks at each part.
 *
 * A text that is no JSON is itself; nothing is null.
 */
export function readValue(key: string): unknown {
  let text: string | null = null;
  try {
    text = localStorage.getItem(key);
    return JSON.parse(text ?? "null");
  } catch {
    return text;
  }
}

/**
 * A text is stored as it is, so free text, which may read like a number, belongs into a record. Null takes
 * the key out of the storage.
 */
export function storeValue(key: string, value: unknown): void {
  try {
    if (value === null) localStorage.removeItem(key);
    else localStorage.setItem(key, typeof value === "string" ? value : JSON.stringify(value));
  } catch {}
}

/** As many builds as a player keeps, and more than anybody writes at a time. */
const MOST_OF_A_KIND = 40;

/** For one of many of a kind, as drafts are. The oldest make room: what some were about is long gone. */
export function storeOneOf(kind: string, name: string, value: unknown): void {
  const stored = listOf(readValue(kind)).map(String);
  // The one that is being written stands last already.
  if (value === null ? stored.includes(name) : stored.at(-1) !== name) {
    const names = stored.filter(other => other !== name);
    if (value !== null) names.push(name);
    for (const old of names.splice(0, names.length - MOST_OF_A_KIND)) {
      storeValue(`${kind}.${old}`, null);
    }
    storeValue(kind, names);
  }
  storeValue(`${kind}.${name}`, value);
}
