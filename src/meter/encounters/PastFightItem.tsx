import { memo } from "react";
import type { FightView } from "../../../shared/meter/types";
import { IconButton } from "../../controls/IconButton";
import { COPY_WORDS, useCopyNote } from "../../moments/use-copy-note";
import { fightCopyText } from "../copy-text";
import { DOT, fightName, fightTag, pastFightFacts } from "../fight-words";
import { EncounterItem } from "./EncounterItem";
import { FightIcon } from "./FightIcon";

const ITEM_COPY_NOTE_MS = 1500;

export interface PastFightItemProps {
  readonly fight: FightView;
  readonly isPicked: boolean;
  readonly now: number;
  readonly onPick: (id: number) => void;
  readonly onDelete: (id: number) => void;
}

export const PastFightItem = memo(function PastFightItem({
  fight,
  isPicked,
  now,
  onPick,
  onDelete,
}: PastFightItemProps) {
  const [copied, copy] = useCopyNote(ITEM_COPY_NOTE_MS);
  const name = fightName(fight);
  const note = copied && { words: COPY_WORDS[copied], ok: copied === "done" };
  return (
    <EncounterItem
      name={name}
      icon={<FightIcon fight={fight} />}
      tag={fightTag(fight)}
      facts={pastFightFacts(fight, now).join(DOT)}
      note={note}
      isPicked={isPicked}
      onPick={() => onPick(fight.id)}
      title={`Show ${name}`}
      actions={
        <>
          <IconButton
            icon={copied === "done" ? "check" : "copy"}
            label={`Copy ${name}`}
            title={copied === "done" ? COPY_WORDS.done : "Copy as text"}
            onClick={() => copy(fightCopyText(fight))}
          />
          <IconButton
            icon="trash"
            label={`Delete ${name}`}
            title="Delete"
            onClick={() => onDelete(fight.id)}
          />
          <span className="sr-only" role="status">
            {note?.words}
          </span>
        </>
      }
    />
  );
});
