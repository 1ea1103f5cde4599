/**
 * The handler of a click that a double click does once: the second press would take the first back,
 * or fall on what the same button has become. Where another control slides under the pointer,
 * `ignoreStrayPresses` sees to it.
 */
export function firstPress<Click extends { readonly detail: number }>(
  deed: (click: Click) => void,
): (click: Click) => void {
  return click => {
    if (click.detail < 2) deed(click);
  };
}
