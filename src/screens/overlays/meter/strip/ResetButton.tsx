import type { MeterState } from "../../../../../shared/meter/types";
import { firstPress } from "../../../../controls/first-press";
import { IconButton } from "../../../../controls/IconButton";
import { lossQuestion } from "../../../../meter/loss-question";
import { PressAgain } from "../../../../meter/PressAgain";
import { usePressAgain } from "../../../../meter/use-press-again";
import { PlateIcon } from "../PlateIcon";

interface ResetButtonProps {
  readonly state: MeterState | null;
  readonly onReset: () => void;
}

/** Takes two presses: its neighbours are small and near, and an evening's fights go with the numbers. */
export function ResetButton({ state, onReset }: ResetButtonProps) {
  const reset = usePressAgain(onReset);
  return (
    <PressAgain pressed={reset}>
      <IconButton
        icon={<PlateIcon name="reset" />}
        label="Reset"
        title="Reset: clear the numbers and the past fights"
        onClick={firstPress(() => reset.press(lossQuestion(state, "reset")))}
      />
    </PressAgain>
  );
}
