import { type ReactNode, useEffect, useRef, useState } from "react";
import { IconButton } from "../../../../controls/IconButton";
import { useOutsidePress } from "../../../../controls/use-outside-press";
import { usePageEvent } from "../../../../use-page-event";
import { PlateIcon, type PlateIconName } from "../PlateIcon";
import "./ToolMenu.css";

interface ToolMenuProps {
  readonly icon: PlateIconName;
  readonly label: string;
  readonly title: string;
  /** Something in it is not as usual. */
  readonly isMarked?: boolean;
  /** What the popover holds. */
  readonly children: (close: () => void) => ReactNode;
}

/** A tool of the strip that opens a popover. */
export function ToolMenu({ icon, label, title, isMarked = false, children }: ToolMenuProps) {
  const [isOpen, setOpen] = useState(false);
  const menu = useRef<HTMLDivElement>(null);
  useOutsidePress(menu, isOpen, () => setOpen(false));
  const closeByKey = () => {
    setOpen(false);
    menu.current?.querySelector("button")?.focus();
  };
  const hearKey = (event: KeyboardEvent) => {
    if (event.key !== "Escape") return;
    event.preventDefault();
    closeByKey();
  };
  // First: the next press is for the Encounters panel, also when that was opened later.
  usePageEvent("keydown", isOpen, hearKey, true);
  useEffect(() => {
    if (!isOpen) return;
    const current = menu.current?.querySelector<HTMLElement>("[aria-checked='true'], input");
    current?.focus({ preventScroll: true });
  }, [isOpen]);

  return (
    <div ref={menu}>
      <IconButton
        icon={<PlateIcon name={icon} />}
        label={label}
        title={title}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        data-mark={isMarked || undefined}
        onClick={() => setOpen(!isOpen)}
      />
      {isOpen && (
        <div className="popover ov-popover" role="dialog" aria-label={label}>
          {children(() => setOpen(false))}
        </div>
      )}
    </div>
  );
}
