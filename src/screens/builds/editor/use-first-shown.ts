import { startTransition, useOptimistic } from "react";
import { type ChangeBuild, changedBuild, type WorkingBuild } from "./working-build";

/** A section shows its own change at once; the rest of the editor follows a moment later. */
export function useFirstShown(
  edited: WorkingBuild,
  onChange: ChangeBuild,
): [shown: WorkingBuild, change: ChangeBuild] {
  const [shown, show] = useOptimistic(edited);
  const change: ChangeBuild = part =>
    startTransition(() => {
      show(shown => changedBuild(shown, part));
      onChange(part);
    });
  return [shown, change];
}
