import type { ChecklistCharacter } from "../../../../shared/checklist/types";
import type { Instants } from "../../../../shared/map/instants";
import type { MapItem, PinItem } from "../../../../shared/map/items";
import type { MapZone } from "../../../../shared/map/map-zone";
import type { MapRow } from "../../../../shared/map/rows";
import type { ClockView } from "../../../../shared/timers/time-words";
import type { Timer, TimerState } from "../../../../shared/timers/types";

/** What the cards of markers read from the page. */
export interface CardKit {
  readonly zone: MapZone;
  readonly now: number;
  readonly clock: ClockView;
  /** Null while the schedule loads, and for a timer it lacks. */
  readonly timer: (id: string) => LinkedTimer | null;
  readonly taskName: (id: string) => string | null;
  /** When the chosen character marked it done. */
  readonly doneAt: (item: MapItem) => number | null;
  /** Whose done marks show; null without characters. */
  readonly character: Pick<ChecklistCharacter, "name"> | null;
  readonly checked: Instants;
  readonly checkHours: number;
  /** What an NPC drops, most likely first. Null while that loads, empty when it failed. */
  readonly drops: (npc: number) => readonly CardDrop[] | null;
  /** The zone's nodes of a material. */
  readonly materialCount: (material: string) => number;
  /** Why no pin can be added now; null when one can. */
  readonly pinRefusal: string | null;
  /** The player finds the card open as he left it: it doesn't take the focus. */
  readonly isFound: boolean;
}

export interface LinkedTimer {
  readonly def: Timer;
  readonly state: TimerState;
}

export interface CardDrop {
  readonly id: number;
  /** These are null for an item that the index lacks. */
  readonly name: string | null;
  readonly grade: string | null;
  readonly gradeName: string | null;
  /** In percent. */
  readonly rate: number | null;
}

/** What a pinned card can do. Each sends one change of the map's settings at most. */
export interface MarkerActions {
  readonly toggleDone: (row: MapRow) => void;
  /** Stamps a hidden cube spot as looked at, or clears the stamp. */
  readonly check: (row: MapRow, on: boolean) => void;
  readonly setHours: (hours: number) => void;
  /** These two answer whether the clipboard took the text. */
  readonly copyPosition: (item: MapItem) => Promise<boolean>;
  readonly share: (item: MapItem) => Promise<boolean>;
  /** Opens a route of the program. */
  readonly go: (path: string) => void;
  /** Makes the temporary spot a pin. */
  readonly keepPin: (spot: PinItem) => void;
  readonly removePin: (pin: PinItem) => void;
  readonly close: () => void;
}
