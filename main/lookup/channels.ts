/*
 * Connects the lookup channels to the lookup service. Each handler takes what was sent by its
 * position in a list, runs it through the shared checks, and calls the service only when the
 * needed parts pass. Otherwise the service isn't called and the handler returns null or the falsy
 * outcome of the check. All channels share the same refused answer.
 */
import { CH } from "../../shared/channels";
import {
  characterRef,
  isClassId,
  isClassName,
  isEnchant,
  isItemId,
  isServerId,
  itemQuery,
  playerName,
  searchQuery,
} from "../../shared/lookup/asks";
import { REFUSED } from "../../shared/lookup/types";
import { isRegion } from "../../shared/regions";
import type { Handlers } from "../handlers";
import type { LookupService } from "./service";

/** Each question is checked here; the service gets whole records. */
export function registerLookups(handlers: Handlers, lookup: LookupService): void {
  const refused = () => REFUSED;
  handlers.answer(
    CH.lookupGameInfo,
    ([region]) => (isRegion(region) ? lookup.gameInfo(region) : null),
    refused,
  );
  handlers.answer(
    CH.lookupSearch,
    ([sent]) => {
      const query = searchQuery(sent);
      return query && lookup.search(query);
    },
    refused,
  );
  handlers.answer(
    CH.lookupCharacter,
    ([sent, fresh]) => {
      const ref = characterRef(sent);
      // Only a real true asks for a fresh read; 1 or a string counts as false.
      return ref && lookup.character(ref, fresh === true);
    },
    refused,
  );
  handlers.answer(
    CH.lookupItem,
    ([sentRef, sentItem]) => {
      const ref = characterRef(sentRef);
      const item = itemQuery(sentItem);
      return ref && item && lookup.item(ref, item);
    },
    refused,
  );
  handlers.answer(
    CH.lookupItemById,
    ([id, enchant]) => (isItemId(id) && isEnchant(enchant) ? lookup.itemById(id, enchant) : null),
    refused,
  );
  handlers.answer(
    CH.lookupBoards,
    ([sent, classId]) => {
      const ref = characterRef(sent);
      return ref && isClassId(classId) ? lookup.boards(ref, classId) : null;
    },
    refused,
  );
  handlers.answer(
    CH.lookupFindPlayer,
    ([sent, region, serverId, className]) => {
      const name = playerName(sent);
      // Name and region are required, but a server or class that fails its check becomes undefined
      // and the call goes ahead without it.
      if (!name || !isRegion(region)) return null;
      return lookup.findPlayer(
        name,
        region,
        isServerId(serverId) ? serverId : undefined,
        isClassName(className) ? className : undefined,
      );
    },
    refused,
  );
}
