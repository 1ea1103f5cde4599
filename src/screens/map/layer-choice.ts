import type { LayerKey } from "../../../shared/map/layers";

/** Layers that show together. */
export interface LayerChoice {
  readonly layers: readonly LayerKey[];
  /** By the group, what its eye has hidden of them. */
  readonly hidden: Readonly<Record<string, readonly LayerKey[]>>;
}
