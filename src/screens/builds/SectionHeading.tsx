/*
 * Renders a second-level heading; an aside that is left out, null or empty adds no element.
 */
import "./SectionHeading.css";

interface SectionHeadingProps {
  readonly title: string;
  /** What stands softer behind the title. */
  readonly aside?: string | null;
}

export function SectionHeading({ title, aside }: SectionHeadingProps) {
  return (
    <h2 className="heading section-heading">
      {title}
      {aside && <small>{aside}</small>}
    </h2>
  );
}
