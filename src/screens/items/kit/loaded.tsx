import type { ComponentType } from "react";
import { type LoadedOnce, useLoaded } from "../../../records/load-once";
import type { SectionProps } from "../section-props";
import { useDatabaseCredit } from "./credit";
import { NotReadMessage } from "./NotReadMessage";

interface LoadedWords {
  /** What can't be read, when that fails: "pets". */
  readonly what: string;
  /** Above that message. */
  readonly title?: string;
  /** Where the facts come from: `sourceNote` makes the text. */
  readonly credit?: string;
}

/**
 * A section that is drawn from its data. Until they have come it shows nothing, and if they can't be
 * read it says so:
 *
 *     export const PetsView = loaded(DB_CHUNKS.pets, { what: "pets", credit: PETS_CREDIT }, Pets);
 */
export function loaded<Data extends object>(
  source: LoadedOnce<Data>,
  { credit, ...words }: LoadedWords,
  View: ComponentType<SectionProps & Data>,
): ComponentType<SectionProps> {
  return props => {
    useDatabaseCredit(credit);
    const data = useLoaded(source);
    if (data === "failed") return <NotReadMessage {...words} />;
    return data && <View {...data} {...props} />;
  };
}
