import { EMPTY_PATCH_NOTES, type PatchNotesView } from "../../shared/patches/types";

export interface PatchNotesDoors {
  /** Where the kept copy lies. */
  readonly file: string;
  readonly fetch: typeof globalThis.fetch;
  readonly now: () => number;
  readonly version: string;
  readonly log: (line: string) => void;
}

/** Reads the publisher's patch notes. It reads no board yet, so there are none. */
export class PatchNotesService {
  constructor(protected readonly doors: PatchNotesDoors) {}

  async get(_force = false): Promise<PatchNotesView> {
    return EMPTY_PATCH_NOTES;
  }

  /** The Patch Notes tab's one door. */
  async ask(_ask: unknown): Promise<PatchNotesView> {
    return this.get();
  }
}
