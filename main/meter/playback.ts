import type { Reading } from "../../shared/meter/reading";
import { unattended } from "../unattended";
import { type Recording, slices } from "./replay";

const SLICE_BYTES = 4096;
/** The loop is given back after so many bytes. */
const BURST_BYTES = 256 * 1024;
const PAUSE_MS = 50;
/** A step that comes so much later was held up by a computer that slept, or by a clock that was set. */
const LATE_MS = 5_000;

/** Replays a recording into a reading, at a pace set by the stream's own clock. */
export class Playback {
  private readonly pieces;
  private timer: NodeJS.Timeout | undefined;
  private paused = false;
  private lastStepMs = 0;
  /** The pace counts from this moment, in stream seconds and wall-clock milliseconds. */
  private base: { readonly seconds: number; readonly wallMs: number } | null = null;

  constructor(
    recording: Recording,
    private readonly reading: Reading,
    /** 2 is twice as fast as the game was, 0 as fast as possible. */
    private speed: number,
    private readonly now: () => number,
    private readonly onEnd: () => void,
  ) {
    this.pieces = slices(recording, SLICE_BYTES);
  }

  start(): void {
    this.step();
  }

  get isPaused(): boolean {
    return this.paused;
  }

  pause(): void {
    this.paused = true;
    clearTimeout(this.timer);
  }

  resume(): void {
    if (!this.paused) return;
    this.paused = false;
    this.rebase();
    this.step();
  }

  setSpeed(speed: number): void {
    this.speed = speed;
    this.rebase();
  }

  private step(): void {
    const now = this.now();
    if (Math.abs(now - this.lastStepMs) > LATE_MS) this.rebase();
    this.lastStepMs = now;
    let fed = 0;
    while (fed < BURST_BYTES && !this.isAhead()) {
      const { value: piece, done } = this.pieces.next();
      if (done) {
        this.onEnd();
        return;
      }
      this.reading.push(piece);
      if (typeof piece !== "number") fed += piece.length;
      if (!this.base) this.rebase();
    }
    const step = unattended("meter", () => this.step());
    this.timer = setTimeout(step, fed < BURST_BYTES ? PAUSE_MS : 0);
  }

  /** Until the stream's first tick there is no clock to wait for. */
  private isAhead(): boolean {
    if (this.speed === 0 || !this.base) return false;
    const seconds = (this.reading.meter.seconds ?? 0) - this.base.seconds;
    return seconds * 1000 > (this.now() - this.base.wallMs) * this.speed;
  }

  private rebase(): void {
    const { seconds } = this.reading.meter;
    this.base = seconds === null ? null : { seconds, wallMs: this.now() };
  }
}
