import { type KeyboardEvent, useId, useMemo, useState } from "react";
import type { SearchHit } from "../../../../shared/map/search-index";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import { LONGEST_PASTE } from "../../../../shared/share-code";
import { numberText } from "../../../../shared/words/numbers";
import { SearchBox } from "../../../controls/SearchBox";
import { type FindOnMap, NOTHING_FOUND } from "../search/use-map-search";
import { HitList } from "./HitList";

interface PanelSearchProps {
  readonly query: string;
  /** What the hits are for: it follows a moment later. */
  readonly searched: string;
  readonly onQuery: (query: string) => void;
  readonly zones: ZoneTable;
  readonly find: FindOnMap;
  readonly onHit: (hit: SearchHit) => void;
  /** The player opened the panel to search. */
  readonly startsHere: boolean;
}

/** The field keeps the focus; its keys act on the active hit. */
export function PanelSearch(props: PanelSearchProps) {
  const { query, searched, onQuery, zones, find, onHit, startsHere } = props;
  const id = useId();
  const [active, setActive] = useState(0);
  const isSearching = searched.trim() !== "";
  const { groups, count } = useMemo(
    () => (isSearching ? find(searched) : NOTHING_FOUND),
    [find, searched, isSearching],
  );
  const hits = groups.flatMap(group => group.hits);

  function search(text: string) {
    onQuery(text);
    setActive(0);
  }

  /** Who types quickly means the words in the field, whatever the list still shows. */
  function hitToPick(): SearchHit | undefined {
    if (searched === query) return hits[active];
    return query.trim() === "" ? undefined : find(query).groups[0]?.hits[0];
  }

  function moveTo(place: number) {
    setActive(place);
    document.getElementById(`${id}-${place}`)?.scrollIntoView?.({ block: "nearest" });
  }

  function onKeyDown(event: KeyboardEvent) {
    const act = actionOf(event.key);
    if (!act) return;
    event.preventDefault();
    // What the field has used closes nothing on the map.
    event.stopPropagation();
    act();
  }

  function actionOf(key: string): (() => void) | null {
    switch (key) {
      case "ArrowDown":
        return () => moveTo(Math.max(0, Math.min(active + 1, hits.length - 1)));
      case "ArrowUp":
        return () => moveTo(Math.max(0, active - 1));
      case "Enter": {
        const hit = hitToPick();
        return hit ? () => onHit(hit) : null;
      }
      case "Escape":
        return query === "" ? null : () => search("");
      default:
        return null;
    }
  }

  return (
    <>
      <SearchBox
        value={query}
        onSearch={search}
        label="Search the map"
        placeholder="Names, items, places or x, y"
        maxLength={LONGEST_PASTE}
        role="combobox"
        aria-expanded={hits.length > 0}
        aria-controls={id}
        aria-activedescendant={hits.length > 0 ? `${id}-${active}` : undefined}
        autoFocus={startsHere}
        onKeyDown={onKeyDown}
      />
      {isSearching && (
        <HitList
          id={id}
          groups={groups}
          zones={zones}
          active={active}
          onActive={setActive}
          onHit={onHit}
        />
      )}
      {count > hits.length && (
        <p className="map-more">
          The best {hits.length} of {numberText(count)}: type more to find the others
        </p>
      )}
    </>
  );
}
