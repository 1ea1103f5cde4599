import type { RefObject } from "react";
import { ZOOM_IN_LIMIT, ZOOM_OUT_LIMIT } from "../../../../shared/map/zoom";
import { Icon } from "../../../controls/Icon";
import type { IconName } from "../../../controls/icon-paths";
import { SteadyButton } from "../../../controls/SteadyButton";
import type { MapCanvasHandle } from "../canvas/types";

/** How close the map is; both are 0 until it has told. */
export interface ViewZoom {
  readonly zoom: number;
  /** The zoom at which the whole zone shows. */
  readonly fit: number;
}

const STEP = 0.5;
/** Zooms are fractions: the last step may miss its limit by a hair. */
const HAIR = 0.01;

export function isClosest({ zoom, fit }: ViewZoom): boolean {
  return zoom >= fit + ZOOM_IN_LIMIT - HAIR;
}

interface ZoomToolsProps {
  readonly view: ViewZoom;
  readonly canvas: RefObject<MapCanvasHandle | null>;
}

export function ZoomTools({ view, canvas }: ZoomToolsProps) {
  const isFarthest = view.zoom <= view.fit - ZOOM_OUT_LIMIT + HAIR;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms.
    <div className="map-zoom" role="group" aria-label="Zoom">
      <Tool
        label="Zoom in"
        icon="plus"
        isOff={isClosest(view)}
        onPress={() => canvas.current?.zoomBy(STEP)}
      />
      <Tool
        label="Zoom out"
        icon="minus"
        isOff={isFarthest}
        onPress={() => canvas.current?.zoomBy(-STEP)}
      />
      <Tool label="The whole zone" icon="fit" onPress={() => canvas.current?.fit()} />
    </div>
  );
}

interface ToolProps {
  readonly label: string;
  readonly icon: IconName;
  readonly isOff?: boolean;
  readonly onPress: () => void;
}

function Tool({ label, icon, isOff = false, onPress }: ToolProps) {
  return (
    <SteadyButton
      className="map-tool"
      aria-label={label}
      title={label}
      isOff={isOff}
      onClick={onPress}
    >
      <Icon name={icon} />
    </SteadyButton>
  );
}
