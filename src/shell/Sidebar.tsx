/*
 * Draws the column beside the page: brand and version, the tabs, the ways back, the update banner
 * and the legal marks. `TABS` gives the order of the tabs, and its `ready` flag decides between a
 * link and a plain label. A link loads its page's code ahead of the press, through the loaders in
 * `PAGES` that are keyed by the tab's path.
 */
import { Link } from "react-router";
import program from "../../package.json";
import { PRODUCT_NAME } from "../../shared/constants";
import { LOGO_URL } from "../controls/logo";
import { PAGES } from "./pages";
import { TabArrow } from "./TabArrow";
import { TABS, type Tab, tabOf } from "./tabs";
import { UpdateBanner } from "./UpdateBanner";
import { usePressedPath } from "./use-pressed-path";
import { WaysBack } from "./WaysBack";
import "./Sidebar.css";

export function Sidebar() {
  // A tab that isn't ready is a span without a link, so the keyboard passes it by and a press
  // leads nowhere.
  return (
    <aside className="sidebar" aria-label={PRODUCT_NAME}>
      <div className="brand">
        <img className="brand-logo" src={LOGO_URL} alt="" draggable={false} />
        <div>
          <div className="brand-name">{PRODUCT_NAME}</div>
          <div className="brand-version" title={`${PRODUCT_NAME} ${program.version}`}>
            v{program.version}
          </div>
        </div>
      </div>
      <nav className="tabs" aria-label="Tabs">
        {TABS.map(tab =>
          tab.ready ? (
            <TabLink key={tab.to} tab={tab} />
          ) : (
            <span key={tab.to} className="tab" aria-disabled title="Not ready yet">
              {tab.label}
            </span>
          ),
        )}
      </nav>
      <WaysBack />
      <UpdateBanner />
      <div className="marks">
        Unofficial fan-made app
        <br />
        NC All Rights Reserved.
      </div>
    </aside>
  );
}

/**
 * Pointer and keyboard focus both start the load. A tab without a loader is passed over, and a
 * failed load is swallowed here, since nobody has asked for the page yet.
 */
function TabLink({ tab }: { readonly tab: Tab }) {
  // Compared by identity: `tabOf` has to answer the very object that `TABS` holds, not a copy.
  const isOpen = tabOf(usePressedPath()) === tab;
  // By the time of the press the tab's code is there.
  const load = () => void PAGES[tab.to]?.().catch(() => {});
  return (
    <Link
      className="tab"
      to={tab.to}
      aria-current={isOpen ? "page" : undefined}
      draggable={false}
      onPointerEnter={load}
      onFocus={load}
    >
      <span className="tab-label">
        {isOpen && <TabArrow />}
        {tab.label}
      </span>
    </Link>
  );
}
