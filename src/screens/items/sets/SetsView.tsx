/*
 * Lists the Arcana sets and shows the picked piece in a drawer beside them. A press changes
 * `pressed`, which lights the chips at once through `picking`; `opened` follows after a frame and
 * brings, changes or removes the drawer. That second step goes through keepRow, because the drawer
 * changes the page's width.
 */
import { useEffect, useLayoutEffect, useRef, useState } from "react";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { ARCANA_SETS } from "../../../database/arcana-sets";
import { afterFrame } from "../../../moments/after-frame";
import { SETS_CREDIT } from "../items/credit";
import { ItemDrawer } from "../items/ItemDrawer";
import { useDatabaseCredit } from "../kit/credit";
import { SectionMain } from "../kit/SectionMain";
import { pickMemory, usePicked } from "../kit/use-picked";
import type { SectionProps } from "../section-props";
import { keepRow } from "./keep-row";
import { SetCard } from "./SetCard";

const PICK = pickMemory<ItemRecord>(({ id }) => id);

export function SetsView({ index }: SectionProps) {
  useDatabaseCredit(SETS_CREDIT);
  const { pressed, picking, close } = usePicked(PICK, index.items);
  /** Whose drawer stands beside the sets: it follows the press, which shows first. */
  const [opened, setOpened] = useState(pressed);
  const page = useRef<HTMLDivElement>(null);
  const keptScroll = useKeptScroll("Sets");
  // A layout effect runs before the browser paints, so a scroll position set here doesn't show as
  // a jump.
  useLayoutEffect(() => keptScroll(page.current), [keptScroll]);
  // The frame between matters: keepRow calls flushSync, which React can't carry out while it still
  // runs effects.
  useEffect(() => afterFrame(() => keepRow(page.current, () => setOpened(pressed))), [pressed]);
  // The key gives each piece a drawer of its own, so no state carries over from the one before.
  return (
    <SectionMain drawer={opened && <ItemDrawer key={opened.id} item={opened} onClose={close} />}>
      <div ref={page} className="db-sets">
        {ARCANA_SETS.map(set => (
          <SetCard key={set.id} set={set} byId={index.byId} picking={picking} />
        ))}
      </div>
    </SectionMain>
  );
}
