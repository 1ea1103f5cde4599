import type { ReactNode } from "react";
import { bridge } from "../../../bridge";
import { Strokes } from "../../../controls/Icon";

interface OutwardButtonProps {
  readonly address: string;
  readonly className: string;
  readonly children: ReactNode;
}

/** Opens a page in the player's browser. */
export function OutwardButton({ address, className, children }: OutwardButtonProps) {
  return (
    <button
      type="button"
      className={className}
      title={address}
      onClick={() => void bridge.openExternal(address)}
    >
      {children}
      <Strokes strokes={OUTWARD} />
    </button>
  );
}

const OUTWARD = [
  ["line", "M9.4 5.2H5.2V18.8H18.8V14.6M13.4 4.6H19.4V10.6M19.4 4.6L11 13"],
] as const;
