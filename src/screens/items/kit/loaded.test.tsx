// @vitest-environment happy-dom
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { loadOnce } from "../../../records/load-once";
import { SetCredit } from "./credit";
import { loaded } from "./loaded";

afterEach(cleanup);

test.each([
  ["its data", async () => ({ pet: "Ruffmane" }), "Ruffmane"],
  ["no data", async () => null, "The pets could not be read. Restart the app to try again."],
])("a section with %s says so, and where its facts come from", async (_, load, text) => {
  const View = loaded<{ pet: string }>(
    loadOnce(load),
    { what: "pets", credit: "Counted by hand" },
    ({ pet }) => <p>{pet}</p>,
  );
  const setCredit = vi.fn();
  render(
    <SetCredit value={setCredit}>
      <View index={{ items: [], byId: new Map() }} prices={{}} patch={vi.fn()} />
    </SetCredit>,
  );
  expect(setCredit).toHaveBeenLastCalledWith("Counted by hand");
  await screen.findByText(text);
});
