const TOKEN = /"(?:[^"\\]|\\.)*"|[{}[\],:]|[^\s{}[\],:"]+/g;

/** The line of a JSON text in which the value stands that a way through rows and fields leads to. */
export function lineIn(text: string, way: readonly string[]): number {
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
        return text.slice(0, index).split("\n").length;
      }
      if (token === "{") at.push(null);
      if (token === "[") at.push(0);
    }
  }
  return 1;
}
