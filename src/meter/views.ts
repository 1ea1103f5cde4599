import { EMPTY_FIGHT, type FightView, type MeterState } from "../../shared/meter/types";
import { isOverlayView, type OverlayView } from "../../shared/overlays/meter-overlay";

/** What a view shows. */
export interface ViewPick {
  /** Only "fight" can be without one: no fight has begun yet. */
  readonly fight: FightView | null;
  readonly kind: "session" | "fight" | "past";
  /** The past fight was forgotten. The session stands in until the page picks another view. */
  readonly gone: boolean;
}

export function viewFight(state: MeterState | null, view: OverlayView): ViewPick {
  const session = state?.session ?? EMPTY_FIGHT;
  if (view === "session") return { fight: session, kind: "session", gone: false };
  if (view === "fight") return { fight: thisFight(state), kind: "fight", gone: false };
  if (!state) return { fight: null, kind: "past", gone: false };
  const id = pastFightId(view);
  const past = pastFights(state).find(fight => fight.id === id);
  if (!past) return { fight: session, kind: "session", gone: true };
  return { fight: past, kind: "past", gone: false };
}

/** The running fight, else the newest past one. */
export function thisFight(state: MeterState | null): FightView | null {
  return state?.fight ?? pastFights(state)[0] ?? null;
}

/** Newest first. */
export function pastFights(state: MeterState | null): readonly FightView[] {
  return state?.history ?? [];
}

export function pastView(id: number): OverlayView {
  return `past:${id}`;
}

export function pastFightId(view: OverlayView): number | null {
  return view.startsWith("past:") ? Number(view.slice("past:".length)) : null;
}

/** For views read from what was stored. */
export function viewOrFight(view: unknown): OverlayView {
  return isOverlayView(view) ? view : "fight";
}
