import { isYoung } from "../../shared/is-young";
import { type PatchArticle, type PatchKind, UPDATES_BOARD_URL } from "../../shared/patches/types";
import { DAY } from "../../shared/units";
import type { BoardPost } from "./answers";
import { articleUrl, type PatchBoard } from "./boards";
import { holdsChanges } from "./changes";
import {
  type BoardWalk,
  MAX_ARTICLES,
  MAX_QUIET,
  type PatchNotesCopy,
  READER_VERSION,
} from "./copy";
import { announcementKind } from "./kinds";
import { postPictures } from "./post-pictures";
import type { Publisher } from "./publisher";
import { isSilence, said } from "./request-line";
import { type BoardRead, readBoard, resting, when } from "./walk";

const MAX_BODIES = 12;
/** So many time-outs end the reading of texts: the list of posts waits for it. */
const MAX_SILENCES = 2;
const CHRONICLE_REST_MS = DAY;

export interface RefreshDoors {
  readonly publisher: Publisher;
  readonly now: () => number;
  readonly log: (line: string) => void;
  /** As it stands at that moment: a post that is opened meanwhile gets its text there. */
  readonly copy: () => PatchNotesCopy | null;
}

export interface FailedBoard {
  readonly board: PatchBoard;
  readonly reason: string;
}

/** One read of the boards, the Chronicle and the texts of the newest posts. */
export class Refresh {
  /** Boards whose newest page could not be read. */
  readonly failed: FailedBoard[] = [];

  private readonly now: number;
  private readonly old: PatchNotesCopy | null;
  private readonly oldPosts: ReadonlyMap<string, PatchArticle>;
  private readonly unpictured: Set<string>;
  private readonly quiet: Map<string, string>;
  private readonly paging: Record<string, BoardWalk | undefined>;
  private readonly reads = new Map<PatchBoard, BoardRead>();
  private readonly posts = new Map<string, PatchArticle>();
  /** Maintenance notices show only once their text is known to list changes. */
  private readonly unchecked = new Map<string, PatchArticle>();
  private chronicleAt: number | null;

  constructor(
    private readonly boards: readonly PatchBoard[],
    private readonly older: boolean,
    private readonly doors: RefreshDoors,
  ) {
    this.now = doors.now();
    this.old = doors.copy();
    this.oldPosts = new Map(this.old?.articles.map(post => [post.id, post]));
    this.unpictured = new Set(this.old?.unpictured);
    this.quiet = new Map(this.old?.quiet.map(({ id, updatedAt }) => [id, updatedAt]));
    this.paging = { ...this.old?.paging };
    this.chronicleAt = this.old?.chronicleAt ?? null;
  }

  /** Answers whether any board could be read: only then there is a new copy. */
  async run(): Promise<boolean> {
    await this.readBoards();
    const reasons = this.failed.map(({ board, reason }) => `${board.alias}: ${reason}`).join("; ");
    if (this.reads.size === 0) {
      this.doors.log(`refresh failed: ${reasons}`);
      return false;
    }
    if (reasons) this.doors.log(`a board not read, its last copy kept: ${reasons}`);
    for (const read of this.reads.values()) this.takeListed(read);
    this.takeKept();
    await this.readChronicle();
    await this.readBodies();
    return true;
  }

  newCopy(): PatchNotesCopy {
    const isUpdatesRead = !this.failed.some(({ board }) => board.board === "updates");
    const latest = new Map(this.doors.copy()?.articles.map(post => [post.id, post]));
    const articles = newestOf(this.posts.values()).map(post => {
      const opened = post.blocks ? undefined : latest.get(post.id);
      if (!opened?.blocks || opened.updatedAt !== post.updatedAt) return post;
      const { blocks, summary, images } = opened;
      return { ...post, blocks, summary, images };
    });
    return {
      fetchedAt: isUpdatesRead ? this.doors.now() : (this.old?.fetchedAt ?? null),
      articles,
      unpictured: articles.map(({ id }) => id).filter(id => this.unpictured.has(id)),
      paging: this.paging,
      chronicleAt: this.chronicleAt,
      quiet: [...this.quiet].slice(-MAX_QUIET).map(([id, updatedAt]) => ({ id, updatedAt })),
      reader: READER_VERSION,
    };
  }

  private async readBoards(): Promise<void> {
    const { older, now } = this;
    const { publisher, log } = this.doors;
    for (const board of this.boards) {
      const walk = this.paging[board.alias] ?? null;
      if (resting(board, { walk, older, now })) continue;
      try {
        const read = await readBoard(board, {
          ...{ walk, older, now },
          page: (board, cursor) => publisher.page(board, cursor),
          missed: error =>
            log(
              `${board.alias}: an older page not read, the walk goes on from it at the next read: ${said(error)}`,
            ),
        });
        this.reads.set(board, read);
        if (read.walk) this.paging[board.alias] = read.walk;
      } catch (error) {
        this.failed.push({ board, reason: said(error) });
      }
    }
  }

  private takeListed({ board, items }: BoardRead): void {
    for (const item of items) {
      const kind = board.kind ?? announcementKind(item.title, item.id);
      if (!kind || this.posts.has(item.id)) continue;
      const post = this.listed(board, kind, item);
      const isKnown = kind !== "maintenance" || this.oldPosts.get(item.id)?.kind === kind;
      if (isKnown) this.posts.set(item.id, post);
      else if (this.quiet.get(item.id) !== item.updatedAt) this.unchecked.set(item.id, post);
    }
  }

  /** An edited post loses its text, and is read anew. */
  private listed(board: PatchBoard, kind: PatchKind, item: BoardPost): PatchArticle {
    const { id, title, postedAt, updatedAt, thumbnails } = item;
    const old = this.oldPosts.get(id);
    const isSame = old?.blocks && old.board === board.board && old.updatedAt === updatedAt;
    const kept = isSame ? old : null;
    return {
      id,
      board: board.board,
      kind,
      title,
      postedAt,
      updatedAt,
      url: articleUrl(board.board, id) ?? UPDATES_BOARD_URL,
      summary: kept?.summary ?? "",
      blocks: kept?.blocks ?? null,
      images: kept && !this.unpictured.has(id) ? kept.images : postPictures(thumbnails),
    };
  }

  /** Old posts stand where this read didn't reach; those it should have met are gone from the board. */
  private takeKept(): void {
    for (const board of this.boards) {
      const read = this.reads.get(board);
      const reached = read ? read.spanOldest : Number.POSITIVE_INFINITY;
      for (const post of this.old?.articles ?? []) {
        const stands = post.board === board.board && !read?.whole && when(post.postedAt) < reached;
        if (stands && !this.posts.has(post.id)) this.posts.set(post.id, post);
      }
    }
  }

  private async readChronicle(): Promise<void> {
    const { older, now, chronicleAt } = this;
    let milestones = this.old?.articles.filter(({ board }) => board === "chronicle") ?? [];
    if (older || chronicleAt === null || !isYoung(chronicleAt, now, CHRONICLE_REST_MS)) {
      try {
        milestones = await this.doors.publisher.chronicle();
        this.chronicleAt = now;
      } catch (error) {
        this.doors.log(`the Chronicle not read, its last copy kept: ${said(error)}`);
      }
    }
    for (const post of milestones) this.posts.set(post.id, post);
  }

  /** Korea's and Taiwan's posts are read only when they are opened. */
  private async readBodies(): Promise<void> {
    const isGlobal = ({ board }: PatchArticle) => board === "updates" || board === "announcements";
    const isWaiting = ({ id, blocks }: PatchArticle) => !blocks || this.unpictured.has(id);
    const listed = newestOf(this.posts.values()).filter(post => isGlobal(post) && isWaiting(post));
    const queue = newestOf([...listed, ...this.unchecked.values()]).slice(0, MAX_BODIES);
    let silences = 0;
    for (const post of queue) {
      if (silences === MAX_SILENCES) break;
      try {
        const read = await this.doors.publisher.body(post);
        this.unpictured.delete(post.id);
        if (this.unchecked.has(post.id) && !holdsChanges(read.blocks ?? [])) {
          this.quiet.set(post.id, post.updatedAt);
        } else {
          this.posts.set(post.id, read);
        }
      } catch (error) {
        this.doors.log(`notes of ${post.id} not read: ${said(error)}`);
        if (isSilence(error)) silences++;
      }
    }
  }
}

function newestOf(posts: Iterable<PatchArticle>): PatchArticle[] {
  return [...posts].sort((a, b) => when(b.postedAt) - when(a.postedAt)).slice(0, MAX_ARTICLES);
}
