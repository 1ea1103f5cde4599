import type { MeterSettings } from "../../../shared/meter/settings";
import { withFavouriteAsBefore, withGroupAsBefore, withoutFavourite } from "../../meter/favourites";
import { useNotice } from "../../moments/use-notice";
import type { ChangeSettings } from "../../records/use-settings";

type Patch = Partial<MeterSettings>;

/** Takes favourites and groups away. The notice tells of it, with the way back. */
export function useTakeAway(change: ChangeSettings<MeterSettings>) {
  const { notice, say } = useNotice();

  function take(
    words: string,
    make: (kept: MeterSettings) => Patch,
    putBack: (kept: MeterSettings, before: MeterSettings) => Patch,
  ) {
    let before: MeterSettings | null = null;
    void change(kept => {
      before = kept;
      return make(kept);
    });
    say({ words, undo: () => void change(kept => (before ? putBack(kept, before) : {})) });
  }

  return {
    notice,
    /** `shown` is the name as it may be shown. */
    takeFavourite: (name: string, shown: string) =>
      take(
        `${shown} is removed.`,
        kept => withoutFavourite(kept, name),
        (kept, before) => withFavouriteAsBefore(kept, before, name),
      ),
    takeGroup: (group: string) =>
      take(
        `${group} is deleted.`,
        ({ groups }) => ({ groups: groups.filter(it => it !== group) }),
        (kept, before) => withGroupAsBefore(kept, before, group),
      ),
  };
}
