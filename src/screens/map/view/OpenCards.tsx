import type { MapItem } from "../../../../shared/map/items";
import { ClusterCard } from "../cards/ClusterCard";
import type { CardKit, MarkerActions } from "../cards/card-kit";
import { type CardPane, FloatingCard } from "../cards/FloatingCard";
import { FoldList } from "../cards/FoldList";
import { MarkerCard } from "../cards/MarkerCard";
import type { OpenOnMap } from "./use-open-things";

interface OpenCardsProps {
  readonly open: OpenOnMap;
  /** The marker whose card stays, and the one under the pointer or the first of a cluster there. */
  readonly selected: MapItem | null;
  readonly hovered: MapItem | null;
  /** All markers on the map. */
  readonly visible: readonly MapItem[];
  readonly kit: CardKit;
  readonly act: MarkerActions;
  readonly pane: CardPane;
  readonly isZooming: boolean;
  /** Whether the map can't come closer. */
  readonly isClosest: boolean;
}

/** One card at most: the one that stays, else the list of a spot, else what the pointer is on. */
export function OpenCards(props: OpenCardsProps) {
  const { open, selected, hovered, visible, kit, act, pane, isZooming, isClosest } = props;
  const frame = { pane, hidden: isZooming };

  if (selected) {
    return (
      <FloatingCard {...frame} key={selected.id} at={selected} pinned>
        <MarkerCard item={selected} kit={kit} act={act} />
      </FloatingCard>
    );
  }
  if (open.fold) {
    const { key, ids, layer } = open.fold;
    const members = ids.flatMap(id => visible.find(item => item.id === id) ?? []);
    return (
      members.length > 0 && (
        <FloatingCard {...frame} key={key} at={open.fold} pinned>
          <FoldList
            items={members}
            label={layer}
            kit={kit}
            onOpen={({ id }) => open.select(id)}
            onClose={open.closeFold}
          />
        </FloatingCard>
      )
    );
  }
  if (!hovered) return null;
  const cluster = open.hover?.cluster;
  return (
    <FloatingCard {...frame} at={cluster ?? hovered} pinned={false}>
      {cluster ? (
        <ClusterCard {...cluster} closest={isClosest} />
      ) : (
        <MarkerCard item={hovered} kit={kit} act={null} />
      )}
    </FloatingCard>
  );
}
