import { readFileSync } from "node:fs";
import type { PatchSources } from "../../shared/patches/types";
import { recordOf } from "../../shared/untrusted";

const DEFAULT_PATCH_SOURCES: PatchSources = { korea: false, taiwan: false };

/** The switches that a page or a file says. */
export function readSources(value: unknown): Partial<PatchSources> {
  const { korea, taiwan } = recordOf(value);
  return {
    ...(typeof korea === "boolean" && { korea }),
    ...(typeof taiwan === "boolean" && { taiwan }),
  };
}

/** Without a file that can be read, both are off. */
export function loadSources(file: string): PatchSources {
  try {
    const kept: unknown = JSON.parse(readFileSync(file, "utf8"));
    return { ...DEFAULT_PATCH_SOURCES, ...readSources(kept) };
  } catch {
    return DEFAULT_PATCH_SOURCES;
  }
}
