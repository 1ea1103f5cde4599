import "./builds.css";
import {
  lazy,
  type RefCallback,
  Suspense,
  useCallback,
  useEffect,
  useEffectEvent,
  useState,
} from "react";
import { Navigate, useLocation, useNavigationType } from "react-router";
import { classColourVar, PLAYABLE_CLASSES } from "../../../shared/catalog/classes";
import { IS_SAMPLE_DATA, SAMPLE_DATA_WORDS } from "../../../shared/catalog/origin";
import { useOwnAddress } from "../../address/use-own-address";
import { BUILDS_ROUTE, parseBuildsPath } from "../../builds/routes";
import { storedChoice } from "../../choices/use-kept-choice";
import { WaitPlate } from "../../controls/StatusPlate";
import { forgetScroll, useKeptScroll } from "../../controls/use-kept-scroll";
import { ClassGrid } from "./grid/ClassGrid";

// The grid needs neither boards nor skill tables: they come with the pages below it.
const loadClassPages = () => import("./ClassPages");
const ClassPages = lazy(async () => ({ default: (await loadClassPages()).ClassPages }));

const placeOf = (path: string) => parseBuildsPath(path.split("/").slice(2).join("/"));

const CREDIT = "The official class list and character pages · NC’s class art";

/** The classes, a class's page, a build or the editor: the address says which. */
export function BuildsScreen() {
  const path = useKeptPath();
  const place = placeOf(path);
  const { pathname } = useLocation();
  const isPushed = useNavigationType() === "PUSH" && pathname === path;
  const pane = usePaneOf(path, isPushed && place.buildId !== "");
  const owner = PLAYABLE_CLASSES.find(({ key }) => key === place.key);
  if (place.key && !owner) return <Navigate to={BUILDS_ROUTE} replace />;
  return (
    <div className="bl">
      <header className="bl-head">
        <h1>Builds & Daevanion</h1>
        {!owner && <p>Pick a class</p>}
      </header>
      <div
        ref={pane}
        className="bl-body"
        tabIndex={-1}
        style={owner && { "--class": `var(${classColourVar(owner.name)})` }}
      >
        {owner ? (
          <Suspense fallback={<WaitPlate line={`Reading the ${owner.name}'s page`} />}>
            <ClassPages place={place} />
          </Suspense>
        ) : (
          <ClassGrid onNear={() => void loadClassPages().catch(() => {})} />
        )}
      </div>
      <footer className="bl-foot">{IS_SAMPLE_DATA ? SAMPLE_DATA_WORDS : CREDIT}</footer>
    </div>
  );
}

const PATH = storedChoice("corvanta.builds.path", stored => {
  const path = typeof stored === "string" ? stored : "";
  return PLAYABLE_CLASSES.some(({ key }) => key === placeOf(path).key) ? path : BUILDS_ROUTE;
});

/**
 * The page's path. Whoever comes back to the tab finds the class, build or editor that they left, also after
 * the program's end.
 */
function useKeptPath(): string {
  const { pathname, key } = useLocation();
  const readdress = useOwnAddress();
  const [opening] = useState(() => ({ key, left: PATH.now() }));
  // Later on, the way to all classes is meant.
  const path = pathname === BUILDS_ROUTE && key === opening.key ? opening.left : pathname;
  const namePath = useEffectEvent(() => readdress(path, { replace: true }));
  useEffect(() => {
    PATH.choose(path);
    if (path !== pathname) namePath();
  }, [path, pathname]);
  return path;
}

/** Each place is found as it was left, but a build opened anew begins at its top. The keyboard goes on there. */
function usePaneOf(path: string, isOpened: boolean): RefCallback<HTMLElement> {
  const keptScroll = useKeptScroll(path);
  return useCallback(
    pane => {
      // What led here is gone, and the focus with it: it lies on what is around the pane.
      if (document.activeElement?.contains(pane)) pane?.focus({ preventScroll: true });
      if (isOpened) forgetScroll(path);
      return keptScroll(pane);
    },
    [keptScroll, path, isOpened],
  );
}
