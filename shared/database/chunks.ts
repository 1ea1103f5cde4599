import type { AwakeningTower, NightmareBoss } from "./dungeons/bosses";
import type { DungeonRecord } from "./dungeons/dungeons";
import type { GatherRecord } from "./gathering/gathering";
import type { SkinRecord, WingRecord } from "./looks/looks";
import type { NpcRecord } from "./npcs/npcs";
import type { PetRecord, PetsExtra } from "./pets/pets";
import type { WorldObject, WorldObjectsExtra } from "./places/world-objects";
import type { TitleRecord, TitlesExtra } from "./titles/titles";
import type { AchievementRecord, AchievementsExtra } from "./world/achievements";
import type { LegionInfo, LegionLevel } from "./world/legion";
import type { LoreEntry, LoreNote } from "./world/lore";
import type { PassRow } from "./world/passes";
import type { QuestRecord, QuestsExtra } from "./world/quests";
import type { ShopLine, ShopsExtra } from "./world/shops";
import type { StoreExtra, StoreProduct } from "./world/store";

/** The file of one section of the database: `database/<section>.json`. */
export interface DbChunk<Row, Extra = undefined> {
  readonly section: ChunkName;
  /** The day its data was made, as "2026-11-18". */
  readonly built: string;
  /** Figures of its making; no page reads them. */
  readonly counts: ChunkCounts;
  /** What belongs to the section as a whole. */
  readonly extra?: Extra;
  readonly rows: readonly Row[];
}

export interface ChunkCounts {
  readonly in: number;
  readonly out: number;
  readonly dropped: number;
  /** Rows that carry a reason why they aren't confirmed. */
  readonly unconfirmed: number;
  readonly [further: string]: number;
}

/** Every section's file by its name. */
export interface DbChunks {
  readonly titles: DbChunk<TitleRecord, TitlesExtra>;
  readonly pets: DbChunk<PetRecord, PetsExtra>;
  readonly npcs: DbChunk<NpcRecord>;
  readonly nightmare: DbChunk<NightmareBoss>;
  readonly awakening: DbChunk<AwakeningTower>;
  readonly dungeons: DbChunk<DungeonRecord>;
  readonly gathering: DbChunk<GatherRecord>;
  readonly "world-objects": DbChunk<WorldObject, WorldObjectsExtra>;
  readonly wings: DbChunk<WingRecord>;
  readonly skins: DbChunk<SkinRecord>;
  readonly quests: DbChunk<QuestRecord, QuestsExtra>;
  readonly passes: DbChunk<PassRow>;
  readonly lore: DbChunk<LoreEntry>;
  readonly store: DbChunk<StoreProduct, StoreExtra>;
  readonly achievements: DbChunk<AchievementRecord, AchievementsExtra>;
  readonly shops: DbChunk<ShopLine, ShopsExtra>;
  readonly legion: DbChunk<LegionLevel, LegionInfo>;
  readonly "lore-index": DbChunk<LoreNote>;
}
export type ChunkName = keyof DbChunks;
