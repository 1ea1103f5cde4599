/**
 * A function that finds a thing by a name and throws where there is none, or where two share it:
 * used while a table's row is read, the failure names that row.
 */
export function lookUp<Thing>(
  what: string,
  things: readonly Thing[],
  nameOf: (thing: Thing) => string,
): (name: string) => Thing {
  const byName = new Map<string, Thing | null>();
  for (const thing of things) {
    const name = nameOf(thing);
    byName.set(name, byName.has(name) ? null : thing);
  }
  return name => {
    const found = byName.get(name);
    if (found) return found;
    throw new Error(found === null ? `Two share the ${what} "${name}"` : `No ${what} "${name}"`);
  };
}
