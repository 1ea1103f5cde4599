import "./DerivedFoot.css";
import type { BuildView } from "../../../../shared/builds/build-view";
import type { LineSection } from "../../../../shared/builds/derived-notes";
import { HoverCard } from "../../../controls/HoverCard";

interface DerivedFootProps {
  readonly build: Pick<BuildView, "derived">;
  /** Where the section's content comes from; without it, nothing is drawn. */
  readonly title: string | undefined;
  /** Whose lines the card tells. */
  readonly of: LineSection;
}

/** The line under what the build rules made, with their reasons. */
export function DerivedFoot({ build: { derived }, title, of }: DerivedFootProps) {
  if (!derived || title === undefined) return null;
  return (
    <HoverCard
      className="bl-derived"
      tabIndex={0}
      card={() => (
        <div className="bl-reasons">
          <b className="hv-name">{title}</b>
          {derived.lines
            .filter(({ section }) => section === of)
            .map(({ what, value, words }) => (
              <section key={what}>
                <h4>{what}</h4>
                <ul>
                  {value.map(line => (
                    <li key={line}>{line}</li>
                  ))}
                </ul>
                <p>{words}</p>
              </section>
            ))}
        </div>
      )}
    >
      <span className="tag">Derived</span>
      {title}
    </HoverCard>
  );
}
