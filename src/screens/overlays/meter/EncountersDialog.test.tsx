// @vitest-environment happy-dom
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { IDLE_METER_STATE } from "../../../../shared/meter/types";
// Loaded before the first icon asks for it.
import "../../../../shared/monster-icons";
import { pastFight } from "../../../meter/test-rows";
import { EncountersDialog } from "./EncountersDialog";

afterEach(cleanup);

test("the evening's bosses stay in the list when lesser fights push on", () => {
  const lesser = Array.from({ length: 20 }, (_, i) => pastFight(30 - i));
  const bosses = [2, 1].map(id => pastFight(id, { boss: true }));
  const nothing = () => {};
  render(
    <EncountersDialog
      state={{ ...IDLE_METER_STATE, history: [...lesser, ...bosses] }}
      view="fight"
      isOpen={false}
      onPick={nothing}
      onForget={nothing}
      onClose={nothing}
    />,
  );
  const shown = screen.getAllByTitle(/^Show Fight/).map(({ title }) => title);
  expect(shown).toHaveLength(15);
  expect([shown[0], ...shown.slice(-2)]).toEqual(["Show Fight 30", "Show Fight 2", "Show Fight 1"]);
});
