import { useDeferredValue, useState } from "react";
import { useKeptChoice } from "../../../choices/use-kept-choice";
import { IconButton } from "../../../controls/IconButton";
import { QUERY } from "../map-memory";
import { changeMap } from "../map-store";
import { FOLDED, OPEN_GROUPS } from "../panel-memory";
import { PanelFilters } from "./PanelFilters";
import { PanelRail } from "./PanelRail";
import { PanelSearch } from "./PanelSearch";
import type { MapPanelProps } from "./panel-props";
import { useZoneCounts } from "./use-zone-counts";
import { ZoneChoice } from "./ZoneChoice";

/** What shows on the map, and the way to everything on it. */
export function MapPanel(props: MapPanelProps) {
  const { zone, record, items, shown, done, zones, find, onHit } = props;
  const { hideDone, panelFolded } = record.value;
  const [query, setQuery] = useKeptChoice(QUERY);
  // The letter that was typed shows before what it finds.
  const searched = useDeferredValue(query);
  const [openGroups, setOpenGroups] = useKeptChoice(OPEN_GROUPS);
  /** The panel was opened for its search. */
  const [isSearching, setSearching] = useState(false);

  const counts = useZoneCounts(items, shown, done.marks, hideDone);

  function fold(isFolded: boolean, isForSearch = false) {
    setSearching(isForSearch);
    FOLDED.choose(isFolded ? 1 : 0);
    void changeMap({ panelFolded: isFolded });
  }
  function openGroup(id: string, isOpen: boolean) {
    // Another group may have been pressed since this one was drawn.
    const others = OPEN_GROUPS.now().filter(open => open !== id);
    setOpenGroups(isOpen ? [...others, id] : others);
  }

  if (panelFolded) {
    return (
      <PanelRail
        groups={counts.groups}
        faction={zone.group}
        onOpen={() => fold(false)}
        onSearch={() => fold(false, true)}
        onGroup={id => {
          openGroup(id, true);
          fold(false);
        }}
      />
    );
  }
  return (
    <section className="map-panel" aria-label="Map filters">
      <div className="map-zone">
        <ZoneChoice zone={zone.key} />
        <IconButton
          icon="chevron"
          label="Fold the panel"
          className="map-fold"
          onClick={() => fold(true)}
        />
      </div>
      <PanelSearch
        query={query}
        searched={searched}
        onQuery={setQuery}
        zones={zones}
        find={find}
        onHit={onHit}
        startsHere={isSearching}
      />
      <PanelFilters
        {...props}
        counts={counts}
        openGroups={openGroups}
        onGroup={openGroup}
        isHidden={searched.trim() !== ""}
      />
    </section>
  );
}
