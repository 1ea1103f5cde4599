import type { MeterSettings } from "../../../../../shared/meter/settings";
import type { MeterState } from "../../../../../shared/meter/types";
import type { OverlaySettings, OverlayView } from "../../../../../shared/overlays/meter-overlay";
import { IconButton } from "../../../../controls/IconButton";
import type { ChangeSettings } from "../../../../records/use-settings";
import { PlateIcon } from "../PlateIcon";
import { EncountersButton } from "./EncountersButton";
import { OpacityMenu } from "./OpacityMenu";
import { OverlayFiltersMenu } from "./OverlayFiltersMenu";
import { PlateTitle } from "./PlateTitle";
import { ResetButton } from "./ResetButton";
import "./OverlayToolStrip.css";

interface OverlayToolStripProps {
  readonly settings: OverlaySettings;
  readonly meterSettings: MeterSettings | null;
  readonly state: MeterState | null;
  readonly view: OverlayView;
  readonly isInParty: boolean;
  readonly change: ChangeSettings<OverlaySettings>;
  readonly onReset: () => void;
  readonly onCopy: () => void;
  readonly onSnap: () => void;
  readonly onSettings: () => void;
}

/** The top of the plate: which fight runs, and the plate's tools. */
export function OverlayToolStrip({
  settings,
  meterSettings,
  state,
  view,
  isInParty,
  change,
  onReset,
  onCopy,
  onSnap,
  onSettings,
}: OverlayToolStripProps) {
  const { expanded, opacity, panel } = settings;
  return (
    <header className="ov-strip">
      <PlateTitle state={state} />
      <div className="ov-tools">
        <IconButton
          icon={<PlateIcon name="camera" />}
          label="Screenshot"
          title="Copy a picture of the meter"
          onClick={onSnap}
        />
        <ResetButton state={state} onReset={onReset} />
        <IconButton icon="copy" label="Copy" title="Copy this encounter as text" onClick={onCopy} />
        <EncountersButton
          isOpen={panel}
          view={view}
          onToggle={() => change(kept => ({ panel: !kept.panel }))}
        />
        <OverlayFiltersMenu
          settings={settings}
          meterSettings={meterSettings}
          isInParty={isInParty}
          isFightView={view !== "session"}
          change={change}
          onSettings={onSettings}
        />
        <OpacityMenu value={opacity} onChange={chosen => change(() => ({ opacity: chosen }))} />
        <IconButton
          className="ov-rows"
          icon={<PlateIcon name="rows" />}
          label={expanded ? "Show the top 5" : "Show up to 15"}
          aria-expanded={expanded}
          onClick={() => change(kept => ({ expanded: !kept.expanded }))}
        />
        <IconButton
          icon={<PlateIcon name="fold" />}
          label="Collapse to a bubble"
          onClick={() => change(() => ({ collapsed: true, panel: false }))}
        />
      </div>
    </header>
  );
}
