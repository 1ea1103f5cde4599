import type { ReactNode } from "react";

interface CardHeadProps {
  readonly pic?: ReactNode;
  readonly name: ReactNode;
  /** Colours the name: a stored grade in lower case, as "legend". */
  readonly grade?: string | null;
  readonly about?: ReactNode;
}

/** The head of a hover card or drawer. */
export function CardHead({ pic, name, grade, about }: CardHeadProps) {
  return (
    <div className="hv-head" data-grade={grade || undefined}>
      {pic}
      <div>
        <b className="hv-name">{name}</b>
        {about && <span className="hv-about">{about}</span>}
      </div>
    </div>
  );
}
