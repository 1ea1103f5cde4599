import type { Answer, CharacterBoards, CharacterRef } from "../../../shared/lookup/types";
import { bridge } from "../../bridge";

interface Reading {
  readonly characterId: string;
  readonly askedAt: number;
  readonly answer: Promise<Answer<CharacterBoards>>;
}

/** Stays for the next press when its page went before the answer came. */
let reading: Reading | null = null;
/** Later the player may have opened more in the game. */
const FRESH_MS = 10 * 60_000;

/** What a character has open by the official site, which takes its seconds: asked once until it is used. */
export function readGameBoards(
  ref: CharacterRef,
  classId: number,
): Promise<Answer<CharacterBoards>> {
  const { characterId } = ref;
  const now = performance.now();
  if (reading?.characterId !== characterId || now - reading.askedAt > FRESH_MS) {
    reading = { characterId, askedAt: now, answer: ask(ref, classId) };
  }
  return reading.answer;
}

/** Once the answer is in use, the next press asks anew. */
export function forgetGameBoards(): void {
  reading = null;
}

async function ask({ region, serverId, characterId }: CharacterRef, classId: number) {
  const answer = await bridge
    .getCharacterBoards({ region, serverId, characterId }, classId)
    .catch((): Answer<never> => ({ ok: false, reason: "failed" }));
  if (!answer.ok) forgetGameBoards();
  return answer;
}
