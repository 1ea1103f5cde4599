/*
 * Draws a button that leads back and a chip for each playable class, all of which move by the
 * router's `navigate`, so it has to stand inside a router. The chip of the given class is marked
 * as on but can still be clicked: from a build or the editor it leads up to the class's page.
 */
import "./ClassHop.css";
import { useNavigate } from "react-router";
import type { ClassRecord } from "../../../shared/catalog/class-records";
import { PLAYABLE_CLASSES } from "../../../shared/catalog/classes";
import { BUILDS_ROUTE, classPath } from "../../builds/routes";
import { ClassChip } from "../../controls/ClassChip";
import { Icon } from "../../controls/Icon";

interface ClassHopProps {
  readonly owner: Pick<ClassRecord, "key">;
  /** Where the way back leads; left out, to all classes. */
  readonly back?: { readonly label: string; readonly to: string };
}

/** The way back, and to the other classes. */
export function ClassHop({ owner, back }: ClassHopProps) {
  const navigate = useNavigate();
  // Label and target are replaced as a pair, so a caller can't name one place and lead to another
  // by leaving half of it out.
  const { label, to } = back ?? { label: "All classes", to: BUILDS_ROUTE };
  return (
    <nav className="class-hop" aria-label="Classes">
      <button
        type="button"
        className="btn btn-s btn-quiet class-hop-back"
        onClick={() => void navigate(to)}
      >
        <Icon name="chevron" />
        {label}
      </button>
      {/* biome-ignore lint/a11y/useSemanticElements: a field set is for forms. */}
      <div className="chips" role="group" aria-label="Class">
        {PLAYABLE_CLASSES.map(({ key, name }) => (
          <ClassChip
            key={key}
            name={name}
            on={key === owner.key}
            title={key === owner.key ? `${name}: open` : `Open the ${name}'s page`}
            onClick={() => void navigate(classPath(key))}
          />
        ))}
      </div>
    </nav>
  );
}
