import type { ReactNode } from "react";

interface SideCardProps {
  readonly title: string;
  /** Of the things in it; 0 is not shown. */
  readonly count?: number;
  readonly children: ReactNode;
}

export function SideCard({ title, count = 0, children }: SideCardProps) {
  return (
    <section className="card mt-side-card" aria-label={title}>
      <h2 className="heading">
        {title} {count > 0 && <span className="count">{count}</span>}
      </h2>
      {children}
    </section>
  );
}
