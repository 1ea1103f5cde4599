/** "14", "13.9". */
export function oneDecimal(number: number): string {
  return String(Math.round(number * 10) / 10);
}

/** For a class whose loop isn't settled. */
export function pickLoopWords(className: string): string {
  return `The guides disagree on the ${className}'s loop, so the rules suggest no macro.`;
}
