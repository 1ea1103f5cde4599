import { MAP_ICONS } from "../../../../shared/map/icons";
import type { LayerKey, LayerRun, MapLayer } from "../../../../shared/map/layers";
import type { MapZone } from "../../../../shared/map/map-zone";
import { numberText } from "../../../../shared/words/numbers";
import { Icon } from "../../../controls/Icon";
import { IconButton } from "../../../controls/IconButton";
import { oneStop } from "../../../controls/one-stop";
import { Later } from "../../../moments/Later";
import { MarkerImage } from "../MarkerImage";
import { turnLayers } from "../shown-layers";
import { LayerImage } from "./layer-images";
import type { CountedGroup, ZoneCounts } from "./use-zone-counts";

interface LayerGroupFoldProps {
  readonly group: CountedGroup;
  readonly counts: ZoneCounts;
  readonly zone: MapZone;
  readonly shown: ReadonlySet<LayerKey>;
  readonly isOpen: boolean;
  readonly onOpen: (isOpen: boolean) => void;
  /** A press here changes the map's layers: what follows from it shows here first. */
  readonly onPress: () => void;
}

const EYES = { all: "eye", some: "eyeHalf", none: "eyeOff" } as const;

/** One group of layers, with an eye that shows or hides them all. */
export function LayerGroupFold(props: LayerGroupFoldProps) {
  const { group, counts, zone, shown, isOpen, onOpen, onPress } = props;
  const { value, total, done } = group.count;
  const isOff = group.on === "none";
  return (
    <section className="map-group" aria-label={group.label}>
      <div className="map-group-head">
        <button
          type="button"
          className="map-group-fold"
          aria-expanded={isOpen}
          onClick={() => onOpen(!isOpen)}
        >
          <Icon name="chevron" />
          {group.label}
        </button>
        <span
          className="map-share"
          title={done ? "Done for the character / in this zone" : "On the map / in this zone"}
        >
          <b>{numberText(value)}</b>/{numberText(total)}
          {done && " done"}
        </span>
        <IconButton
          icon={EYES[group.on]}
          label={`${isOff ? "Show" : "Hide"} ${group.label.toLowerCase()}`}
          aria-pressed={group.on === "all"}
          onClick={() => {
            onPress();
            turnLayers(
              group.layers.map(({ key }) => key),
              isOff,
            );
          }}
        />
      </div>
      {isOpen && (
        <Later>
          <div ref={oneStop}>
            {group.runs.map(run => (
              <Run key={run.label} {...{ run, counts, zone, shown, onPress }} />
            ))}
          </div>
        </Later>
      )}
    </section>
  );
}

interface RunProps extends Pick<LayerGroupFoldProps, "counts" | "zone" | "shown" | "onPress"> {
  readonly run: LayerRun;
}

function Run({ run, ...rest }: RunProps) {
  const icon = run.family && MAP_ICONS.families[run.family]?.icon;
  return (
    <>
      {run.label && (
        <h4>
          {icon && <MarkerImage picture={{ file: icon }} />}
          {run.label}
        </h4>
      )}
      <div className="map-layers">
        {run.layers.map(layer => (
          <LayerButton key={layer.key} layer={layer} {...rest} />
        ))}
      </div>
    </>
  );
}

interface LayerButtonProps extends Omit<RunProps, "run"> {
  readonly layer: MapLayer;
}

function LayerButton({ layer, counts, zone, shown, onPress }: LayerButtonProps) {
  const { key, kind, label } = layer;
  const isShown = shown.has(key);
  const count = counts.layers.get(key) ?? 0;
  const progress = counts.progress.find(entry => entry.kind === kind);
  return (
    <button
      type="button"
      className="map-layer"
      aria-pressed={isShown}
      data-none={count === 0 || undefined}
      title={count === 0 ? `None in ${zone.name}` : undefined}
      onClick={() => {
        onPress();
        turnLayers([key], !isShown);
      }}
    >
      <LayerImage layer={layer} faction={zone.group} />
      <span>{label}</span>
      <small>{progress && count > 0 ? `${progress.done}/${count}` : numberText(count)}</small>
    </button>
  );
}
