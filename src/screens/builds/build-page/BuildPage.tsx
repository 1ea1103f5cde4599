import "./BuildPage.css";
import { memo, useCallback, useEffect, useState } from "react";
import { useNavigate } from "react-router";
import type { BuildView } from "../../../../shared/builds/build-view";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { classPath } from "../../../builds/routes";
import { keptChoice, useKeptChoice } from "../../../choices/use-kept-choice";
import { Later } from "../../../moments/Later";
import { ClassHop } from "../ClassHop";
import { withAlternative } from "../derived-builds";
import { NoBuild } from "../kit/NoBuild";
import { recordRecent } from "../recent-builds";
import { useBuilds } from "../use-builds";
import { BuildBoards } from "./BuildBoards";
import { BuildFights } from "./BuildFights";
import { BuildHero, type BuildHeroProps } from "./BuildHero";
import { BuildHotbar } from "./BuildHotbar";
import { BuildItems } from "./BuildItems";
import { BuildMacros } from "./BuildMacros";
import { BuildPriority } from "./BuildPriority";
import { BuildSkills } from "./BuildSkills";
import { NotInTheData } from "./NotInTheData";
import { PressFirst } from "./PressFirst";

interface BuildPageProps {
  readonly owner: ClassRecord;
  readonly buildId: string;
}

export function BuildPage({ owner, buildId }: BuildPageProps) {
  const navigate = useNavigate();
  const found = useBuilds().find(({ id, classKey }) => id === buildId && classKey === owner.key);
  /** Deleted here: it stays in sight until the class's page has come. */
  const [deleted, setDeleted] = useState<BuildView | null>(null);
  const build = found ?? deleted;
  const onDelete = useCallback(() => {
    setDeleted(build);
    void navigate(classPath(owner.key));
  }, [build, owner, navigate]);
  return (
    <div className="bl-page">
      <ClassHop owner={owner} back={{ label: `${owner.name} builds`, to: classPath(owner.key) }} />
      {build ? (
        <OpenBuild build={build} owner={owner} onDelete={onDelete} />
      ) : (
        <NoBuild owner={owner} words="This build is not in the list any more." />
      )}
    </div>
  );
}

/** Where the skill for staggered targets stands, in every build. */
const IS_ON_STACK = keptChoice(false);

/** A star changes the list of builds, not the page. */
const OpenBuild = memo(({ build, owner, onDelete }: BuildHeroProps) => {
  const [isOnStack, setOnStack] = useKeptChoice(IS_ON_STACK);
  useEffect(() => recordRecent(build.id), [build.id]);
  const shown = isOnStack ? withAlternative(build) : build;
  return (
    <>
      <BuildHero build={build} owner={owner} onDelete={onDelete} />
      {build.note && <p className="card bl-note">{build.note}</p>}
      <BuildSkills build={build} owner={owner} />
      <div className="bl-pair">
        <BuildHotbar build={shown} owner={owner} isOnStack={isOnStack} onPlace={setOnStack} />
        <BuildPriority build={build} owner={owner} />
      </div>
      <Later>
        <PressFirst build={build} owner={owner} />
        <BuildMacros build={shown} owner={owner} />
        <BuildFights build={build} owner={owner} />
        <NotInTheData build={build} />
        <BuildBoards build={build} owner={owner} />
        <BuildItems build={build} />
      </Later>
    </>
  );
});
