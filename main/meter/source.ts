import { IDLE_METER_STATE, type MeterSource, type MeterState } from "../../shared/meter/types";
import type { LiveSource, LiveStatus } from "./live";
import type { Playback } from "./playback";

/** What the meter reads, with what belongs to it alone. */
export type Source =
  | { readonly kind: "off" }
  | { readonly kind: "live"; readonly game: LiveSource }
  /** The live game can't be read, for a reason in words for the user. */
  | { readonly kind: "refused"; readonly reason: string }
  | { readonly kind: "file"; readonly file: RecordingFile; readonly playback: Playback }
  /** The file was played to its end. */
  | { readonly kind: "done"; readonly file: RecordingFile };

interface RecordingFile {
  readonly name: string;
  /** 0 when unknown. */
  readonly seconds: number;
}

/** How the pages are told of it. `position` is how far a recording was played, in seconds. */
export function sourceState(
  source: Source,
  position: number,
): Pick<MeterState, "status" | "source"> {
  switch (source.kind) {
    case "off":
      return { status: "off", source: IDLE_METER_STATE.source };
    case "live": {
      const { current } = source.game;
      const status = current.kind === "reading" ? "reading" : "waiting";
      return { status, source: liveGame(liveLabel(current)) };
    }
    case "refused":
      return { status: "refused", source: liveGame(source.reason) };
    case "file": {
      const status = source.playback.isPaused ? "paused" : "reading";
      return { status, source: recording(source.file, position) };
    }
    case "done":
      return { status: "done", source: recording(source.file, position) };
  }
}

function liveGame(label: string | null): MeterSource {
  return { kind: "live", label, position: 0, length: 0 };
}

function recording({ name, seconds }: RecordingFile, position: number): MeterSource {
  return { kind: "file", label: name, position, length: seconds };
}

function liveLabel(status: LiveStatus): string | null {
  if (status.kind === "reading") return status.server;
  if (status.kind !== "waiting" || status.game === null) return null;
  return status.game
    ? "VAEL2 is running, but not connected to a game server yet"
    : "VAEL2 is not running";
}
