import "./ShowOnMap.css";
import { useNavigate } from "react-router";
import { Icon } from "../controls/Icon";
import { type MapTarget, useMapPath } from "./use-map-path";

type ShowOnMapProps = MapTarget & {
  /** "pill" is a small chip, "link" says it in words. */
  readonly variant?: "link" | "pill";
};

/** Leads to a thing's place on the map. Nothing shows for a thing without one. */
export function ShowOnMap({ variant = "link", ...target }: ShowOnMapProps) {
  const path = useMapPath(target);
  return path === null ? null : <MapButton path={path} isPill={variant === "pill"} />;
}

function MapButton({ path, isPill }: { readonly path: string; readonly isPill: boolean }) {
  const navigate = useNavigate();
  const open = () => void navigate(path);
  return isPill ? (
    <button
      type="button"
      className="chip mpl-pill"
      title="Show it on the Interactive Map"
      aria-label="Show on map"
      onClick={open}
    >
      <Icon name="pin" />
      Map
    </button>
  ) : (
    <button type="button" className="mpl-link" onClick={open}>
      <Icon name="pin" />
      <span>Show on map</span>
      <Icon name="arrow" className="icon mpl-arrow" />
    </button>
  );
}
