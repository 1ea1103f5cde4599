/** Every shared control in one page: `npx vite tools/controls`. */
import "../../src/controls/styles.css";
import { createRoot } from "react-dom/client";
import { Controls } from "./Controls";
import "./controls.css";

const root = document.getElementById("root");
if (root) createRoot(root).render(<Controls />);
