import type { ReactNode } from "react";
import { lookCopyText } from "../../../../shared/database/looks/look-words";
import type { LookCopy, SkinRecord, WingRecord } from "../../../../shared/database/looks/looks";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { CardPart } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { DbDrawer } from "../kit/DbDrawer";
import { OfficialCardById } from "../OfficialCardById";
import { Pill } from "../Pill";
import { LookCard } from "./LookCard";

interface LookDrawerProps {
  /** What kind of look it is: "wing". */
  readonly kind: string;
  readonly look: WingRecord | SkinRecord;
  readonly about: string;
  readonly onClose: () => void;
  readonly children?: ReactNode;
}

/** A look's official card, and every item that gives it. */
export function LookDrawer({ kind, look, about, onClose, children }: LookDrawerProps) {
  const { name, grade, copies } = look;
  return (
    <DbDrawer label={`${name}: ${kind}`} grade={grade} onClose={onClose}>
      {/* What can be pressed stands above the official words: they come late, and would push it aside. */}
      <LookCard look={look} about={about}>
        {copies.length > 1 && (
          <CardPart title={`Copies · ${copies.length}`}>
            <div className="db-pills">
              {copies.map(copy => (
                <CopyPill key={copy.id} look={look} copy={copy} />
              ))}
            </div>
          </CardPart>
        )}
        {children}
      </LookCard>
    </DbDrawer>
  );
}

interface CopyPillProps {
  readonly look: WingRecord | SkinRecord;
  readonly copy: LookCopy;
}

function CopyPill({ look, copy }: CopyPillProps) {
  const icon = copy.icon ?? look.icon;
  const words = lookCopyText(copy);
  return (
    <Pill
      card={() => (
        <OfficialCardById
          id={copy.id}
          name={look.name}
          grade={look.grade}
          icon={icon}
          about={words}
        />
      )}
    >
      <DbPicture src={publisherPictureUrl(icon)} size={18} letter={look.name} />
      <span>{words}</span>
      <small>{copy.id}</small>
    </Pill>
  );
}
