import { basename, join } from "node:path";
import type { Desktop, DesktopWindow } from "../../desktop/types";
import type { MeterOptions } from "../../shared/meter/engine/meter";
import type { MeterEvent, SelfEvent } from "../../shared/meter/events";
import { npcName } from "../../shared/meter/npcs";
import { Reading } from "../../shared/meter/reading";
import {
  type MeterControl,
  type MeterSettings,
  sanitise,
  settingsFromDisk,
} from "../../shared/meter/settings";
import type { MeterState, SelfRecord } from "../../shared/meter/types";
import type { SettingsFile } from "../settings-file";
import { unattended } from "../unattended";
import { LiveSource, type LiveStatus } from "./live";
import { LiveReading } from "./live-reading";
import { Pinger } from "./ping";
import { Playback } from "./playback";
import { loadRecording } from "./replay";
import { type Source, sourceState } from "./source";
import type { SystemTools } from "./system-tools";

/** Told what the live game says of the character being played. */
export interface ChecklistTap {
  readonly self: (self: SelfRecord) => void;
  readonly cleared: (mapId: number) => void;
  /** The game was closed, or is read no longer. */
  readonly left: () => void;
  /** It is read again, and nobody has logged in since. */
  readonly resumed: () => void;
}

export interface MeterDoors {
  readonly desktop: Pick<Desktop, "chooseFile" | "packaged" | "userFolder">;
  readonly settings: SettingsFile;
  /** Hands a state to every window. */
  readonly push: (state: MeterState) => void;
  /** The parent of its open-file dialog. */
  readonly window: () => DesktopWindow | null;
  readonly tools: SystemTools;
  readonly now?: () => number;
}

const KEY = "meter";
const PUSH_MS = 250;
const BOSS_HP = 10_000_000;

/** The damage meter: reads the live game or a recording, and tells every window what comes of it. */
export class MeterService {
  private settings: MeterSettings;
  private readonly now: () => number;
  private tap: ChecklistTap | null = null;

  private source: Source = { kind: "off" };
  /** What was read of the source, or of the last one. */
  private reading: Reading;
  /** Ends a fight that was running when the live game fell silent. */
  private breaker: NodeJS.Timeout | undefined;
  private speed = 1;
  private readonly ping: Pinger;
  private pusher: NodeJS.Timeout | undefined;

  constructor(private readonly doors: MeterDoors) {
    this.now = doors.now ?? Date.now;
    this.settings = settingsFromDisk(doors.settings.readSettings()[KEY]);
    this.ping = new Pinger(doors.tools.run, this.now);
    this.reading = this.newLiveReading();
    doors.settings.onFound(settings => {
      this.take(settingsFromDisk(settings[KEY]));
      this.autoStart();
    });
  }

  onGame(tap: ChecklistTap): void {
    this.tap = tap;
  }

  autoStart(): void {
    if (this.settings.enabled && this.settings.liveOnStart) this.startLive();
  }

  dispose(): void {
    this.close();
    clearTimeout(this.breaker);
  }

  getSettings(): MeterSettings {
    return this.settings;
  }

  /** Fails when the settings can't be written; they hold all the same. */
  updateSettings(patch: unknown): MeterSettings {
    // First: a meter that was switched off must not read on because of a full disk.
    this.take(sanitise(patch, this.settings));
    this.doors.settings.writeSettings({ [KEY]: this.settings });
    return this.settings;
  }

  state(): MeterState {
    const { meter } = this.reading;
    return {
      ...meter.snapshot(),
      ...sourceState(this.source, meter.seconds ?? 0),
      ping: this.ping.value,
    };
  }

  /** Answers the state after the control. Only opening a file takes a while. */
  async control(control: MeterControl): Promise<MeterState> {
    if (this.settings.enabled) {
      await this.obey(control);
      // The player may have switched the meter off while a file was being chosen.
      if (this.settings.enabled) this.push();
    }
    return this.state();
  }

  startLive(): void {
    if (this.source.kind === "live") return;
    this.close();
    // An evening's fights stay when the capture stopped in between; a recording's are another story.
    const reading = this.reading instanceof LiveReading ? this.reading : this.newLiveReading();
    this.reading = reading;
    const game = this.newLiveSource(reading);
    this.turnTo({ kind: "live", game });
    game.start();
  }

  private take(settings: MeterSettings): void {
    const { enabled } = this.settings;
    this.settings = settings;
    this.reading.meter.setRules(settings);
    if (!enabled || settings.enabled) return;
    this.close();
    this.push();
  }

  private obey(control: MeterControl): Promise<void> | void {
    const { meter } = this.reading;
    // The live game waits for nobody.
    const playback = this.source.kind === "file" ? this.source.playback : null;
    switch (control.type) {
      case "open-file":
        return this.openFile(control.path);
      case "live":
        return this.startLive();
      case "stop":
        return this.close();
      case "pause":
        return playback?.pause();
      case "resume":
        return playback?.resume();
      case "speed":
        this.speed = control.value;
        return playback?.setSpeed(control.value);
      case "reset":
        return meter.reset();
      case "mark-start":
        return meter.markStart();
      case "forget":
        meter.forget(control.id);
    }
  }

  private async openFile(asked?: string): Promise<void> {
    const path = asked ?? (await this.askForFile());
    if (path === null || !this.settings.enabled) return;
    this.close();
    const closed = this.source;
    const recording = await loadRecording(path);
    // Whatever was asked for meanwhile has put another value there, be it another "off".
    if (recording === null || this.source !== closed) return;

    this.reading = new Reading(this.meterOptions());
    const file = { name: basename(path), seconds: recording.seconds };
    const playback = new Playback(recording, this.reading, this.speed, this.now, () => {
      this.turnTo({ kind: "done", file });
      this.push();
    });
    this.turnTo({ kind: "file", file, playback });
    playback.start();
  }

  private askForFile(): Promise<string | null> {
    const kinds = [{ name: "Recordings", endings: ["pcapng", "bin"] }];
    const { desktop, window } = this.doors;
    return desktop.chooseFile(window(), { title: "Open a recording", kinds });
  }

  /** Closes whatever is open. Its numbers stay until the next source. */
  private close(): void {
    const { source } = this;
    if (source.kind === "file") source.playback.pause();
    if (source.kind === "live") {
      // First: its last words may be that a dungeon is cleared.
      source.game.stop();
      this.tellLeft();
    }
    this.turnTo({ kind: "off" });
  }

  /** The windows hear of a source for as long as it is open. */
  private turnTo(source: Source): void {
    this.source = source;
    clearInterval(this.pusher);
    if (source.kind !== "live" && source.kind !== "file") return;
    const push = unattended("meter", () => this.push());
    this.pusher = setInterval(push, PUSH_MS);
  }

  private meterOptions(): MeterOptions {
    const { fightEnd, idleCut } = this.settings;
    return { fightEnd, idleCut, bossHp: BOSS_HP, names: npcName, now: this.now };
  }

  private newLiveReading(): LiveReading {
    return new LiveReading(this.meterOptions(), event => this.heedLiveGame(event));
  }

  private heedLiveGame(event: MeterEvent): void {
    if (event.kind === "transfer" && this.source.kind === "live") {
      this.source.game.relook({ ip: event.ip, port: event.port });
    }
    if (event.kind === "cleared") this.tell(tap => tap.cleared(event.mapId));
    if (event.kind === "self") this.tell(tap => tap.self(selfRecord(event)));
  }

  private tell(say: (tap: ChecklistTap) => void): void {
    try {
      if (this.tap) say(this.tap);
    } catch (error) {
      console.warn("[meter] the checklist refused the game's word:", error);
    }
  }

  private tellLeft(): void {
    unattended("meter", () => this.tap?.left())();
  }

  private newLiveSource(reading: LiveReading): LiveSource {
    const { desktop, tools } = this.doors;
    const game: LiveSource = new LiveSource(
      {
        dir: tools.driverFolder,
        log: join(desktop.userFolder, "reader.log"),
        helloMs: desktop.packaged ? 60_000 : 600_000,
      },
      {
        onBytes: bytes => reading.push(bytes),
        onHole: count => reading.push(count),
        onConnection: connection => {
          if (reading.connect(connection)) this.tell(tap => tap.resumed());
        },
        onStatus: status => {
          const { source } = this;
          if (source.kind === "live" && source.game === game) this.liveChanged(status, reading);
        },
      },
      tools,
      reading.latest,
    );
    return game;
  }

  private liveChanged(status: LiveStatus, reading: LiveReading): void {
    const isGameClosed = status.kind === "waiting" && status.game === false;
    clearTimeout(this.breaker);
    if (status.kind === "reading") this.ping.start(status.server.split(":")[0] ?? "");
    else {
      this.ping.stop();
      this.breakOff(reading, isGameClosed ? 0 : reading.visitLeftMs);
    }
    if (status.kind === "stopped") return;
    if (status.kind === "refused") this.turnTo(status);
    this.push();
    // Without a connection the game may only be moving to another server.
    if (status.kind === "refused" || isGameClosed) this.tellLeft();
  }

  /** The running fight ends as soon as its visit to a server can't go on any more. */
  private breakOff({ meter }: LiveReading, afterMs: number): void {
    if (afterMs <= 0) {
      meter.breakOff();
      return;
    }
    const end = unattended("meter", () => {
      meter.breakOff();
      this.push();
    });
    this.breaker = setTimeout(end, afterMs);
  }

  private push(): void {
    this.doors.push(this.state());
  }
}

function selfRecord({ name, server, classId, level, itemLevel }: SelfEvent): SelfRecord {
  return { name, server, classId, level, itemLevel };
}
