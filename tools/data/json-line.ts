const TOKEN = /"(?:[^"\\]|\\.)*"|[{}[\],:]|[^\s{}[\],:"]+/g;

/** Where in a text a letter stands: "9:24" is the 24th of the ninth line. A whole table may stand in one line. */
export function placeAt(text: string, index: number): string {
  const lines = text.slice(0, index).split("\n");
  return `${lines.length}:${(lines.at(-1) ?? "").length + 1}`;
}

/** Where the value of a JSON text stands that a way through rows and fields leads to. */
export function placeIn(text: string, way: readonly string[]): string {
  /** Where the tokens are: a row's number, a field's name, or null before one. */
  const at: (string | number | null)[] = [];
  for (const { 0: token, index } of text.matchAll(TOKEN)) {
    const last = at.length - 1;
    if (token === "}" || token === "]") at.pop();
    else if (token === ",") at[last] = typeof at[last] === "number" ? Number(at[last]) + 1 : null;
    else if (token !== ":") {
      const isName = at[last] === null;
      if (isName) at[last] = JSON.parse(token);
      else if (at.length === way.length && way.every((step, i) => step === String(at[i]))) {
        return placeAt(text, index);
      }
      if (token === "{") at.push(null);
      if (token === "[") at.push(0);
    }
  }
  return "1:1";
}
