/**
 * The handler of a click that a double click does once. Where the press moves or removes its own
 * row, the second one would fall on what took the place.
 */
export function firstPress<Click extends { readonly detail: number }>(
  deed: (click: Click) => void,
): (click: Click) => void {
  return click => {
    if (click.detail < 2) deed(click);
  };
}
