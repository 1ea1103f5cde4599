import { useCallback, useState } from "react";
import type { OverlayView } from "../../../../shared/overlays/meter-overlay";
import { viewOrFight } from "../../../meter/views";
import { useReportSize } from "../window/use-report-size";
import "../window/overlay-window.css";
import { EncountersDialog } from "./EncountersDialog";
import { useOverlayData } from "./use-overlay-data";

/** Picks what the plate shows. The window stands beside the plate, hidden while the panel is closed. */
export function OverlayPanelPage() {
  const { state, settings, change, control } = useOverlayData(false);
  const [page, setPage] = useState<HTMLElement | null>(null);
  useReportSize(page);

  const close = useCallback(() => change(() => ({ panel: false })), [change]);
  const pick = useCallback(
    (view: OverlayView) =>
      change(kept => (kept.view === view ? { panel: false } : { view, panel: false })),
    [change],
  );
  const forget = useCallback((id: number) => control({ type: "forget", id }), [control]);
  return (
    <main ref={setPage} className="ov-window ov-panel">
      <EncountersDialog
        state={state}
        view={viewOrFight(settings?.view)}
        isOpen={settings?.panel ?? false}
        onPick={pick}
        onForget={forget}
        onClose={close}
      />
    </main>
  );
}
