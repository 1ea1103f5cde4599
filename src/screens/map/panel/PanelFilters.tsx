import { useState } from "react";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { LAYERS, type LayerKey } from "../../../../shared/map/layers";
import { sameLayers } from "../../../../shared/map/visible";
import { ToggleSwitch } from "../../../controls/ToggleSwitch";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { Following, Later } from "../../../moments/Later";
import { changeMap } from "../map-store";
import { DEFAULT_LAYERS, showLayers } from "../shown-layers";
import { DoneProgress } from "./DoneProgress";
import { LayerGroupFold } from "./LayerGroupFold";
import { LinkBanners } from "./LinkBanners";
import { Presets } from "./Presets";
import type { MapPanelProps } from "./panel-props";
import type { ZoneCounts } from "./use-zone-counts";

interface PanelFiltersProps extends MapPanelProps {
  readonly counts: ZoneCounts;
  readonly openGroups: readonly string[];
  readonly onGroup: (id: string, isOpen: boolean) => void;
  /** Search hits stand in its place; it keeps its own for when they go. */
  readonly isHidden: boolean;
}

export function PanelFilters(props: PanelFiltersProps) {
  const { zone, record, shown, done, link } = props;
  const { counts, openGroups, onGroup, isHidden } = props;
  const [pressedGroup, setPressedGroup] = useState<string | null>(null);
  const layers = [...shown];
  const keptScroll = useKeptScroll("map-filters");
  return (
    // Hidden behind a search's hits, it can't be scrolled to where it was left.
    <div ref={isHidden ? undefined : keptScroll} className="map-filters" hidden={isHidden}>
      <LinkBanners link={link} />
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms. */}
      <div className="map-show" role="group" aria-label="Show">
        <span>Show</span>
        {CHOICES.map(({ label, keys }) => (
          <button
            key={label}
            type="button"
            className="btn btn-s"
            aria-pressed={sameLayers(keys ?? DEFAULT_LAYERS, layers)}
            onClick={() => showLayers(keys)}
          >
            {label}
          </button>
        ))}
      </div>
      <Presets record={record} shown={shown} />
      <div className="map-switches">
        {SWITCHES.map(({ key, label, title }) => (
          <ToggleSwitch
            key={key}
            className="switch-row"
            label={label}
            title={title}
            on={record.value[key]}
            onChange={on => changeMap({ [key]: on })}
          />
        ))}
      </div>
      <DoneProgress progress={counts.progress} done={done} />
      <Later>
        {counts.groups.map(group => (
          <Following key={group.id} isPressed={group.id === pressedGroup}>
            <LayerGroupFold
              group={group}
              counts={counts}
              zone={zone}
              shown={shown}
              onPress={() => setPressedGroup(group.id)}
              isOpen={openGroups.includes(group.id)}
              onOpen={isOpen => {
                setPressedGroup(group.id);
                onGroup(group.id, isOpen);
              }}
            />
          </Following>
        ))}
        <p className="map-credit">{sourceNote(CREDIT)}</p>
      </Later>
    </div>
  );
}

const CHOICES: readonly { readonly label: string; readonly keys: readonly LayerKey[] | null }[] = [
  { label: "All", keys: LAYERS },
  { label: "None", keys: [] },
  { label: "Default", keys: null },
];

interface MapSwitch {
  readonly key: "names" | "hideDone" | "zoneNames" | "borders";
  readonly label: string;
  readonly title?: string;
}

const SWITCHES: readonly MapSwitch[] = [
  {
    key: "names",
    label: "Names on map",
    title: "The places' names under their pins, as they fit",
  },
  { key: "hideDone", label: "Hide done" },
  {
    key: "zoneNames",
    label: "Zone names",
    title: "The areas' names on the ground (the map's picture has its own words)",
  },
  {
    key: "borders",
    label: "Zone borders",
    title: "The areas' borders as lines, the one under the pointer lit",
  },
];

/** Whoever puts the game's own data in names its authors here. */
const CREDIT =
  "Markers and borders: the community's data, changed, under CC BY-NC 4.0. Map pictures and pins: NC.";
