import { startTransition, useOptimistic } from "react";
import type { ChangeBuild, WorkingBuild } from "./working-build";

/**
 * For a section that much of the editor follows: it shows its own change at once, and the sections
 * below do a moment later.
 */
export function useFirstShown<Fields extends Partial<WorkingBuild>>(
  edited: Fields,
  onChange: ChangeBuild,
): [shown: Fields, change: (part: Partial<WorkingBuild>) => void] {
  const [shown, show] = useOptimistic(edited);
  function change(part: Partial<WorkingBuild>) {
    startTransition(() => {
      show({ ...shown, ...part });
      onChange(part);
    });
  }
  return [shown, change];
}
