/** What the boards' editor makes of a post: more markup than text. */
import { pictureAddress } from "./post";

export const paragraph = (text: string) => `<p style="line-height: 1.8;"><span>${text}</span></p>`;
export const gap = "<p><span>&nbsp;</span></p>";
export const heading = (text: string) =>
  `${gap}<p><span style="font-size: 18px;"><strong>[${text}]</strong></span></p>`;
export const subheading = (text: string) => `<p><b>${text}</b></p>`;
export const bullets = (items: readonly string[]) =>
  `<ul>${items.map(item => `<li><p><span>${item}</span></p></li>`).join("")}</ul>`;

/** A component of the editor; only its picture is of any use elsewhere. */
export const picture = (file: string) =>
  `<div class="component" data-contents-type="image"><img src="${pictureAddress("large", file)}" alt=""><span>Enlarge</span></div>`;
export const video = (title: string) =>
  `<div class="component" data-contents-type="video"><p>${title}</p><iframe src="about:blank"></iframe></div>`;

/** Rows under a head. Rows that begin alike share their first cell. */
export function table(head: readonly string[], rows: readonly (readonly string[])[]): string {
  const cell = (text: string, span = 1) =>
    `<td${span > 1 ? ` rowspan="${span}"` : ""}><p>${text || "&nbsp;"}</p></td>`;
  const lines = rows.map(([first = "", ...rest], i) => {
    const isRepeated = rows[i - 1]?.[0] === first;
    const next = rows.findIndex((row, at) => at > i && row[0] !== first);
    const span = (next < 0 ? rows.length : next) - i;
    return `<tr>${isRepeated ? "" : cell(first, span)}${rest.map(text => cell(text)).join("")}</tr>`;
  });
  const heads = head.map(text => `<th><p>${text}</p></th>`).join("");
  return `<div class="table-wrap"><table border="1"><tbody><tr>${heads}</tr>${lines.join("")}</tbody></table></div>`;
}

/** The whole of a body, as the editor saves it. */
export const body = (...parts: readonly string[]) =>
  `<!-- editor 4.2 --><div class="contents" data-contents-type="text">${parts.join("\n")}</div>`;
