const NUMBERS = 'input:is([type="number"], [inputmode="numeric"])';

/**
 * The ref of a part whose number fields select their text when they are entered: "20" typed into a field
 * that says 1 means 20, not 120. The shell has it for every tab.
 */
export function selectNumbers(part: HTMLElement | null): (() => void) | undefined {
  if (!part) return;
  let kept: EventTarget | null = null;
  const listeners = new AbortController();
  const { signal } = listeners;
  // Who only looks into the game comes back to a number half written.
  const onLeave = ({ target }: Event) => {
    kept = document.activeElement === target ? target : null;
  };
  const onEnter = ({ target }: Event) => {
    const isOther = target !== kept;
    kept = null;
    if (isOther && target instanceof HTMLInputElement && target.matches(NUMBERS)) target.select();
  };
  part.addEventListener("focusout", onLeave, { signal });
  part.addEventListener("focusin", onEnter, { signal });
  return () => listeners.abort();
}
