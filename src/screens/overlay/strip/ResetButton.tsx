import { useEffect, useRef, useState } from "react";
import { IconButton } from "../../../shell/IconButton";
import { PlateIcon } from "../PlateIcon";
import "./ResetButton.css";

const ASKING_MS = 3000;
const LIT_MS = 600;

interface ResetButtonProps {
  readonly onReset: () => void;
}

/** Takes two presses: its neighbours are small and near, and an evening's fights go with the numbers. */
export function ResetButton({ onReset }: ResetButtonProps) {
  const [stage, setStage] = useState<"asking" | "done" | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function press() {
    const isSure = stage === "asking";
    if (isSure) onReset();
    setStage(isSure ? "done" : "asking");
    clearTimeout(timer.current);
    timer.current = setTimeout(setStage, isSure ? LIT_MS : ASKING_MS, null);
  }

  return (
    <span className="ov-reset" data-reset={stage ?? undefined}>
      <IconButton
        icon={<PlateIcon name="reset" />}
        label="Reset"
        title="Reset: clear the numbers and the past fights"
        onClick={press}
        onBlur={() => setStage(now => (now === "asking" ? null : now))}
      />
      <span className="ov-reset-question" role="status">
        {stage === "asking" && "Press again to reset"}
      </span>
    </span>
  );
}
