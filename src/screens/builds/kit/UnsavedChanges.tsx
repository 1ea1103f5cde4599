/*
 * Shows one shared unsaved note while either the builds store or the boards store reports changes
 * that aren't saved.
 */
import { UnsavedNote } from "../../../controls/UnsavedNote";
import { useDaevanion } from "../../../daevanion/daevanion-store";
import { useBuildSettings } from "../builds-store";

/** For pages that change builds and boards. */
export function UnsavedChanges() {
  const builds = useBuildSettings();
  const boards = useDaevanion();
  return <UnsavedNote isShown={builds.isUnsaved || boards.isUnsaved} />;
}
