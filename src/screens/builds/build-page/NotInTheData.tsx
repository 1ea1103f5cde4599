/*
 * Shows, under its own heading, the lines that a build's derived notes give as absent from the
 * data, and leaves out the heading as well when there are none.
 */
import type { BuildView } from "../../../../shared/builds/build-view";
import { SectionHeading } from "../SectionHeading";

export function NotInTheData({
  build: { derived },
}: {
  readonly build: Pick<BuildView, "derived">;
}) {
  if (!derived || derived.notInTheData.length === 0) return null;
  return (
    <section>
      <SectionHeading title="Not in the data" />
      <ul className="card bl-unknown">
        {derived.notInTheData.map(line => (
          <li key={line}>{line}</li>
        ))}
      </ul>
    </section>
  );
}
