import { Fragment } from "react";
import type { ResetKind } from "../../../shared/checklist/types";
import { TimerIcon } from "../../controls/Icon";
import type { GlyphName } from "../../controls/icon-paths";
import type { ResetPiece } from "./resets";

const GLYPHS: Readonly<Record<ResetKind, GlyphName>> = {
  daily: "refresh",
  weekly: "weekly",
  attendance: "calendar",
};

export function ResetsBar({ pieces }: { readonly pieces: readonly ResetPiece[] }) {
  return (
    <p className="cl-resets">
      {pieces.map(({ kind, label, count, at, title }, index) => (
        <Fragment key={kind}>
          {index > 0 && <i>·</i>}
          <span title={title}>
            <TimerIcon name={GLYPHS[kind]} /> {label} <b>{count}</b> {at}
          </span>
        </Fragment>
      ))}
    </p>
  );
}
