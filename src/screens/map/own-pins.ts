import { markInstant } from "../../../shared/map/instants";
import type { SharedSpot } from "../../../shared/map/pin-code";
import { MAX_PINS, pinLabel } from "../../../shared/map/pins";
import type { MapSettings } from "../../../shared/map/settings";
import { ZONE_NAMES } from "../../../shared/map/zones";
import { randomId } from "../../../shared/random-id";
import { recordOf } from "../../../shared/untrusted";
import { storedChoice } from "../../choices/use-kept-choice";
import { leaveWayBack } from "../../moments/ways-back";
import type { OptimisticRecord } from "../../records/optimistic-store";
import { changeMap, mapNow } from "./map-store";

export const NOT_LOADED_WORDS = "The settings have not loaded yet.";

/** Why no pin can be added now; null when one can. */
export function pinRefusal({ value, status }: OptimisticRecord<MapSettings>): string | null {
  // A list made from the defaults would replace the kept one.
  if (status !== "ready") return NOT_LOADED_WORDS;
  return value.pins.length >= MAX_PINS ? `${MAX_PINS} at most: remove one first` : null;
}

/** Answers the new pin's id. */
export function addPin({ zone, x, y, label }: SharedSpot): string {
  const id = randomId("pin-");
  void changeMap({ pins: [...mapNow().pins, { id, zone, x, y, label, at: markInstant() }] });
  return id;
}

export function removePin(id: string): void {
  const { pins } = mapNow();
  const place = pins.findIndex(pin => pin.id === id);
  const pin = pins[place];
  if (!pin) return;
  void changeMap({ pins: pins.toSpliced(place, 1) });
  leaveWayBack({
    words: pin.label ? `Pin "${pin.label}" removed` : `Pin in ${ZONE_NAMES[pin.zone]} removed`,
    // There must be a place for it.
    part: () => mapNow().pins.length >= MAX_PINS,
    undo: () => void changeMap({ pins: mapNow().pins.toSpliced(place, 0, pin) }),
  });
}

interface PinWords {
  readonly id: string;
  readonly words: string;
}

/** What is being typed for a pin. The page may go before the settings have it: the next one sees to it. */
export const PIN_WORDS = storedChoice<PinWords | null>("corvanta.draft.pin", stored => {
  const { id, words } = recordOf<PinWords>(stored);
  return typeof id === "string" && typeof words === "string" ? { id, words } : null;
});

/** Does nothing for a pin that is gone: its last words may come after its end. */
export async function keepPinWords(): Promise<void> {
  const typed = PIN_WORDS.now();
  const { pins } = mapNow();
  const label = pinLabel(typed?.words);
  const pin = pins.find(({ id }) => id === typed?.id);
  if (!pin || label === null || label === pin.label) return;
  await changeMap({ pins: pins.map(other => (other === pin ? { ...pin, label } : other)) });
}

/** Nobody types them any more. */
export function endPinWords(): void {
  if (PIN_WORDS.now()) PIN_WORDS.choose(null, keepPinWords());
}
