/** The name in what was typed. Out of the game's chat it comes in brackets. */
export function nameIn(typed: string): string {
  return typed.replace(/[[\]]/g, "").trim();
}
