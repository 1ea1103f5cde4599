import type { MeterSettings } from "../../../../../shared/meter/settings";
import {
  OVERLAY_METRICS,
  type OverlaySettings,
  type OverlayShow,
} from "../../../../../shared/overlays/meter-overlay";
import { TimerIcon } from "../../../../controls/Icon";
import { DOT } from "../../../../meter/fight-words";
import type { ChangeSettings } from "../../../../records/use-settings";
import { METRIC_WORDS, metricTips } from "../../plate-metrics";
import { overlayShowChoices, type ShowChoices, showOf } from "../plate-rows";
import { Chip, Chips } from "./Chip";
import { ToolMenu } from "./ToolMenu";

interface OverlayFiltersMenuProps {
  readonly settings: Pick<OverlaySettings, "metric" | "show">;
  readonly meterSettings: MeterSettings | null;
  readonly isInParty: boolean;
  /** The plate shows one fight, not everything since the last reset. */
  readonly isFightView: boolean;
  readonly change: ChangeSettings<OverlaySettings>;
  readonly onSettings: () => void;
}

/** By which number the plate ranks, and whom. */
export function OverlayFiltersMenu({
  settings: { metric, show: chosen },
  meterSettings,
  isInParty,
  isFightView,
  change,
  onSettings,
}: OverlayFiltersMenuProps) {
  const groups = overlayShowChoices(meterSettings, isInParty);
  const show = showOf(chosen, meterSettings, isInParty);
  const tips = metricTips(isFightView);
  return (
    <ToolMenu
      icon="filter"
      label="Filters"
      title={`Filters: ${METRIC_WORDS[metric]}${DOT}${showChoiceLabel(show, groups)}`}
      isMarked={metric !== "dps" || show !== "everyone"}
    >
      {close => (
        <>
          <h3>Stat</h3>
          <Chips label="Stat">
            {OVERLAY_METRICS.map(it => (
              <Chip
                key={it}
                label={METRIC_WORDS[it]}
                title={tips[it]}
                isOn={it === metric}
                onPick={() => change(() => ({ metric: it }))}
              />
            ))}
          </Chips>
          <h3>Show</h3>
          {groups.map(({ label, choices }) => (
            <Chips key={label ?? ""} label={label ?? "Show"}>
              {label && <h3>{label}</h3>}
              {choices.map(({ value, label, off }) => (
                <Chip
                  key={value}
                  label={label}
                  title={off ?? label}
                  isOn={value === show}
                  isOff={off !== undefined}
                  onPick={() => change(() => ({ show: value }))}
                />
              ))}
            </Chips>
          ))}
          <h3>More</h3>
          <button
            type="button"
            className="btn btn-s"
            title="Open the app's Overlays tab"
            onClick={() => {
              close();
              onSettings();
            }}
          >
            <TimerIcon name="gear" />
            Overlay settings
          </button>
        </>
      )}
    </ToolMenu>
  );
}

function showChoiceLabel(show: OverlayShow, groups: readonly ShowChoices[]): string {
  const choices = groups.flatMap(group => group.choices);
  return choices.find(({ value }) => value === show)?.label ?? "Everyone";
}
