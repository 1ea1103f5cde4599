import "./builds.css";
import { lazy, type RefCallback, Suspense, useCallback } from "react";
import { Navigate, useLocation } from "react-router";
import { classColourVar, PLAYABLE_CLASSES } from "../../../shared/catalog/classes";
import { IS_SAMPLE_DATA, SAMPLE_DATA_WORDS } from "../../../shared/catalog/origin";
import { BUILDS_ROUTE, parseBuildsPath } from "../../builds/routes";
import { WaitPlate } from "../../controls/StatusPlate";
import { useKeptScroll } from "../../controls/use-kept-scroll";
import { ClassGrid } from "./grid/ClassGrid";

// The grid needs neither boards nor skill tables: they come with the pages below it.
const loadClassPages = () => import("./ClassPages");
const ClassPages = lazy(async () => ({ default: (await loadClassPages()).ClassPages }));

const CREDIT = "The official class list and character pages · NC’s class art";

/** The classes, a class's page, a build or the editor: the address says which. */
export function BuildsScreen() {
  const { pathname } = useLocation();
  const place = parseBuildsPath(pathname.split("/").slice(2).join("/"));
  const pane = usePaneOf(pathname);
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

/** Each page begins at its top, and the keyboard goes on there. */
function usePaneOf(path: string): RefCallback<HTMLElement> {
  const keptScroll = useKeptScroll("builds", path);
  return useCallback(
    pane => {
      // What led here is gone, and the focus with it: it lies on what is around the pane.
      if (document.activeElement?.contains(pane)) pane?.focus({ preventScroll: true });
      return keptScroll(pane);
    },
    [keptScroll],
  );
}
