import type { Being } from "./being";

/** One of the names that beings bear, with the way back from a name to its bearers. */
export class NameBook {
  private readonly bearers = new Map<string, Set<Being>>();

  constructor(private readonly field: "name" | "killName" | "waitsFor") {}

  set(being: Being, name: string | null): void {
    const before = being[this.field];
    if (before === name) return;
    being[this.field] = name;
    being.searched = null;
    if (before !== null) {
      const bearers = this.bearers.get(before);
      bearers?.delete(being);
      if (bearers?.size === 0) this.bearers.delete(before);
    }
    if (name !== null) {
      const bearers = this.bearers.get(name);
      if (bearers) bearers.add(being);
      else this.bearers.set(name, new Set([being]));
    }
  }

  /** In the order in which they took the name. */
  of(name: string): readonly Being[] {
    return [...(this.bearers.get(name) ?? [])];
  }

  first(name: string): Being | null {
    for (const being of this.bearers.get(name) ?? []) return being;
    return null;
  }
}
