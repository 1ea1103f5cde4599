import { expect, test } from "vitest";
import type { ChecklistCharacter } from "../../shared/checklist/types";
import { mainCharacterOf } from "./use-characters";

const character = (name: string, main: boolean, lastPlayed?: number) =>
  ({ name, main, lastPlayed }) as ChecklistCharacter;

const [FIRST, SECOND] = [character("First", true), character("Second", true)];
const PLAYED = character("Played", true, 5);
const OTHER = character("Other", false, 9);

test.each([
  ["the main one played last", [FIRST, PLAYED, OTHER], OTHER, PLAYED],
  ["the first of those never played", [FIRST, SECOND], null, FIRST],
  ["without a main one, the one shown", [OTHER, character("Third", false)], SECOND, SECOND],
  ["else the one played last", [character("Third", false), OTHER], null, OTHER],
  ["nobody", [], null, null],
])("the main character: %s", (_, list, shown, expected) => {
  expect(mainCharacterOf(list, shown)).toBe(expected);
});
