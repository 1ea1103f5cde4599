import type { LayerKey } from "../../../shared/map/layers";

/** The layers on the map, and the ways to change them. */
export interface LayerChoice {
  readonly shown: ReadonlySet<LayerKey>;
  /** Null brings the layers back that show by themselves. */
  readonly show: (keys: readonly LayerKey[] | null) => void;
  /** Shows or hides some, whatever became of the others meanwhile. */
  readonly turn: (keys: readonly LayerKey[], isOn: boolean) => void;
}
