import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import { useRowStop } from "./kit/row-place";
import "./pills.css";

interface GoLinkProps {
  /** An address within the program; `links.ts` makes them. */
  readonly to: string;
  readonly children: ReactNode;
  readonly title?: string;
  /** What it belongs to, for whoever hears it among many of the same words. */
  readonly of?: string;
  readonly variant?: "link" | "pill";
}

/** A way to another tab or section. Neither its click nor its keys reach the row around it. */
export function GoLink({ to, children, title, of, variant = "link" }: GoLinkProps) {
  const navigate = useNavigate();
  const tabIndex = useRowStop();
  return (
    <button
      type="button"
      className={variant === "pill" ? "db-pill db-go" : "db-go"}
      title={title}
      tabIndex={tabIndex}
      onClick={event => {
        event.stopPropagation();
        void navigate(to);
      }}
      onKeyDown={event => {
        // The others close the drawer around it, or lead from row to row.
        if (event.key === "Enter" || event.key === " ") event.stopPropagation();
      }}
    >
      {children}
      {of && <span className="sr-only">: {of}</span>}
    </button>
  );
}
