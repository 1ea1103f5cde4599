import type { ChunkName, DbChunks } from "../../../shared/database/chunks";
import { type LoadedOnce, loadOnce, useLoaded } from "../../records/load-once";

type Sources = { readonly [Name in ChunkName]: LoadedOnce<DbChunks[Name]> };

/** Each file loads when a view first asks for it. Everyone gets the same object; nobody changes it. */
export const DB_CHUNKS: Sources = {
  titles: chunk(() => import("#data/database/titles.json")),
  pets: chunk(() => import("#data/database/pets.json")),
  npcs: chunk(() => import("#data/database/npcs.json")),
  nightmare: chunk(() => import("#data/database/nightmare.json")),
  awakening: chunk(() => import("#data/database/awakening.json")),
  dungeons: chunk(() => import("#data/database/dungeons.json")),
  gathering: chunk(() => import("#data/database/gathering.json")),
  "world-objects": chunk(() => import("#data/database/world-objects.json")),
  wings: chunk(() => import("#data/database/wings.json")),
  skins: chunk(() => import("#data/database/skins.json")),
  quests: chunk(() => import("#data/database/quests.json")),
  passes: chunk(() => import("#data/database/passes.json")),
  lore: chunk(() => import("#data/database/lore.json")),
  store: chunk(() => import("#data/database/store.json")),
  achievements: chunk(() => import("#data/database/achievements.json")),
  shops: chunk(() => import("#data/database/shops.json")),
  legion: chunk(() => import("#data/database/legion.json")),
  "lore-index": chunk(() => import("#data/database/lore-index.json")),
};

function chunk<Chunk extends object>(load: () => Promise<{ default: unknown }>): LoadedOnce<Chunk> {
  return loadOnce(async () => (await load()).default as Chunk);
}

/** Several sources as one, which is there once all of them are: `together({ shops, store })`. */
export function together<Parts extends object>(
  sources: {
    readonly [Part in keyof Parts]: LoadedOnce<Parts[Part]>;
  },
): LoadedOnce<Parts> {
  const names = Object.keys(sources) as (keyof Parts)[];
  return {
    async load() {
      await Promise.all(names.map(name => sources[name].load()));
      return this.held() as Parts;
    },
    held() {
      const parts = names.map(name => [name, sources[name].held()]);
      return parts.every(([, part]) => part !== null) ? (Object.fromEntries(parts) as Parts) : null;
    },
  };
}

/** Null while it loads. After a failure, whatever shows the section next loads again. */
export function useDbChunk<Name extends ChunkName>(name: Name): DbChunks[Name] | "failed" | null {
  return useLoaded<DbChunks[Name]>(DB_CHUNKS[name]);
}

const NO_ROWS: readonly never[] = [];

/** The rows for a section that only names things from them: none until they are there, or if they can't be had. */
export function useDbRows<Name extends ChunkName>(name: Name): DbChunks[Name]["rows"] {
  const chunk = useDbChunk(name);
  return chunk && chunk !== "failed" ? chunk.rows : NO_ROWS;
}
