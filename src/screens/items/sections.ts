import type { ComponentType } from "react";
import type { DatabaseSub } from "../../../shared/database/settings";
import { type LoadedOnce, loadOnce } from "../../records/load-once";
import { ItemsView } from "./items/ItemsView";
import type { SectionProps } from "./section-props";

export interface Section {
  readonly label: string;
  /** Its code loads when the section is first opened, and its data with it. */
  readonly view: LoadedOnce<ComponentType<SectionProps>>;
}

/** Every section with its view, in the order of the bar. */
export const SECTIONS: Readonly<Record<DatabaseSub, Section>> = {
  // It comes with the tab: most players and links want it.
  items: section("Items", async () => ItemsView),
  recipes: section("Recipes", async () => (await import("./recipes/RecipesView")).RecipesView),
  sets: section("Sets", async () => (await import("./sets/SetsView")).SetsView),
  titles: section("Titles", async () => (await import("./titles/TitlesView")).TitlesView),
  pets: section("Pets", async () => (await import("./pets/PetsView")).PetsView),
  wings: section("Wings", async () => (await import("./wings/WingsView")).WingsView),
  skins: section("Skins", async () => (await import("./skins/SkinsView")).SkinsView),
  monoliths: section(
    "Monoliths",
    async () => (await import("./places/WorldObjectsView")).WorldObjectsView,
  ),
  nightmare: section(
    "Nightmare",
    async () => (await import("./bosses/NightmareView")).NightmareView,
  ),
  awakening: section(
    "Awakening",
    async () => (await import("./bosses/AwakeningView")).AwakeningView,
  ),
  npcs: section("NPCs", async () => (await import("./npcs/NpcsView")).NpcsView),
  gathering: section(
    "Gathering",
    async () => (await import("./gathering/GatheringView")).GatheringView,
  ),
  dungeons: section("Dungeons", async () => (await import("./dungeons/DungeonsView")).DungeonsView),
  calculators: section(
    "Calculators",
    async () => (await import("./calculators/CalculatorsView")).CalculatorsView,
  ),
  world: section("World", async () => (await import("./world/WorldView")).WorldView),
};

/** The bar's first row holds as many; the others stand in the second. */
export const FIRST_ROW_SECTIONS = 3;

function section(label: string, view: () => Promise<ComponentType<SectionProps>>): Section {
  return { label, view: loadOnce(view) };
}
