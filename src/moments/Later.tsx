import { type ReactNode, useDeferredValue, useLayoutEffect, useRef } from "react";

/**
 * Draws its content a moment after the page: for what stands further down and would hold up what is
 * read first.
 */
export function Later({ children }: { readonly children: ReactNode }) {
  return useDeferredValue(true, false) && children;
}

/**
 * Is there with the page, and follows each later change a moment after it: for what a press elsewhere
 * brings along. Fields stand outside, since what is typed would show late too. What is drawn anew several
 * times a second stands outside as well: each new state would put it off again.
 */
export function Following({ isPressed = false, children }: FollowingProps) {
  const later = useDeferredValue(children);
  /** What a press in it showed, and what would show in its place until the rest has followed. */
  const pressed = useRef({ shown: children, before: later });
  useLayoutEffect(() => {
    if (isPressed) pressed.current = { shown: children, before: later };
  });
  if (isPressed) return children;
  // Or a second press, elsewhere, would take the first one back for a moment.
  return later === pressed.current.before ? pressed.current.shown : later;
}

interface FollowingProps {
  /** The last change was made in it: that one shows at once. */
  readonly isPressed?: boolean;
  readonly children: ReactNode;
}
