import { useNavigate } from "react-router";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { classPath } from "../../../builds/routes";
import { useBuildSettings } from "../builds-store";

interface NoBuildProps {
  readonly owner: Pick<ClassRecord, "key" | "name">;
  /** Why there is none, once the user's builds have been read. */
  readonly words: string;
}

/** Stands in for a build that the address names and nobody has. */
export function NoBuild({ owner: { key, name }, words }: NoBuildProps) {
  const navigate = useNavigate();
  const { status } = useBuildSettings();
  if (status === "loading") return <p className="bl-missing">Reading the builds…</p>;
  return (
    <div className="card bl-gone">
      <p>
        {status === "failed"
          ? "Your builds could not be read. Come back here to try again."
          : words}
      </p>
      <button type="button" className="btn" onClick={() => void navigate(classPath(key))}>
        The {name}'s builds
      </button>
    </div>
  );
}
