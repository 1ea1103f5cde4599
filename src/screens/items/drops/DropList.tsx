import { dropTagText } from "../../../../shared/database/drops/drop-words";
import type { DropSource } from "../../../../shared/database/drops/drops";
import { dropKey } from "../../../../shared/database/drops/drops-index";
import { IsStill } from "../../../database/still";
import { useVirtualWindow } from "../use-virtual-window";
import { DropBubble } from "./DropBubble";
import { DropLink } from "./DropLink";
import "./drops.css";

/** In pixels; 2 of them stay free. */
const PITCH = 40;

/** Every monster that drops an item. There may be hundreds: it scrolls with the drawer that it stands in. */
export function DropList({ drops }: { readonly drops: readonly DropSource[] }) {
  const { ref, first, last, height, moving } = useVirtualWindow(drops.length, PITCH, 6, true);
  return (
    <div ref={ref} style={{ height: height - 2 }}>
      <ul className="db-drop-list" style={{ paddingTop: first * PITCH }}>
        <IsStill value={!moving}>
          {drops.slice(first, last).map(drop => (
            <li key={dropKey(drop)}>
              <DropLink className="db-drop-line" drop={drop}>
                <DropBubble drop={drop} size={24} />
                <span>
                  <b>{drop.name}</b>
                  {drop.place && <small>{drop.place}</small>}
                </span>
                <span>{dropTagText(drop)}</span>
              </DropLink>
            </li>
          ))}
        </IsStill>
      </ul>
    </div>
  );
}
