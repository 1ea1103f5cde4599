let isHanded = false;

/** Gives the focus to a control that the player hasn't led it to: its card stays away. */
export function handFocus(control: HTMLElement, options?: FocusOptions): void {
  isHanded = true;
  control.focus(options);
  isHanded = false;
}

/** True while a control hears that it got the focus in this way. */
export const isFocusHanded = () => isHanded;
