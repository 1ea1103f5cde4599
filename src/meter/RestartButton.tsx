import { bridge } from "../bridge";
import { firstPress } from "../controls/first-press";
import { lossQuestion } from "./loss-question";
import { PressAgain } from "./PressAgain";
import { usePressAgain } from "./use-press-again";

interface RestartButtonProps {
  /** In the middle of a fight a stray press would close the program: it asks also when nothing is lost. */
  readonly isOverGame?: boolean;
}

/** Installs the update that is ready. The meter forgets its fights when the program ends. */
export function RestartButton({ isOverGame = false }: RestartButtonProps) {
  const restart = usePressAgain(() => bridge.applyUpdate());
  async function press() {
    const state = await bridge.getMeter();
    const isAsked = isOverGame || state.history.length > 0 || state.fight?.boss;
    restart.press(isAsked ? lossQuestion(state, "restart") : null);
  }
  return (
    <PressAgain pressed={restart}>
      <button type="button" className="btn btn-s" onClick={firstPress(press)}>
        Restart now
      </button>
    </PressAgain>
  );
}
