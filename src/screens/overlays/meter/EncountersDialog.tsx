import { useCallback, useEffect, useRef } from "react";
import type { MeterState } from "../../../../shared/meter/types";
import type { OverlayView } from "../../../../shared/overlays/meter-overlay";
import { useEscape } from "../../../controls/use-escape";
import { EncounterItem } from "../../../meter/encounters/EncounterItem";
import { FightIcon } from "../../../meter/encounters/FightIcon";
import { PastFightList } from "../../../meter/encounters/PastFightList";
import { sinceResetWords, thisFightWords } from "../../../meter/fight-words";
import { pastFightId, pastFights, pastView, thisFight } from "../../../meter/views";
import { useNow } from "../../../moments/use-now";
import "./EncountersDialog.css";

const DIALOG_CLOCK_MS = 15_000;
const MOST_PAST_FIGHTS = 15;

interface EncountersDialogProps {
  readonly state: MeterState | null;
  readonly view: OverlayView;
  /** The panel's window shows. */
  readonly isOpen: boolean;
  readonly onPick: (view: OverlayView) => void;
  readonly onForget: (id: number) => void;
  readonly onClose: () => void;
}

export function EncountersDialog({
  state,
  view,
  isOpen,
  onPick,
  onForget,
  onClose,
}: EncountersDialogProps) {
  const now = useNow(DIALOG_CLOCK_MS);
  const dialog = useRef<HTMLDivElement>(null);
  useEscape(true, onClose);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another picked view has another item.
  useEffect(() => {
    if (isOpen && dialog.current) showPicked(dialog.current);
  }, [isOpen, view]);

  const fight = thisFight(state);
  const fights = pastFights(state).slice(0, MOST_PAST_FIGHTS);
  const pickPast = useCallback((id: number) => onPick(pastView(id)), [onPick]);
  return (
    <div ref={dialog} role="dialog" aria-label="Encounters">
      <h2>Encounters</h2>
      <ul aria-label="Views">
        <EncounterItem
          name="This fight"
          icon={fight && <FightIcon fight={fight} />}
          facts={thisFightWords(state, now)}
          isPicked={view === "fight"}
          onPick={() => onPick("fight")}
          title="Show this fight"
        />
        <EncounterItem
          name="Since reset"
          facts={sinceResetWords(state)}
          isPicked={view === "session"}
          onPick={() => onPick("session")}
          title="Show everything since the last reset"
        />
      </ul>
      {fights.length === 0 ? (
        <p className="ov-no-past">Fights appear here as they end.</p>
      ) : (
        <div className="ov-past" data-past>
          <PastFightList
            label="Past fights"
            fights={fights}
            picked={pastFightId(view)}
            now={now}
            onPick={pickPast}
            onDelete={onForget}
          />
        </div>
      )}
    </div>
  );
}

function showPicked(dialog: Element): void {
  dialog.querySelector("[data-past]")?.scrollTo({ top: 0 });
  const picked = dialog.querySelector<HTMLElement>("[aria-pressed='true']");
  picked?.focus({ preventScroll: true });
  picked?.closest("li")?.scrollIntoView({ block: "nearest" });
}
