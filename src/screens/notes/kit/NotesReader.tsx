import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { Highlighted } from "./Highlighted";
import { useNews } from "./use-news";
import { useWholeAtFirst } from "./use-whole-at-first";
import "./NotesReader.css";

interface NotesReaderProps {
  readonly id: string;
  readonly title: string;
  readonly language?: string;
  readonly words: readonly string[];
  /** Above the title, which stands in its lower edge. */
  readonly picture: ReactNode;
  /** Under the title. */
  readonly facts: ReactNode;
  /** Beside the title. */
  readonly action?: ReactNode;
  /** The entry that the player chose last. */
  readonly picked: string | null;
  /** Changes when the text does. */
  readonly state?: string;
  /** The player is beyond the entry's top. */
  readonly onScrolled?: () => void;
  readonly children: ReactNode;
}

/** The right pane: one entry as a whole. */
export function NotesReader({
  id,
  title,
  language,
  words,
  picture,
  facts,
  action,
  picked,
  state,
  onScrolled,
  children,
}: NotesReaderProps) {
  const pane = useRef<HTMLDivElement>(null);
  const isWhole = useWholeAtFirst("reader");
  const keepScroll = useKeptScroll("notes reader", id);
  useLayoutEffect(() => keepScroll(pane.current), [keepScroll]);
  useNews("marks", `${words.join(" ")} ${id} ${state}`, () => {
    if (words.length > 0 && pane.current) showFirstMark(pane.current);
  });
  const tellScrolled = useEffectEvent(() => onScrolled?.());
  useEffect(() => {
    // In a narrow window something around the pane scrolls instead.
    const onScroll = ({ target }: Event) => {
      const isAround = target instanceof Element && target.contains(pane.current);
      if (isAround && target.scrollTop > 0) tellScrolled();
    };
    const listening = { capture: true, passive: true };
    window.addEventListener("scroll", onScroll, listening);
    return () => window.removeEventListener("scroll", onScroll, listening);
  }, []);
  const lastPicked = useRef(picked);
  useEffect(() => {
    const isNew = picked !== lastPicked.current;
    lastPicked.current = picked;
    // Below a list that fills a low window, nothing would seem to happen.
    if (isNew && picked === id && pane.current && !scrollsAlone(pane.current)) {
      pane.current.querySelector("header")?.scrollIntoView({ block: "nearest" });
    }
  }, [picked, id]);
  return (
    <article className="card pn-reader" aria-label={title}>
      {/* Another entry begins at its top. */}
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls it. */}
      <div key={id} ref={pane} className="pn-pane" data-whole={isWhole || undefined} tabIndex={0}>
        {picture}
        <header>
          <h2 lang={language}>
            <Highlighted text={title} words={words} />
          </h2>
          {facts}
          {action}
        </header>
        {children}
      </div>
    </article>
  );
}

/** So much above the pane's lower edge, a mark counts as out of sight. */
const EDGE = 40;

function showFirstMark(pane: HTMLElement): void {
  const mark = pane.querySelector("mark");
  if (!mark || !scrollsAlone(pane)) return;
  const { top, bottom } = pane.getBoundingClientRect();
  const place = mark.getBoundingClientRect();
  if (place.top >= top && place.bottom <= bottom - EDGE) return;
  pane.scrollTop += place.top - top - pane.clientHeight / 3;
}

/** In a narrow window the whole tab scrolls instead. */
function scrollsAlone(pane: HTMLElement): boolean {
  return getComputedStyle(pane).overflowY === "auto";
}
