/** Words compare by it: "Idun's Lake" and "idun’s lake" are both "iduns lake". */
export function foldText(text: string): string {
  return text
    .toLowerCase()
    .normalize("NFKD")
    .replace(/[\u0300-\u036f'’]/g, "");
}

/** The folded words of a text; only Latin letters and digits make words. */
export function textWords(text: string): string[] {
  return foldText(text).match(/[a-z0-9]+/g) ?? [];
}
