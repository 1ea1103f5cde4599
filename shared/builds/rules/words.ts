/** "14", "13.9". */
export function oneDecimal(number: number): string {
  return String(Math.round(number * 10) / 10);
}

export function pickLoopWords(className: string): string {
  return `Pick a loop first: the guides disagree on the ${className}'s, so the rules suggest no macro until you choose one.`;
}
