import { useState } from "react";
import { type ChargeRefill, chargesNow } from "../../../../shared/checklist/charges";
import type { ChecklistRow } from "../../../../shared/checklist/rows";
import { NumberInPlace } from "../../../controls/NumberInPlace";
import { SteadyButton } from "../../../controls/SteadyButton";
import { chargeView, chargeWords, refillWords } from "./charge-words";
import type { RowKit } from "./row-kit";
import { usedOnePatch } from "./row-patches";

interface ChargeControlProps {
  readonly row: ChecklistRow;
  readonly refill: ChargeRefill;
  readonly now: number;
  readonly kit: RowKit;
}

/** How many charges a character holds: the player says it once, and the app counts on. */
export function ChargeControl({ row, refill, now, kit }: ChargeControlProps) {
  const [isTyping, setTyping] = useState(false);
  const { resets, change } = kit;
  const state = row.charge;
  if (isTyping) {
    const done = (count: number | null) => {
      if (count !== null) change({ charges: { [row.id]: { count } } });
      setTyping(false);
    };
    return (
      <div className="cl-charge">
        <NumberInPlace
          label={`How many you have now, 0 to ${refill.cap}`}
          placeholder={`0–${refill.cap}`}
          start={state && chargesNow(state, refill, now)}
          least={0}
          most={refill.cap}
          refusal={`You can hold ${refill.cap} at most`}
          onDone={done}
        />
      </div>
    );
  }

  const type = () => setTyping(true);
  if (!state) {
    return (
      <div className="cl-charge">
        <button
          type="button"
          className="btn btn-s cl-charge-set"
          aria-label={`Set your count of ${row.name}`}
          title={`How many you have now: the app then counts the refills (${refillWords(refill)})`}
          onClick={type}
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
        onClick={type}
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
        onClick={() => change(usedOnePatch(row, state, refill, now))}
      >
        Used one
      </SteadyButton>
    </div>
  );
}
