import { type KeyboardEvent, useRef, useState } from "react";
import { type ChargeRefill, chargesNow, correctCharge } from "../../../../shared/checklist/charges";
import type { ChecklistRow } from "../../../../shared/checklist/rows";
import { chargeStateFor } from "../../../../shared/checklist/sharing";
import { digitsOf } from "../../../controls/digits";
import { SteadyButton } from "../../../controls/SteadyButton";
import { chargeView, chargeWords, readChargeCount, refillWords } from "./charge-words";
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
  const [mode, setMode] = useState<"shown" | "typing" | "typed">("shown");
  /** The most that was held while the row was on the screen. */
  const [most, setMost] = useState(0);
  const { settings, character, resets, change } = kit;
  const state = chargeStateFor(settings, character, row.id, row.scope, now);
  const held = state ? chargesNow(state, refill, now) : null;

  if (mode === "typing") {
    const done = (count: number | null, isByKey: boolean) => {
      if (count !== null) {
        // More than there can have been came with a refill that we had expected later: it begins anew.
        const isCorrection = state && held !== null && count <= Math.max(most, held + row.count);
        const charge = isCorrection ? correctCharge(state, refill, now, count) : { count };
        change({ charges: { [row.id]: charge } });
        setMost(Math.max(most, held ?? 0));
      }
      setMode(isByKey ? "typed" : "shown");
    };
    return (
      <div className="cl-charge">
        <ChargeCountField
          cap={refill.cap}
          start={held === null ? "" : String(held)}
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
          change(usedOnePatch(row, state, refill, now));
          setMost(Math.max(most, view.have));
        }}
      >
        Used one
      </SteadyButton>
    </div>
  );
}

interface ChargeCountFieldProps {
  readonly cap: number;
  readonly start: string;
  /** Null: nothing was typed that could be another count. */
  readonly onDone: (count: number | null, isByKey: boolean) => void;
}

function ChargeCountField({ cap, start, onDone }: ChargeCountFieldProps) {
  const [text, setText] = useState(start);
  /** The same number again would begin a refill anew that is half way. */
  const newCount = () => {
    const count = readChargeCount(text, cap);
    return count === readChargeCount(start, cap) ? null : count;
  };
  const isTooMany = Number(text) > cap;
  // Leaving the page takes the focus away too, after a key has ended it already.
  const isDone = useRef(false);
  const end = (count: number | null, isByKey: boolean) => {
    if (!isDone.current) onDone(count, isByKey);
    isDone.current = true;
  };
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== "Enter" && event.key !== "Escape") return;
    // Else the same key would press the button that takes the field's place.
    event.preventDefault();
    if (event.key === "Escape") end(null, true);
    else if (!isTooMany) end(newCount(), true);
  };
  return (
    <>
      <input
        className="cl-charge-field"
        type="text"
        inputMode="numeric"
        autoComplete="off"
        // biome-ignore lint/a11y/noAutofocus: the player has just asked to type here.
        autoFocus
        maxLength={3}
        placeholder={`0–${cap}`}
        aria-label={`How many you have now, 0 to ${cap}`}
        aria-invalid={isTooMany}
        value={text}
        onChange={event => setText(digitsOf(event.target.value))}
        onFocus={event => event.target.select()}
        onKeyDown={onKeyDown}
        onBlur={() => isTooMany || end(newCount(), false)}
      />
      <span className="cl-charge-refused" role="alert">
        {isTooMany && `You can hold ${cap} at most`}
      </span>
    </>
  );
}
