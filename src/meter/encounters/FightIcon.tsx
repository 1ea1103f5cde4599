import { Suspense, use, useState } from "react";
import type { FightView } from "../../../shared/meter/types";

interface FightIconProps {
  readonly fight: Pick<FightView, "target" | "name">;
  /** In pixels. */
  readonly size?: number;
}

/** The picture of a fight's target; nothing when it has none. */
export function FightIcon({ fight, size = 20 }: FightIconProps) {
  return (
    // The empty circle keeps the name beside it in its place.
    <Suspense fallback={<span className="portrait" style={{ width: size, height: size }} />}>
      <TargetPicture fight={fight} size={size} />
    </Suspense>
  );
}

/** The tables are far larger than an overlay's own code, so a page opens without them. */
let monsterIcons: Promise<typeof import("../../../shared/monster-icons")> | undefined;

function TargetPicture({ fight, size }: Required<FightIconProps>) {
  monsterIcons ??= import("../../../shared/monster-icons");
  const address = use(monsterIcons).fightIcon(fight);
  const [failed, setFailed] = useState<string | null>(null);
  if (!address || address === failed) return null;
  return (
    <img
      className="portrait"
      src={address}
      alt=""
      width={size}
      height={size}
      draggable={false}
      onError={() => setFailed(address)}
    />
  );
}
