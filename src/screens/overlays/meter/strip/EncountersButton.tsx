import type { OverlayView } from "../../../../../shared/overlays/meter-overlay";
import { IconButton } from "../../../../controls/IconButton";
import { PlateIcon } from "../PlateIcon";

interface EncountersButtonProps {
  readonly isOpen: boolean;
  readonly view: OverlayView;
  readonly onToggle: () => void;
}

/** Opens the panel beside the plate, where another fight can be picked. */
export function EncountersButton({ isOpen, view, onToggle }: EncountersButtonProps) {
  return (
    <IconButton
      icon={<PlateIcon name="skull" />}
      label="Encounters"
      title={titleOf(view)}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      data-encounters
      data-mark={view !== "fight" || undefined}
      onClick={onToggle}
    />
  );
}

function titleOf(view: OverlayView): string {
  if (view === "fight") return "Encounters";
  return `Encounters (showing ${view === "session" ? "since reset" : "a past fight"})`;
}
