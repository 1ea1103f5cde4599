import type { ReactNode } from "react";
import type { SkinRecord, WingRecord } from "../../../../shared/database/looks/looks";
import { OfficialCardById } from "../OfficialCardById";

interface LookCardProps {
  readonly look: WingRecord | SkinRecord;
  readonly about: string;
  readonly hint?: string;
  readonly children?: ReactNode;
}

/** The official card of a look's first item. */
export function LookCard({ look, ...card }: LookCardProps) {
  const { id, name, grade, gradeName, icon } = look;
  return (
    <OfficialCardById
      id={id}
      name={name}
      grade={grade}
      gradeName={gradeName}
      icon={icon}
      {...card}
    />
  );
}
