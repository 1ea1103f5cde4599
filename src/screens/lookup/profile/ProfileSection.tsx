import type { ReactNode } from "react";

interface ProfileSectionProps {
  readonly title: string;
  /** Beside the title, as "135 of 369". */
  readonly count?: string;
  readonly children: ReactNode;
}

export function ProfileSection({ title, count, children }: ProfileSectionProps) {
  return (
    <section className="card lu-section">
      <h2 className="heading">
        {title} {count && <span className="count">{count}</span>}
      </h2>
      {children}
    </section>
  );
}
