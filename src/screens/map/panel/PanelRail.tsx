import type { ZoneGroup } from "../../../../shared/map/map-zone";
import { Icon } from "../../../controls/Icon";
import { GroupImage } from "./layer-images";
import type { CountedGroup } from "./use-zone-counts";

interface PanelRailProps {
  readonly groups: readonly CountedGroup[];
  readonly faction: ZoneGroup;
  readonly onOpen: () => void;
  readonly onSearch: () => void;
  readonly onGroup: (id: string) => void;
}

/** The folded panel: a narrow way back into each of its parts. */
export function PanelRail({ groups, faction, onOpen, onSearch, onGroup }: PanelRailProps) {
  return (
    <section className="map-rail" aria-label="Map filters, folded">
      <button
        type="button"
        className="map-rail-tool"
        aria-label="Open the panel"
        title="Open the panel"
        onClick={onOpen}
      >
        <Icon name="chevron" />
      </button>
      <button
        type="button"
        className="map-rail-tool"
        aria-label="Search"
        title="Search"
        onClick={onSearch}
      >
        <Icon name="search" />
      </button>
      {groups.map(group => (
        <button
          key={group.id}
          type="button"
          className="map-rail-tool"
          aria-label={group.label}
          title={`${group.label} · ${group.count.value}/${group.count.total}`}
          data-off={group.on === "none" || undefined}
          onClick={() => onGroup(group.id)}
        >
          <GroupImage group={group} faction={faction} />
        </button>
      ))}
    </section>
  );
}
