import { firstPress } from "../../../../controls/first-press";
import { IconButton } from "../../../../controls/IconButton";
import { usePassing } from "../../../../use-passing";
import { PlateIcon } from "../PlateIcon";
import "./ResetButton.css";

const ASKING_MS = 3000;
const LIT_MS = 600;

interface ResetButtonProps {
  readonly onReset: () => void;
}

/** Takes two presses: its neighbours are small and near, and an evening's fights go with the numbers. */
export function ResetButton({ onReset }: ResetButtonProps) {
  const { value: stage, show, clear } = usePassing<"asking" | "done">();

  function press() {
    if (stage !== "asking") return show("asking", ASKING_MS);
    onReset();
    show("done", LIT_MS);
  }

  return (
    <span className="ov-reset" data-reset={stage ?? undefined}>
      <IconButton
        icon={<PlateIcon name="reset" />}
        label="Reset"
        title="Reset: clear the numbers and the past fights"
        onClick={firstPress(press)}
        onBlur={() => stage === "asking" && clear()}
      />
      <span className="ov-reset-question" role="status">
        {stage === "asking" && "Press again to reset"}
      </span>
    </span>
  );
}
