import { useCallback, useContext, useSyncExternalStore } from "react";
import { PageRouterContext } from "../address/PageRouter";
import { usePathAhead } from "../address/use-own-address";

/**
 * The path that the player has chosen last. What was pressed for it shows at once by this one, whereas
 * `useLocation` follows when the page there is drawn.
 */
export function usePressedPath(): string {
  const router = useContext(PageRouterContext);
  const listen = useCallback(
    (onChange: () => void) => router?.subscribe(onChange) ?? (() => {}),
    [router],
  );
  return useSyncExternalStore(listen, usePathAhead());
}
