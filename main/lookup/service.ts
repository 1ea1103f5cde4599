import {
  type Answer,
  type Character,
  type CharacterBoards,
  type CharacterRef,
  type FoundPlayer,
  type FullItem,
  type GameInfo,
  type ItemDetail,
  type ItemQuery,
  REFUSED,
  type SearchQuery,
  type SearchResult,
} from "../../shared/lookup/types";
import type { RegionId } from "../../shared/regions";
import type { FetchJson } from "./http";

export interface LookupDoors {
  readonly fetchJson: FetchJson;
  readonly now: () => number;
  readonly online: () => boolean;
}

/** Asks the publisher's official site. Nothing is read there yet, so every look-up fails. */
export class LookupService {
  constructor(protected readonly doors: LookupDoors) {}

  async gameInfo(_region: RegionId): Promise<Answer<GameInfo>> {
    return REFUSED;
  }

  async search(_query: SearchQuery): Promise<Answer<SearchResult>> {
    return REFUSED;
  }

  async character(_ref: CharacterRef, _fresh: boolean): Promise<Answer<Character>> {
    return REFUSED;
  }

  async item(_ref: CharacterRef, _item: ItemQuery): Promise<Answer<ItemDetail>> {
    return REFUSED;
  }

  async itemById(_id: number, _enchant: number): Promise<Answer<FullItem>> {
    return REFUSED;
  }

  async boards(_ref: CharacterRef, _classId: number): Promise<Answer<CharacterBoards>> {
    return REFUSED;
  }

  async findPlayer(
    _name: string,
    _region: RegionId,
    _serverId?: number,
    _className?: string,
  ): Promise<Answer<FoundPlayer>> {
    return REFUSED;
  }
}
