import { useEffect } from "react";
import { useLocation } from "react-router";
import { controlOf } from "../controls/stray-press";
import { usePathAhead } from "../use-own-address";

/**
 * Shows which press leads to another page, until that page is drawn: on an old laptop it takes its time,
 * and an unanswered press is pressed again.
 */
export function usePressedWay(): void {
  const { pathname } = useLocation();
  const pathAhead = usePathAhead();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the way to ask changes with each drawing only.
  useEffect(() => {
    let pressed: Element | undefined;
    const onClick = ({ target }: MouseEvent) => {
      if (pathAhead() === pathname) return;
      pressed = controlOf(target as Element);
      pressed.setAttribute("data-leading", "true");
    };
    // The page's own code has heard the press by then.
    window.addEventListener("click", onClick);
    return () => {
      window.removeEventListener("click", onClick);
      pressed?.removeAttribute("data-leading");
    };
  }, [pathname]);
}
