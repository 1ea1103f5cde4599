/** What number fields keep of the typed text. */
export function digitsOf(text: string): string {
  return text.replace(/\D/g, "");
}
