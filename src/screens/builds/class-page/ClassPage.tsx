/*
 * Lays out a class's page: its head, its skills, and below them either its builds or its boards.
 * The kept choice CLASS_PAGE_VIEW drives the tabs directly and the panel through a deferred copy,
 * so for a moment the two can differ.
 */
import "./ClassPage.css";
import { useDeferredValue } from "react";
import { useNavigate } from "react-router";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { useKeptChoice } from "../../../choices/use-kept-choice";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { Icon } from "../../../controls/Icon";
import { itemsForClass } from "../../../database/links";
import { ClassHop } from "../ClassHop";
import { CLASS_PAGE_VIEW } from "../class-page-memory";
import { BuildsList } from "../list/BuildsList";
import { SectionHeading } from "../SectionHeading";
import { ClassBoardsTab } from "./ClassBoardsTab";
import { ClassHero } from "./ClassHero";
import { ClassPageTabs } from "./ClassPageTabs";
import { ClassSkills } from "./ClassSkills";

/** A class's skills, and its builds or its boards. */
export function ClassPage({ owner }: { readonly owner: ClassRecord }) {
  const navigate = useNavigate();
  // One choice shared by the classes, so moving on to another class keeps the tab that was open.
  const [view, pick] = useKeptChoice(CLASS_PAGE_VIEW);
  // The pressed tab shows at once, and a whole board a moment later.
  const shown = useDeferredValue(view);
  // The panel's id and its label's id have to match those that ClassPageTabs writes: "bl-view" and
  // "bl-view-" with the view's id. Its key makes React build a new panel on a switch, so nothing
  // of the old view's state carries over.
  return (
    <div className="bl-page">
      <ClassHero owner={owner} />
      <ClassHop owner={owner} />
      <section>
        <SectionHeading title="Skills" aside="The number on each: the level it is learnt at" />
        <ClassSkills owner={owner} />
      </section>
      <div className="bl-views">
        <ClassPageTabs view={view} onPick={pick} />
        <button
          type="button"
          className="btn btn-s btn-quiet"
          onClick={() => void navigate(itemsForClass(owner.name))}
        >
          <ClassEmblem name={owner.name} size={16} />
          {owner.name} items on Items, Crafting & Recipes
          <Icon name="chevron" />
        </button>
      </div>
      <div
        key={shown}
        id="bl-view"
        role="tabpanel"
        aria-labelledby={`bl-view-${shown}`}
        className="bl-view"
      >
        {shown === "builds" ? <BuildsList owner={owner} /> : <ClassBoardsTab owner={owner} />}
      </div>
    </div>
  );
}
