import type { ComponentProps } from "react";
import { firstPress } from "../../controls/first-press";
import { SteadyButton } from "../../controls/SteadyButton";
import { changeWords } from "./planner-words";
import { type FillView, previewInView } from "./use-fill";

interface FillPanelProps {
  readonly view: FillView;
  /** What went wrong with an import: it stands here for a while. */
  readonly problem: string | null;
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
  const { view, problem, idleWords, onFill, onApply, onDiscard } = props;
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
              {problem ? (
                <p className="dv-fill-aside cut" data-warn>
                  {problem}
                </p>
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
  const warning = problem ?? (view.kind === "refused" ? view.words : null);
  return (
    <Panel data-warn={warning !== null}>
      <p role={warning === null ? undefined : "alert"}>{warning ?? idleWords}</p>
      {onFill && (
        <button type="button" className="btn" onClick={firstPress(onFill)}>
          Fill
        </button>
      )}
    </Panel>
  );
}

function Panel(props: ComponentProps<"section">) {
  return (
    <div className="dv-fill-place">
      <section className="card dv-fill" aria-label="Fill" {...props} />
    </div>
  );
}
