/** Where `--open=/timers` lets a development run begin, as a window's route; "" leaves it to the page. */
export function startRoute(words: readonly string[]): string {
  const route = switchValue(words, "open");
  return route ? `#${route}` : "";
}

/** The value of `--name=value` among a command line's words; "" for a bare `--name`, null without it. */
export function switchValue(words: readonly string[], name: string): string | null {
  const word = words.findLast(it => it === `--${name}` || it.startsWith(`--${name}=`));
  return word === undefined ? null : word.slice(name.length + 3);
}
