/*
 * Shows the markers of one cluster as a list of buttons, each of which hands its marker to onOpen.
 * It borrows the head of the marker card for its title and close button, and leaves the order of
 * items as given. Each entry carries its kind's colour, and a done one also its done word and a
 * check.
 */
import type { MapItem } from "../../../../shared/map/items";
import { isCompletable, KINDS } from "../../../../shared/map/kinds";
import { numberText } from "../../../../shared/words/numbers";
import { Icon } from "../../../controls/Icon";
import { colourOf } from "../tones";
import { CardIcon } from "./CardPicture";
import type { CardKit } from "./card-kit";
import { clusterLabelWords, foldListTitle } from "./card-words";
import { PinCardHead } from "./MarkerCard";

interface FoldListProps {
  readonly items: readonly MapItem[];
  /** Their layer keys, joined by commas. */
  readonly label: string;
  readonly kit: CardKit;
  readonly onOpen: (item: MapItem) => void;
  readonly onClose: () => void;
}

/** Markers that no zoom parts, to pick one. */
export function FoldList({ items, label, kit, onOpen, onClose }: FoldListProps) {
  return (
    <article className="mc mc-fold">
      <PinCardHead
        title={`${numberText(items.length)} · ${clusterLabelWords(label)}`}
        line="Too close together to part: pick one"
        onClose={onClose}
      />
      <ul>
        {items.map(item => (
          <li key={item.id}>
            <FoldMember item={item} kit={kit} onOpen={onOpen} />
          </li>
        ))}
      </ul>
    </article>
  );
}

/**
 * Takes only the two props it needs from the list's own, so their types can't drift apart.
 */
function FoldMember({
  item,
  kit,
  onOpen,
}: Pick<FoldListProps, "kit" | "onOpen"> & { readonly item: MapItem }) {
  // Holds either false or the done word of the kind, so it serves below as both condition and
  // text. The order matters: KINDS[item.kind].done may be read only after isCompletable has
  // narrowed the kind.
  const marked =
    isCompletable(item.kind) && kit.doneAt(item) !== null && KINDS[item.kind].done.marked;
  // Rounded for display only, to tell apart entries with the same name; 12.6 and 40.2 read "13,
  // 40".
  const place = `${Math.round(item.x)}, ${Math.round(item.y)}`;
  return (
    <button
      type="button"
      className="mc-member"
      style={{ "--tone": colourOf(KINDS[item.kind].tone) }}
      onClick={() => onOpen(item)}
    >
      <CardIcon item={item} zone={kit.zone} />
      <span>
        <span className="mc-member-name">{foldListTitle(item)}</span>
        <span className="mc-member-place">{marked ? `${marked} · ${place}` : place}</span>
      </span>
      {marked && <Icon name="check" />}
    </button>
  );
}
