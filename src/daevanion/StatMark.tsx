import "./StatMark.css";
import type { NodeStat } from "../../shared/catalog/board";
import { Strokes } from "../controls/Icon";
import { statMarkOf } from "./stat-marks";

interface StatMarkProps {
  readonly stat: Pick<NodeStat, "name" | "unit">;
  /** The large one is for hover cards. */
  readonly isLarge?: boolean;
}

export function StatMark({ stat, isLarge = false }: StatMarkProps) {
  const className = isLarge ? "stat-mark stat-mark-l" : "stat-mark";
  return <Strokes strokes={statMarkOf(stat)} className={className} />;
}
