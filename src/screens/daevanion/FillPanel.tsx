import type { ComponentProps } from "react";
import { firstPress } from "../../controls/first-press";
import { SteadyButton } from "../../controls/SteadyButton";
import type { PlannerNotice } from "./notice";
import { changeWords } from "./planner-words";
import { type FillView, previewInView } from "./use-fill";

interface FillPanelProps {
  readonly view: FillView;
  readonly notice: PlannerNotice | null;
  /** What stands here while nothing was asked. */
  readonly idleWords: string;
  /** Null without a goal. */
  readonly onFill: (() => void) | null;
  readonly onApply: () => void;
  readonly onDiscard: () => void;
}

/**
 * What Apply would do, else what to do next. Each step puts other buttons in the places of the last:
 * the second half of a double click isn't meant for them.
 */
export function FillPanel(props: FillPanelProps) {
  const { view, notice, idleWords, onFill, onApply, onDiscard } = props;
  const preview = previewInView(view);
  const isFilling = view.kind === "filling";

  if (view.kind === "preview" || isFilling) {
    const changes = preview ? preview.opens + preview.refunds : 0;
    return (
      <Panel data-view="preview" aria-busy={isFilling}>
        <div role="status">
          {preview ? (
            <>
              <p className="dv-fill-main">{preview.main}</p>
              {notice ? (
                <NoticeLine {...notice} />
              ) : (
                <p className="dv-fill-aside">
                  {preview.aside && <span className="cut">{preview.aside}</span>}
                  {preview.aside && " · "}
                  <b>{changeWords(preview.opens, preview.refunds)}</b>
                  {isFilling && " · Filling…"}
                </p>
              )}
            </>
          ) : (
            "Filling…"
          )}
        </div>
        <SteadyButton
          className="btn btn-gold"
          isOff={isFilling || changes === 0}
          onClick={firstPress(onApply)}
        >
          Apply
        </SteadyButton>
        <button type="button" className="btn" onClick={firstPress(onDiscard)}>
          Discard
        </button>
      </Panel>
    );
  }
  if (notice) {
    return (
      <Panel data-warn={notice.isWarning}>
        <p role="status">{notice.words}</p>
        {notice.undo && (
          <button type="button" className="btn" onClick={firstPress(notice.undo)}>
            Undo
          </button>
        )}
      </Panel>
    );
  }
  if (view.kind === "refused") {
    return (
      <Panel data-warn>
        <p role="alert">{view.words}</p>
      </Panel>
    );
  }
  return (
    <Panel>
      <p>{idleWords}</p>
      {onFill && (
        <button type="button" className="btn" onClick={firstPress(onFill)}>
          Fill
        </button>
      )}
    </Panel>
  );
}

/** News that comes while a plan waits stands where the plan's second line was. */
function NoticeLine({ words, isWarning, undo }: PlannerNotice) {
  return (
    <p className="dv-fill-aside" data-warn={isWarning}>
      <span className="cut">{words}</span>
      {undo && (
        <button type="button" className="board-undo-link" onClick={firstPress(undo)}>
          Undo
        </button>
      )}
    </p>
  );
}

function Panel(props: ComponentProps<"section">) {
  return (
    <div className="dv-fill-place">
      <section className="card dv-fill" aria-label="Fill" {...props} />
    </div>
  );
}
