import {
  GLYPHS,
  type GlyphName,
  type IconName,
  type IconStrokes,
  mapIconPaths,
} from "./icon-paths";

interface IconProps<Name> {
  readonly name: Name;
  /** Sets the size; "icon" is 16 px. */
  readonly className?: string;
  /** Read out for it. Leave it out where a word beside the icon says the same. */
  readonly label?: string;
}

export function Icon({ name, ...rest }: IconProps<IconName>) {
  return <Strokes strokes={mapIconPaths[name]} {...rest} />;
}

export function TimerIcon({ name, ...rest }: IconProps<GlyphName>) {
  return <Strokes strokes={GLYPHS[name]} {...rest} />;
}

interface StrokesProps {
  readonly strokes: IconStrokes;
  readonly className?: string;
  readonly label?: string;
}

/** For the drawings of a page of its own; the tables above have their own component. */
export function Strokes({ strokes, className = "icon", label }: StrokesProps) {
  return (
    <svg
      className={className}
      viewBox="0 0 24 24"
      role={label && "img"}
      aria-label={label}
      aria-hidden={label ? undefined : true}
    >
      {strokes.map(([kind, path]) =>
        kind === "fill" ? (
          <path key={kind + path} d={path} fill="currentColor" fillRule="evenodd" />
        ) : (
          <path
            key={kind + path}
            d={path}
            fill="none"
            stroke="currentColor"
            strokeWidth={1.75}
            strokeLinecap="round"
            strokeLinejoin="round"
            vectorEffect="non-scaling-stroke"
          />
        ),
      )}
    </svg>
  );
}
