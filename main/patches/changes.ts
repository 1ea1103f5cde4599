import { blockLines } from "../../shared/patches/blocks";
import type { PatchBlock } from "../../shared/patches/types";

const BEFORE_CHANGES = /update details|^\s*(improvements|fixes)\s*:?\s*$/i;

/** Whether a maintenance notice lists what the maintenance changes; most say only when it is. */
export function holdsChanges(blocks: readonly PatchBlock[]): boolean {
  return blocks.some(block => blockLines(block).some(line => BEFORE_CHANGES.test(line)));
}
