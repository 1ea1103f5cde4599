// @vitest-environment happy-dom
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { IDLE_METER_STATE } from "../../../../shared/meter/types";
// Loaded before the first icon asks for it.
import "../../../../shared/monster-icons";
import { pastFight } from "../../../meter/test-rows";
import { EncountersDialog } from "./EncountersDialog";

afterEach(cleanup);

test("the newest fifteen past fights are listed", () => {
  const history = Array.from({ length: 20 }, (_, i) => pastFight(20 - i));
  const nothing = () => {};
  render(
    <EncountersDialog
      state={{ ...IDLE_METER_STATE, history }}
      view="fight"
      isOpen={false}
      onPick={nothing}
      onForget={nothing}
      onClose={nothing}
    />,
  );
  const shown = screen.getAllByTitle(/^Show Fight/).map(({ title }) => title);
  expect(shown).toHaveLength(15);
  expect([shown[0], shown.at(-1)]).toEqual(["Show Fight 20", "Show Fight 6"]);
});
