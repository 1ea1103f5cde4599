/*
 * Draws the controls at the foot of a pinned marker card and hands every press to the callbacks in
 * act; nothing here keeps state of its own. The marker's kind decides what appears: a done button
 * for completable rows, a stamp for cubes, a words field for kept pins, and copy, share, keep or
 * remove for pins. What is currently done, checked or refused is read from kit on each render, so
 * the buttons change only once the owner passes a new kit. Rows also get links onward, gathered by
 * linksOf and opened through act.go.
 */
import { isPinItem, type MapItem } from "../../../../shared/map/items";
import { type CompletableKind, isCompletable, KINDS } from "../../../../shared/map/kinds";
import type { MapRow } from "../../../../shared/map/rows";
import { CHECK_HOURS } from "../../../../shared/map/settings";
import { firstPress } from "../../../controls/first-press";
import { Icon } from "../../../controls/Icon";
import { SegmentedRadio } from "../../../controls/SegmentedRadio";
import { checklistTaskLink, itemLink, timerCardLink } from "../../../database/links";
import { CopyButton } from "./CopyButton";
import type { CardKit, MarkerActions } from "./card-kit";
import { PinWords } from "./PinWords";

/**
 * Item defaults to any marker; the parts that need row fields such as links narrow it to MapRow,
 * which CardActions may pass on only after isPinItem has said no.
 */
interface ActionsProps<Item = MapItem> {
  readonly item: Item;
  readonly kit: CardKit;
  readonly act: MarkerActions;
}

/** What can be done with a marker whose card stays. */
export function CardActions({ item, kit, act }: ActionsProps) {
  // A pin is either temporary or kept, and the two never share a button: the temporary one offers
  // keeping, the kept one its words and removal. A non-null pinRefusal both disables keeping and
  // serves as the button's tooltip, so the reason is readable where the press is denied.
  return (
    <div className="mc-actions">
      {!isPinItem(item) && isCompletable(item.kind) && (
        <DoneButton item={item} kind={item.kind} kit={kit} act={act} />
      )}
      {item.kind === "cube" && <CubeStamp item={item} kit={kit} act={act} />}
      {isPinItem(item) && !item.temporary && <PinWords pin={item} isFound={kit.isFound} />}
      <div className="mc-tools">
        <CopyButton label="Copy position" icon="copy" run={() => act.copyPosition(item)} />
        <CopyButton label="Share code" icon="share" run={() => act.share(item)} />
        {isPinItem(item) &&
          (item.temporary ? (
            <button
              type="button"
              className="btn btn-s"
              disabled={kit.pinRefusal !== null}
              title={kit.pinRefusal ?? undefined}
              onClick={() => act.keepPin(item)}
            >
              <Icon name="pin" />
              Add to my pins
            </button>
          ) : (
            <button
              type="button"
              className="btn btn-s btn-danger"
              // The second of two quick clicks on "Add to my pins" lands here.
              onClick={firstPress(() => act.removePin(item))}
            >
              <Icon name="trash" />
              Remove
            </button>
          ))}
      </div>
      {!isPinItem(item) && <CardLinks item={item} kit={kit} act={act} />}
    </div>
  );
}

/**
 * The isCompletable check narrows item.kind and not the whole item, so the narrowed kind travels
 * as a prop of its own; KINDS[kind].done can then be read without another check.
 */
interface DoneButtonProps extends ActionsProps<MapRow> {
  readonly kind: CompletableKind;
}

function DoneButton({ item, kind, kit, act }: DoneButtonProps) {
  if (!kit.character) {
    return (
      <p>
        To mark it done, add your character on the Checklist.{" "}
        <button type="button" className="map-go" onClick={() => act.go("/checklist")}>
          Open the Checklist
        </button>
      </p>
    );
  }
  // Tested against null because doneAt yields a time, and a time of 0 would still mean done.
  const isDone = kit.doneAt(item) !== null;
  const { mark, marked } = KINDS[kind].done;
  return (
    <button
      type="button"
      className={`btn btn-s ${isDone ? "mc-undo" : "btn-gold"}`}
      aria-pressed={isDone}
      // A double click would take its own mark back.
      onClick={firstPress(() => act.toggleDone(item))}
    >
      <Icon name="check" />
      {isDone ? `${marked} · Undo` : mark}
    </button>
  );
}

/**
 * Built once when the module loads, since the choices don't depend on the card; an entry of 2
 * becomes { id: 2, label: "2 h" }.
 */
const HOUR_CHOICES = CHECK_HOURS.map(hours => ({ id: hours, label: `${hours} h` }));

/** Cubes come back, so a spot that was looked at is stamped instead of done. */
function CubeStamp({ item, kit, act }: ActionsProps<MapRow>) {
  // "Checked now" stays on offer beside an existing stamp. "Clear stamp" asks only whether an
  // entry exists, not its age, so with two hours chosen a stamp from three hours ago can still be
  // cleared although the card no longer shows its time.
  return (
    <>
      <div className="mc-tools">
        <button type="button" className="btn btn-s" onClick={() => act.check(item, true)}>
          <Icon name="clock" />
          Checked now
        </button>
        {kit.checked[item.id] !== undefined && (
          <button type="button" className="btn btn-s" onClick={() => act.check(item, false)}>
            Clear stamp
          </button>
        )}
      </div>
      <SegmentedRadio
        className="segmented-s"
        label="How long a stamp shows"
        value={kit.checkHours}
        choices={HOUR_CHOICES}
        onChange={act.setHours}
        choosesByArrow
      />
    </>
  );
}

/** On to what other tabs know about it. */
function CardLinks({ item, kit, act }: ActionsProps<MapRow>) {
  const links = linksOf(item, kit);
  // Without this a marker with no links would leave an empty block on the card.
  if (links.length === 0) return null;
  return (
    <div className="mc-links">
      {links.map(({ words, path }) => (
        <button key={path} type="button" className="mc-link" onClick={() => act.go(path)}>
          {words}
          <Icon name="arrow" />
        </button>
      ))}
    </div>
  );
}

/**
 * The path doubles as the React key, so two links of one card must not lead to the same place.
 */
interface CardLink {
  readonly words: string;
  readonly path: string;
}

function linksOf(row: MapRow, kit: CardKit): CardLink[] {
  const { timer, checklist = [], item } = row.links;
  const links: CardLink[] = [];
  // A timer that kit can't find still gets its link, worded with the bare id.
  if (timer) {
    const name = kit.timer(timer)?.def.name ?? timer;
    links.push({ words: `Timers: ${name}`, path: timerCardLink(timer) });
  }
  // A task that kit has no name for is dropped, because its button would have nothing to say.
  for (const task of checklist) {
    const name = kit.taskName(task);
    if (name !== null) links.push({ words: `Checklist: ${name}`, path: checklistTaskLink(task) });
  }
  // Only a gather row has a material to name; other kinds linked to an item read "Items: its
  // card".
  if (item !== undefined) {
    const what = row.kind === "gather" ? row.facts.material : "its card";
    links.push({ words: `Items: ${what}`, path: itemLink(item) });
  }
  return links;
}
