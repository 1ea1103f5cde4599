import type { ComponentProps } from "react";
import { HoverCard } from "../../../controls/HoverCard";
import { useRowStop } from "./row-place";

/** Something with a hover card, which the keyboard reaches for it. */
export function CardStop(props: Omit<ComponentProps<typeof HoverCard>, "tabIndex">) {
  return <HoverCard tabIndex={useRowStop()} {...props} />;
}
