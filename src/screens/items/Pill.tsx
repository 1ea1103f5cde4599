import type { ReactNode } from "react";
import { CardStop } from "./kit/CardStop";
import "./pills.css";

interface PillProps {
  /** Draws the hover card. A pill without one is plain: no card opens inside another. */
  readonly card?: (() => ReactNode) | null;
  /** A stored grade, which colours its text. */
  readonly grade?: string | null;
  /** A picture, the words, and what stands softer behind them in a `small`. */
  readonly children: ReactNode;
}

/** A small thing among others in a row or card. */
export function Pill({ card, grade, children }: PillProps) {
  const look = { className: "db-pill", "data-grade": grade?.toLowerCase() };
  if (!card) return <span {...look}>{children}</span>;
  return (
    <CardStop {...look} card={card}>
      {children}
    </CardStop>
  );
}
