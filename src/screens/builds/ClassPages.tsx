import { lazy } from "react";
import { CLASS_LIST } from "../../../shared/catalog/class-records";
import { type BuildsPlace, NEW_BUILD_WORD } from "../../builds/routes";
import { ClassPage } from "./class-page/ClassPage";
import { useSavedDrafts } from "./use-saved-drafts";

const BuildPage = lazy(async () => ({
  default: (await import("./build-page/BuildPage")).BuildPage,
}));
const BuildEditor = lazy(async () => ({
  default: (await import("./editor/BuildEditor")).BuildEditor,
}));

/** What lies below the address of a class: its own page, a build or the editor. */
export function ClassPages({ place }: { readonly place: BuildsPlace }) {
  useSavedDrafts();
  const { key, buildId, action } = place;
  const owner = CLASS_LIST.find(owner => owner.key === key);
  if (!owner) return null;
  // Each page belongs to its class and build: nothing of one is carried over to another.
  if (!buildId) return <ClassPage key={key} owner={owner} />;
  const id = `${key}/${buildId}/${action}`;
  if (buildId === NEW_BUILD_WORD || action === "edit") {
    return (
      <BuildEditor key={id} owner={owner} buildId={buildId === NEW_BUILD_WORD ? null : buildId} />
    );
  }
  return <BuildPage key={id} owner={owner} buildId={buildId} />;
}
