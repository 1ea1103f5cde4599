import { dirname, join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { isYoung } from "../../shared/is-young";
import type { PatchBoardName, PatchNotesView, PatchSources } from "../../shared/patches/types";
import { DAY, HOUR } from "../../shared/units";
import { readPatchAsk } from "./ask";
import { BOARDS, isSwitchedOn, type PatchBoard } from "./boards";
import { postToRead, withChronicle, without, withText } from "./change-copy";
import { type PatchNotesCopy, readCopy } from "./copy";
import { KeptFile } from "./kept-file";
import { merge } from "./merge";
import { isRegional } from "./newest-posts";
import { Publisher } from "./publisher";
import { type Reach, readBoards } from "./read-boards";
import { readTexts } from "./read-texts";
import { RequestLine, said } from "./request-line";
import { keptSources, NO_SOURCES } from "./sources";
import { viewOf } from "./view";

const PATCH_TTL_MS = 6 * HOUR;
const CHRONICLE_REST_MS = DAY;

export interface PatchNotesDoors {
  /** Where the kept copy lies; the switches lie beside it. */
  readonly file: string;
  readonly fetch: typeof globalThis.fetch;
  readonly now: () => number;
  readonly version: string;
  readonly log: (line: string) => void;
  /** Told when a read under way has brought something. */
  readonly onNews?: () => void;
  readonly sleep?: (ms: number) => Promise<unknown>;
}

/** The later ones bring all that the earlier ones do. */
const REACHES: readonly Reach[] = ["due", "newest", "older"];

/** Reads the publisher's patch notes when somebody asks, and keeps a copy of them. */
export class PatchNotesService {
  private readonly file: KeptFile;
  private readonly sourcesFile: KeptFile;
  private readonly publisher: Publisher;

  /** Both files are read when the first look needs them. */
  private loading: Promise<void> | null = null;
  /** Never changed in place. */
  private copy: PatchNotesCopy | null = null;
  /** The switches in force. */
  private sources = NO_SOURCES;
  /** Those that the player set; they wait for a refresh under way. */
  private chosen = NO_SOURCES;
  /** A copy that lacks texts, or the newest of a board, is read again whatever its age. */
  private readSoon = false;

  private refreshing: { readonly reach: Reach; readonly view: Promise<PatchNotesView> } | null =
    null;
  private error: string | null = null;
  private failed: readonly PatchBoardName[] = [];

  constructor(private readonly doors: PatchNotesDoors) {
    this.file = new KeptFile(doors.file);
    this.sourcesFile = new KeptFile(join(dirname(doors.file), "patch-notes-sources.json"));
    this.publisher = new Publisher(new RequestLine({ sleep: pause, ...doors }));
  }

  /** The Patch Notes tab's one door. */
  async ask(raw: unknown): Promise<PatchNotesView> {
    const { kept, force, older, body, sources } = readPatchAsk(raw);
    if (sources) return this.setSources(sources);
    if (body) return this.openBody(body);
    if (kept) return this.load().then(() => this.view());
    return this.get(older ? "older" : force ? "newest" : "due");
  }

  /** The copy, read anew when it is old, when that is asked for, or when there is none. */
  async get(reach: Reach = "due"): Promise<PatchNotesView> {
    await this.load();
    const { refreshing } = this;
    if (refreshing && REACHES.indexOf(refreshing.reach) >= REACHES.indexOf(reach)) {
      return refreshing.view;
    }
    if (refreshing) {
      await refreshing.view;
      return this.get(reach);
    }
    if (reach === "due" && this.isFresh()) return this.view();
    const view = this.refresh(reach).finally(() => {
      this.refreshing = null;
    });
    this.refreshing = { reach, view };
    return view;
  }

  private isFresh(): boolean {
    const fetchedAt = this.copy?.fetchedAt ?? null;
    return (
      !this.readSoon && fetchedAt !== null && isYoung(fetchedAt, this.doors.now(), PATCH_TTL_MS)
    );
  }

  /** The list of posts shows as soon as it is there; the texts follow one by one. */
  private async refresh(reach: Reach): Promise<PatchNotesView> {
    this.readSoon = false;
    const { publisher, doors } = this;
    const boards = this.boards();
    const { reads, failed } = await readBoards(boards, reach, this.copy, { publisher, ...doors });
    const updates = failed.find(({ board }) => board.board === "updates");
    this.error = updates ? `Could not read the Updates board: ${updates.reason}` : null;
    this.failed = failed.map(({ board }) => board.board);
    this.readSoon ||= failed.length > 0;
    const reasons = failed.map(({ board, reason }) => `${board.alias}: ${reason}`).join("; ");
    if (reads.length === 0) {
      doors.log(`refresh failed: ${reasons}`);
      return this.view();
    }
    if (reasons) doors.log(`a board not read, its last copy kept: ${reasons}`);

    const { copy, unchecked } = merge(this.copy, boards, reads, doors.now());
    this.show(copy);
    const texts = { publisher, ...doors, copy: () => this.copy, show: this.show };
    await Promise.all([this.readChronicle(reach), readTexts(unchecked, texts)]);
    await this.keep();
    return this.view();
  }

  private async readChronicle(reach: Reach): Promise<void> {
    const { publisher, doors, copy } = this;
    const now = doors.now();
    const readAt = copy?.chronicleAt ?? null;
    if (reach !== "older" && readAt !== null && isYoung(readAt, now, CHRONICLE_REST_MS)) return;
    try {
      const milestones = await publisher.chronicle();
      const isKnown = copy?.articles.some(({ board }) => board === "chronicle");
      if (isKnown && milestones.length === 0) throw new Error("it answered without its milestones");
      if (this.copy) this.show(withChronicle(this.copy, milestones, now));
    } catch (error) {
      doors.log(`the Chronicle not read, its last copy kept: ${said(error)}`);
    }
  }

  private async setSources(patch: Partial<PatchSources>): Promise<PatchNotesView> {
    await this.load();
    this.chosen = { ...this.chosen, ...patch };
    // At once: the program may end before a refresh does.
    const keeping = this.sourcesFile
      .write(() => JSON.stringify(this.chosen))
      .catch(error => this.doors.log(`switches not kept: ${said(error)}`));
    // Whoever waited too may have begun another one, which knows the old switches only.
    while (this.refreshing) await this.refreshing.view;
    const before = this.boards();
    this.sources = { ...this.sources, ...patch };
    const boards = this.boards();
    const isNew = boards.some(board => !before.includes(board));
    // Whoever looks from now on waits for it too.
    this.readSoon ||= isNew;
    const left = before.filter(board => !boards.includes(board));
    if (this.copy && left.length > 0) {
      this.copy = without(left, this.copy);
      await this.keep();
    }
    await keeping;
    return isNew ? this.get() : this.view();
  }

  /** A post that was just opened. */
  private async openBody(id: string): Promise<PatchNotesView> {
    await this.load();
    // Only a post that isn't listed yet has to wait for the list.
    if (!this.copy?.articles.some(post => post.id === id)) await this.refreshing?.view;
    const post = postToRead(this.copy, id);
    if (post) {
      try {
        const read = await this.publisher.body(post, true);
        if (this.copy) this.copy = withText(this.copy, read);
        await this.keep();
      } catch (error) {
        this.doors.log(`notes of ${id} not read on opening: ${said(error)}`);
      }
    }
    return this.view();
  }

  private load(): Promise<void> {
    this.loading ??= this.read();
    return this.loading;
  }

  private async read(): Promise<void> {
    const [text, sources] = await Promise.all([this.file.read(), this.sourcesFile.read()]);
    this.sources = keptSources(sources);
    this.chosen = this.sources;
    const kept = text === null ? null : readCopy(text);
    if (!kept) return;
    // A program that was killed may have kept the switches alone, and boards that seem read would rest.
    const boards = this.boards();
    const copy = without(
      BOARDS.filter(board => !boards.includes(board)),
      kept,
    );
    this.copy = copy;
    const isWaiting = copy.articles.some(
      post => !isRegional(post) && copy.unpictured.includes(post.id),
    );
    const now = this.doors.now();
    // One that failed before the program ended was last read longer ago than the others.
    const isMissed = ({ alias, every }: PatchBoard) => {
      const { read, at = 0 } = copy.paging[alias] ?? {};
      return !isYoung(read ?? at, now, Math.max(every, PATCH_TTL_MS));
    };
    this.readSoon = isWaiting || boards.some(isMissed);
  }

  /** Takes what a read under way has brought. */
  private readonly show = (copy: PatchNotesCopy): void => {
    this.copy = copy;
    this.doors.onNews?.();
  };

  private async keep(): Promise<void> {
    const { copy } = this;
    await this.file
      .write(() => JSON.stringify(copy))
      .catch(error => this.doors.log(`copy not kept: ${said(error)}`));
  }

  private boards(): PatchBoard[] {
    return BOARDS.filter(board => isSwitchedOn(board, this.sources));
  }

  private view(): PatchNotesView {
    const { copy, sources, error, failed } = this;
    return viewOf({ copy, sources, boards: this.boards(), error, failed });
  }
}

/** Timers may end early, and requests travel for different times: a pause is never too short. */
const pause = (ms: number) => sleep(ms + 20);
