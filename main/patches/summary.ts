import type { PatchBlock } from "../../shared/patches/types";
import { cutText } from "./text";

const GAME = "VAEL ?2";

/** Lines with which posts begin and end, and that say nothing of them. */
const GREETINGS: readonly RegExp[] = [
  `hello,? this is ${GAME}[.!]?`,
  "here (is|are) this week['’]s (updates?|patch notes?)[.!]?",
  "thank you[.!]?",
  `안녕하세요[,.]? ?${GAME} ?입니다[.!]?`,
  `안녕하세요[,.!]? ?데바 여러분[,.!]? ?${GAME} ?입니다[.!]?`,
  "(고맙습니다|감사합니다)[.!]?",
  `大家好[，,]? ?我們是 ?${GAME}[。.!！]?`,
  "(謝謝|感謝您)[。.!！]?",
].map(line => new RegExp(`^${line}$`, "i"));

function isGreeting(line: string): boolean {
  return GREETINGS.some(greeting => greeting.test(line.trim()));
}

/** How a post begins, without greetings, headings and tables. */
export function summaryOf(blocks: readonly PatchBlock[], max = 200): string {
  const text = firstTexts(blocks, max).join(" ");
  if (text.length <= max) return text;
  const cut = cutText(text, max - 1);
  const lastSpace = cut.lastIndexOf(" ");
  const whole = lastSpace > max / 2 ? cut.slice(0, lastSpace) : cut;
  return `${whole.replace(/[\s,;:.–—-]+$/, "")}…`;
}

/** As many as it takes to go beyond a length. */
function firstTexts(blocks: readonly PatchBlock[], max: number): string[] {
  const texts: string[] = [];
  let length = 0;
  for (const block of blocks) {
    for (const text of textsOf(block)) {
      texts.push(text);
      length += text.length + 1;
      if (length > max) return texts;
    }
  }
  return texts;
}

function textsOf(block: PatchBlock): readonly string[] {
  if (block.kind === "bullets") return block.items;
  return block.kind === "paragraph" && !isGreeting(block.text) ? [block.text] : [];
}
