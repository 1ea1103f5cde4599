import { jsonOf } from "../../shared/json-text";
import type { PatchSources } from "../../shared/patches/types";
import { recordOf } from "../../shared/untrusted";

export const NO_SOURCES: PatchSources = { korea: false, taiwan: false };

/** The switches that a page or a file says. */
export function readSources(value: unknown): Partial<PatchSources> {
  const { korea, taiwan } = recordOf(value);
  return {
    ...(typeof korea === "boolean" && { korea }),
    ...(typeof taiwan === "boolean" && { taiwan }),
  };
}

/** The switches of a file's text; what it doesn't say is off. */
export function keptSources(text: string | null): PatchSources {
  return { ...NO_SOURCES, ...readSources(jsonOf(text ?? "")) };
}
