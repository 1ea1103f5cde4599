import { readFile, stat } from "node:fs/promises";
import { patientlyMeanwhile, replaceFileMeanwhile } from "../replace-file";

/** No real file comes near it, and parsing one would hold up every start. */
const MOST_BYTES = 32 * 1024 * 1024;

/**
 * A file that is written while the program goes on: one write at a time, and of what waits only
 * the newest. Whenever the program ends, the file holds a whole text.
 */
export class KeptFile {
  private waiting: (() => string) | null = null;
  private writing: Promise<void> | null = null;

  constructor(private readonly path: string) {}

  /** Null when there is none to be read, or none of a size that it can have. */
  read(): Promise<string | null> {
    return patientlyMeanwhile(async () => {
      const { size } = await stat(this.path);
      return size <= MOST_BYTES ? await readFile(this.path, "utf8") : null;
    }).catch(() => null);
  }

  /** Ends when this text is in the file, or a newer one. */
  write(text: () => string): Promise<void> {
    this.waiting = text;
    this.writing ??= this.writeWaiting();
    return this.writing;
  }

  private async writeWaiting(): Promise<void> {
    try {
      while (this.waiting) {
        const text = this.waiting;
        this.waiting = null;
        await replaceFileMeanwhile(this.path, text()).catch(error => {
          if (!this.waiting) throw error;
        });
      }
    } finally {
      this.writing = null;
    }
  }
}
