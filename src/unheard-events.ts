/**
 * React listens for every event there is, and no component asks for these. Whoever hears an animation's
 * turns keeps the page's main thread at sixty frames a second, for as long as one runs.
 */
const UNHEARD = /^(animation|transition)/;

/** Keeps React from listening for them on what it draws into. */
export function leaveUnheard(target: HTMLElement): void {
  const listen: HTMLElement["addEventListener"] = target.addEventListener.bind(target);
  target.addEventListener = (type: string, ...rest: [EventListener]) => {
    if (!UNHEARD.test(type)) listen(type, ...rest);
  };
}
