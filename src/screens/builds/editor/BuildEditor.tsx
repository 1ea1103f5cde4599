import "./editor.css";
import { useState } from "react";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { classPath } from "../../../builds/routes";
import { useBuildSettings } from "../builds-store";
import { ClassHop } from "../ClassHop";
import { NoBuild } from "../kit/NoBuild";
import { OpenEditor } from "./OpenEditor";

interface BuildEditorProps {
  readonly owner: ClassRecord;
  /** One of the user's own builds; null for a new one. */
  readonly buildId: string | null;
}

/** Makes a build or changes one. It belongs to its class and build: give it both as its key. */
export function BuildEditor({ owner, buildId }: BuildEditorProps) {
  const { mine } = useBuildSettings().value;
  const found = mine.find(({ id, classKey }) => id === buildId && classKey === owner.key);
  const [own, setOwn] = useState(found);
  // What is being edited stays open, whatever becomes of the kept build.
  if (!own && found) setOwn(found);

  if (buildId === null || own) return <OpenEditor key={own?.id} owner={owner} own={own ?? null} />;
  return (
    <div className="bl-page">
      <ClassHop owner={owner} back={{ label: `${owner.name} builds`, to: classPath(owner.key) }} />
      <NoBuild owner={owner} words="This build is not one of yours, or it was deleted." />
    </div>
  );
}
