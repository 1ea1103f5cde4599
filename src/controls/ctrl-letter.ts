/**
 * The letter that is pressed together with Ctrl alone, as a capital. The system tells it for every keyboard,
 * so a shortcut lies where it does in all other programs. `key` has the letter in the keyboard's own script,
 * and `code` the key's place, where German and French keyboards have another letter.
 */
export function ctrlLetter(event: KeyboardEvent): string | null {
  const { ctrlKey, shiftKey, altKey, metaKey, keyCode } = event;
  const letter = String.fromCharCode(keyCode);
  const isAlone = ctrlKey && !shiftKey && !altKey && !metaKey;
  return isAlone && /[A-Z]/.test(letter) ? letter : null;
}
