import { type IconName, type IconStroke, mapIconPaths } from "../../../controls/icon-paths";

/** The same drawing as `Icon`, as text, for map markers that are built as text. */
export function iconHtml(name: string, className: string): string {
  const known = Object.hasOwn(mapIconPaths, name) ? (name as IconName) : "pet";
  const paths = mapIconPaths[known].map(pathHtml).join("");
  return `<svg class="${className}" viewBox="0 0 24 24" aria-hidden="true">${paths}</svg>`;
}

function pathHtml([kind, path]: IconStroke): string {
  return kind === "fill"
    ? `<path d="${path}" fill="currentColor" fill-rule="evenodd"/>`
    : `<path d="${path}" fill="none" stroke="currentColor" stroke-width="1.75" stroke-linecap="round" stroke-linejoin="round" vector-effect="non-scaling-stroke"/>`;
}
