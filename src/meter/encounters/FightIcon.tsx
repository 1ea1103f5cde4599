import { Suspense, use } from "react";
import type { FightView } from "../../../shared/meter/types";
import { usePicture } from "../../use-picture";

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
  const picture = usePicture(use(monsterIcons).fightIcon(fight));
  if (picture === null) return null;
  return (
    <img {...picture} className="portrait" alt="" width={size} height={size} draggable={false} />
  );
}
