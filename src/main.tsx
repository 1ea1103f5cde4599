import "./controls/styles.css";
import { createRoot } from "react-dom/client";
import { createHashRouter } from "react-router";
import { PageRouter } from "./PageRouter";
import { PAGES } from "./shell/pages";
import { appRoutes } from "./shell/routes";
import { leaveUnheard } from "./unheard-events";

// Some fields save when they are left, which a window that the system closes doesn't wait for.
addEventListener("pagehide", () => (document.activeElement as HTMLElement | null)?.blur());

const root = document.getElementById("root");
const router = createHashRouter(appRoutes(PAGES));
if (root) {
  // Hover cards stand in the body.
  for (const target of [root, document.body]) leaveUnheard(target);
  createRoot(root).render(<PageRouter router={router} />);
}
