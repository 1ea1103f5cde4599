const NUMBER = new Intl.NumberFormat("en-US");

/** "1,234.5", with three decimals at most. */
export function numberText(number: number): string {
  return NUMBER.format(number);
}

/** "1 node", "1,234 nodes". */
export function counted(count: number, word: string): string {
  return `${numberText(count)} ${word}${count === 1 ? "" : "s"}`;
}

/** "07" */
export function twoDigits(number: number): string {
  return String(number).padStart(2, "0");
}
