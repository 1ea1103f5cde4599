import { Icon } from "../../../controls/Icon";
import type { IconName } from "../../../controls/icon-paths";
import { usePassing } from "../../../moments/use-passing";

interface CopyButtonProps {
  readonly label: string;
  readonly icon: IconName;
  /** Answers whether the clipboard took it. */
  readonly run: () => Promise<boolean>;
}

const COPIED_MS = 2000;

/** A button that says for a moment what became of the copy. */
export function CopyButton({ label, icon, run }: CopyButtonProps) {
  const { value: isCopied, show } = usePassing<boolean>();
  return (
    <button
      type="button"
      className="btn btn-s"
      onClick={async () => show(await run(), COPIED_MS)}
      aria-live="polite"
    >
      <Icon name={isCopied ? "check" : icon} />
      {isCopied === null ? label : isCopied ? "Copied" : "Could not copy"}
    </button>
  );
}
