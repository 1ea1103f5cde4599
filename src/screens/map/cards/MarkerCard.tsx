/*
 * Puts together the whole card of one marker: head, facts, done and stamp lines, position, and
 * then either the actions or a hint. Whether act is null decides between the two forms of the
 * card: with it the card can be closed, its links work and the buttons appear; without it
 * everything is mere text. Everything that depends on time is reckoned from kit.now, so the card
 * ages only when it is rendered with a newer kit.
 */
import type { ReactNode } from "react";
import type { MapItem } from "../../../../shared/map/items";
import { isCompletable, KINDS } from "../../../../shared/map/kinds";
import { agoWords, positionWords, stampFade } from "../../../../shared/map/words";
import { timeWords } from "../../../../shared/words/times";
import { Icon } from "../../../controls/Icon";
import { IconButton } from "../../../controls/IconButton";
import { colourOf } from "../tones";
import { CardActions } from "./CardActions";
import { CardBody } from "./CardBody";
import { CardPicture } from "./CardPicture";
import type { CardKit, MarkerActions } from "./card-kit";
import { cardSubtitle, cardTitle } from "./card-words";
import { DottedLine } from "./DottedLine";

interface MarkerCardProps {
  readonly item: MapItem;
  readonly kit: CardKit;
  /** What a card that stays can do; null on one that goes with the pointer. */
  readonly act: MarkerActions | null;
}

/** What a marker is, and what can be done about it. */
export function MarkerCard({ item, kit, act }: MarkerCardProps) {
  // The tone is set as a CSS variable on the article, so styles of everything inside can use the
  // kind's colour. A null act gives the head an undefined onClose, which is how the close button
  // goes missing.
  return (
    <article className="mc" style={{ "--tone": colourOf(KINDS[item.kind].tone) }}>
      <PinCardHead
        picture={<CardPicture item={item} zone={kit.zone} />}
        title={cardTitle(item)}
        line={<DottedLine parts={cardSubtitle(item, kit.zone.name)} />}
        onClose={act?.close}
      />
      <CardBody item={item} kit={kit} go={act?.go ?? null} />
      <DoneLine item={item} kit={kit} />
      <StampLine item={item} kit={kit} />
      <p className="mc-place">
        <Icon name="target" />
        {positionWords(kit.zone.name, item.x, item.y)}
      </p>
      {act ? (
        <CardActions item={item} kit={kit} act={act} />
      ) : (
        <p className="mc-hint">Click the pin to keep this card open</p>
      )}
    </article>
  );
}

/**
 * Also the head of the list of folded markers, which passes no picture and a plain string as its
 * line.
 */
interface PinCardHeadProps {
  readonly picture?: ReactNode;
  readonly title: string;
  readonly line: ReactNode;
  /** Only a card that stays can be closed. */
  readonly onClose?: () => void;
}

export function PinCardHead({ picture, title, line, onClose }: PinCardHeadProps) {
  return (
    <header className="mc-head">
      {picture}
      <div>
        <h3>{title}</h3>
        <p>{line}</p>
      </div>
      {onClose && <IconButton icon="close" label="Close" onClick={onClose} />}
    </header>
  );
}

interface LineProps {
  readonly item: MapItem;
  readonly kit: CardKit;
}

/**
 * Needs a kind that can be done, a time, and a character, since the line ends with that
 * character's name. A mark made 5 minutes ago reads "Found 5 min ago by Ysolde" on a cube.
 */
function DoneLine({ item, kit }: LineProps) {
  const doneAt = kit.doneAt(item);
  if (!isCompletable(item.kind) || doneAt === null || !kit.character) return null;
  return (
    <p className="mc-done">
      <Icon name="check" />
      {KINDS[item.kind].done.marked} {agoWords(kit.now - doneAt)} by {kit.character.name}
    </p>
  );
}

/** When a hidden cube spot was looked at, as long as that tells anything. */
function StampLine({ item, kit }: LineProps) {
  // The stamp may be undefined, as most markers have no entry. stampFade judges it against the
  // chosen hours, and a result of nothing hides the line: with 2 hours chosen, a stamp 12 minutes
  // old shows and one 3 hours old does not. The entry itself stays in kit.checked.
  const stamp = kit.checked[item.id];
  const fade = stampFade(stamp, kit.now, kit.checkHours);
  if (item.kind !== "cube" || stamp === undefined || !fade) return null;
  return (
    <p className="mc-stamp">
      <Icon name="clock" />
      Checked at {timeWords(stamp, kit.clock.clock12)} · {agoWords(fade.age)}
    </p>
  );
}
