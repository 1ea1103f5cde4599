import { LAYERS } from "../../../shared/map/layers";
import {
  applyMapPatch,
  DEFAULT_MAP,
  type MapPatch,
  type MapSettings,
} from "../../../shared/map/settings";
import { bridge } from "../../bridge";
import { optimisticStore, useOptimisticStore } from "../../records/optimistic-store";
import { FOLDED } from "./panel-memory";

const store = optimisticStore<MapSettings, MapPatch>({
  start: { ...DEFAULT_MAP, panelFolded: FOLDED.now() === 1 },
  ask: () => bridge.getMap(),
  listen: listener => {
    // The main process moves marks when the characters change, and tells nobody.
    let known = "";
    bridge.onChecklist(({ settings, you }) => {
      const now = JSON.stringify([settings.characters.map(({ key }) => key), you]);
      if (now === known) return;
      known = now;
      void bridge.getMap().then(listener);
    });
  },
  apply: (kept, patch) => applyMapPatch(kept, patch, LAYERS),
  send: patch => bridge.setMap(patch),
});

/** Shows at once, whatever the disk says. */
export const changeMap = store.change;

/** The settings as they are after the last change, which may not have been drawn yet. */
export const mapNow = store.now;

export const useMapSettings = () => useOptimisticStore(store);
