import { useState } from "react";
import {
  type ChargeRefill,
  chargesNow,
  correctCharge,
  lastRefill,
} from "../../../../shared/checklist/charges";
import type { ChecklistRow } from "../../../../shared/checklist/rows";
import { NumberInPlace } from "../../../controls/NumberInPlace";
import { SteadyButton } from "../../../controls/SteadyButton";
import { chargeView, chargeWords, refillWords } from "./charge-words";
import type { RowKit } from "./row-kit";
import { correctedPatch, datedPatch, usedOnePatch } from "./row-patches";

interface ChargeControlProps {
  readonly row: ChecklistRow;
  readonly refill: ChargeRefill;
  readonly now: number;
  readonly kit: RowKit;
}

/** How many charges a character holds: the player says it once, and the app counts on. */
export function ChargeControl({ row, refill, now, kit }: ChargeControlProps) {
  const [mode, setMode] = useState<"shown" | "typing" | "typed">("shown");
  const { resets, change } = kit;
  const state = row.charge;
  const held = state ? chargesNow(state, refill, now) : null;
  const refilledAt = state ? lastRefill(state, refill, now) : 0;
  /** The most that was held since the last refill, while the row was on the screen. */
  const [seen, setSeen] = useState({ most: 0, refilledAt });
  const most = refilledAt - seen.refilledAt < refill.every / 2 ? seen.most : 0;
  const remember = () => setSeen({ most: Math.max(most, held ?? 0), refilledAt });
  /** How many "Used one" have counted on the row, as long as it stands as the last of them left it. */
  const [used, setUsed] = useState({ count: 0, at: 0 });
  const counted = row.state?.at === used.at ? used.count : 0;

  if (mode === "typing") {
    const done = (count: number | null, isByKey: boolean) => {
      if (count !== null) {
        // More than there can have been came with a refill that we had expected later: it begins anew.
        const isCorrection = state && held !== null && count <= Math.max(most, held + row.count);
        const charge = isCorrection ? correctCharge(state, refill, now, count) : { count };
        // Who takes back a press by mistake hasn't done the task either.
        const taken = isCorrection ? Math.min(counted, Math.max(0, count - held)) : 0;
        const at = Date.now();
        change(datedPatch(correctedPatch(row, charge, taken), at));
        if (taken > 0) setUsed({ count: counted - taken, at });
        remember();
      }
      setMode(isByKey ? "typed" : "shown");
    };
    return (
      <div className="cl-charge">
        <NumberInPlace
          label={`How many you have now, 0 to ${refill.cap}`}
          placeholder={`0–${refill.cap}`}
          start={held}
          least={0}
          most={refill.cap}
          refusal={`You can hold ${refill.cap} at most`}
          onDone={done}
        />
      </div>
    );
  }

  const type = { onClick: () => setMode("typing"), autoFocus: mode === "typed" };
  if (!state) {
    return (
      <div className="cl-charge">
        <button
          type="button"
          className="btn btn-s cl-charge-set"
          aria-label={`Set your count of ${row.name}`}
          title={`How many you have now: the app then counts the refills (${refillWords(refill)})`}
          {...type}
        >
          Set your count
        </button>
      </div>
    );
  }

  const view = chargeView(state, refill, now, resets.daily);
  const { count, rest, waste } = chargeWords(view);
  return (
    <div className="cl-charge" data-waste={waste !== null || undefined}>
      <button
        type="button"
        className="cl-charge-count"
        aria-label={`${row.name}: ${count}`}
        title="Type the count you have"
        style={{ "--fill": `${(view.have / view.cap) * 100}%` }}
        {...type}
      >
        {count}
      </button>
      <span className="cl-charge-rest"> · {rest}</span>
      {waste && <span className="cl-charge-waste">{waste}</span>}
      <SteadyButton
        className="btn btn-s"
        aria-label={`Used one of ${row.name}`}
        title="Spend one: the count goes down one and the row counts it"
        isOff={view.have === 0}
        onClick={() => {
          const at = Date.now();
          change(datedPatch(usedOnePatch(row, state, refill, now), at));
          if (!row.done) setUsed({ count: counted + 1, at });
          remember();
        }}
      >
        Used one
      </SteadyButton>
    </div>
  );
}
