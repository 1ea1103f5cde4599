import { Fragment } from "react";
import { RESETS } from "../../../shared/checklist/resets";
import { TimerIcon } from "../../controls/Icon";
import type { ResetPiece } from "./resets";

export function ResetsBar({ pieces }: { readonly pieces: readonly ResetPiece[] }) {
  return (
    <p className="cl-resets">
      {pieces.map(({ kind, label, count, at, title }, index) => (
        <Fragment key={kind}>
          {index > 0 && <i>·</i>}
          <span title={title}>
            <TimerIcon name={RESETS[kind].mark} /> {label} <b>{count}</b> {at}
          </span>
        </Fragment>
      ))}
    </p>
  );
}
