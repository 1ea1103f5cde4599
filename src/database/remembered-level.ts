/** The enhancement at which the player last looked at an item, by its id; for as long as the page lives. */
const levels = new Map<number, number>();

export const rememberedLevel = (id: number) => levels.get(id) ?? 0;

/** The item's next card, wherever it opens, shows this level. */
export function rememberLevel(id: number, level: number): void {
  levels.set(id, level);
}
