/*
 * Draws the window's own title bar, with a grip and three buttons that hand their presses to the
 * main process through `bridge`.
 */
import { bridge } from "../bridge";
import "./TitleBar.css";

export function TitleBar() {
  return (
    <header className="title-bar">
      <div className="title-bar-grip" />
      <WindowButton label="Minimize" glyph="M3.5 8.5h9" onPress={bridge.minimize} />
      <WindowButton label="Maximize" glyph="M3.5 3.5h9v9h-9Z" onPress={bridge.maximize} />
      <WindowButton
        label="Close"
        glyph="M4 4l8 8M12 4l-8 8"
        onPress={bridge.close}
        className="window-button-close"
      />
    </header>
  );
}

interface WindowButtonProps {
  readonly label: string;
  /**
   * An SVG path within a box of 16 by 16.
   */
  readonly glyph: string;
  readonly onPress: () => void;
  readonly className?: string;
}

/**
 * The press is called without arguments, so the click event doesn't travel on to the bridge. The
 * glyph is hidden from screen readers, which leaves `label` as the button's name.
 */
function WindowButton({ label, glyph, onPress, className = "" }: WindowButtonProps) {
  return (
    <button
      type="button"
      className={`window-button ${className}`}
      aria-label={label}
      onClick={() => onPress()}
    >
      <svg viewBox="0 0 16 16" aria-hidden="true">
        <path d={glyph} />
      </svg>
    </button>
  );
}
