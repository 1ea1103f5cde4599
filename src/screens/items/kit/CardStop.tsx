import type { ComponentProps } from "react";
import { HoverCard } from "../../../controls/HoverCard";
import { useRowStop } from "./row-place";

/** Something with a hover card. The keyboard stops here to show it. */
export function CardStop(props: Omit<ComponentProps<typeof HoverCard>, "tabIndex">) {
  return <HoverCard tabIndex={useRowStop()} {...props} />;
}
