import { type ReactNode, useDeferredValue } from "react";
import { Icon } from "../../../controls/Icon";
import "./FoldSection.css";
import "./lists.css";

interface FoldSectionProps {
  readonly id: string;
  readonly title: string;
  /** How much it holds, in words; empty until that is known. */
  readonly count: string;
  readonly about: string;
  readonly open: boolean;
  readonly onToggle: () => void;
  readonly picture?: ReactNode;
  /** Not there while it is closed. */
  readonly children: ReactNode;
}

/** One of several sections on a page, each of which opens on a press of its heading. */
export function FoldSection(props: FoldSectionProps) {
  const { id, title, count, about, open, onToggle, picture, children } = props;
  // The press shows at once, and what it opens a moment later.
  const isDrawn = useDeferredValue(open);
  const [head, body] = [`dbx-fold-${id}`, `dbx-fold-body-${id}`];
  return (
    <section className="db-fold" aria-labelledby={head}>
      <h2>
        <button
          type="button"
          id={head}
          className="db-fold-head"
          aria-expanded={open}
          aria-controls={open ? body : undefined}
          onClick={onToggle}
        >
          <Icon name="chevron" />
          {picture}
          <span className="db-fold-title">{title}</span>
          <span className="db-fold-count">{count}</span>
          <span className="db-fold-about db-two-lines" title={about}>
            {about}
          </span>
        </button>
      </h2>
      {open && (
        <div id={body} className="db-fold-body">
          {isDrawn && children}
        </div>
      )}
    </section>
  );
}
