import "./KeyCap.css";
import type { HotbarKey } from "../../../../shared/builds/hotbar";
import type { Role } from "./keys";

interface KeyCapProps {
  readonly name: HotbarKey;
  readonly ring?: Role | null;
}

/** A key of the hotbar as it stands on the keyboard or the mouse. */
export function KeyCap({ name, ring }: KeyCapProps) {
  return (
    <kbd className="key-cap" data-mouse={name.length > 1} data-ring={ring ?? undefined}>
      {name}
    </kbd>
  );
}
