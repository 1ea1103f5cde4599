import { useContext } from "react";
import { type NavigateOptions, type To, useLocation, useNavigate } from "react-router";
import { PageRouterContext } from "./PageRouter";

/**
 * The way for a page to change its address by itself, as when a link has done its work. Where the
 * player is already on the way to another page, it does nothing: they would be called back.
 */
export function useOwnAddress(): (to: To, options?: NavigateOptions) => void {
  const { pathname } = useLocation();
  const navigate = useNavigate();
  const pathAhead = usePathAhead();
  return (to, options) => {
    if (pathAhead() === pathname) void navigate(to, options);
  };
}

/** Asks for the path that the player is on, or on the way to; also once the page has gone. */
export function usePathAhead(): () => string {
  const { pathname } = useLocation();
  // The next page may take its time. Until it is drawn, only the router knows of it.
  const router = useContext(PageRouterContext);
  return () => {
    const { navigation, location } = router?.state ?? {};
    return (navigation?.location ?? location)?.pathname ?? pathname;
  };
}
