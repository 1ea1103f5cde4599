import type { ButtonHTMLAttributes, ReactElement } from "react";
import { Icon } from "./Icon";
import type { IconName } from "./icon-paths";

interface IconButtonProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  /** One that every tab has by its name, or a page's own. */
  readonly icon: IconName | ReactElement;
  /** Read out for it, and its tooltip unless `title` says more. */
  readonly label: string;
}

/** A round tool without words. It takes everything a button takes, `aria-pressed` as well. */
export function IconButton({
  icon,
  label,
  title = label,
  className = "",
  ...rest
}: IconButtonProps) {
  return (
    <button
      type="button"
      className={`icon-btn ${className}`}
      aria-label={label}
      title={title}
      {...rest}
    >
      {typeof icon === "string" ? <Icon name={icon} /> : icon}
    </button>
  );
}
