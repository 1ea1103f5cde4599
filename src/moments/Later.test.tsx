// @vitest-environment happy-dom
import { useState } from "react";
import { flushSync } from "react-dom";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { Following } from "./Later";

const NAMES = ["a", "b", "c"];

/** Each press counts for all three; the pressed one shows it first. */
function Counts() {
  const [{ count, pressed }, set] = useState({ count: 0, pressed: "" });
  return NAMES.map(name => (
    <Following key={name} isPressed={name === pressed}>
      <button
        type="button"
        onClick={() => set(({ count }) => ({ count: count + 1, pressed: name }))}
      >
        {count}
      </button>
    </Following>
  ));
}

test("what was pressed keeps what it shows when the next press comes before the rest has followed", async () => {
  const page = document.createElement("div");
  document.body.append(page);
  flushSync(() => createRoot(page).render(<Counts />));
  const press = (place: number) => flushSync(() => page.querySelectorAll("button")[place]?.click());
  press(0);
  expect(page.textContent).toBe("100");
  press(1);
  expect(page.textContent).toBe("120");
  await vi.waitFor(() => expect(page.textContent).toBe("222"));
  press(2);
  expect(page.textContent).toBe("223");
  await vi.waitFor(() => expect(page.textContent).toBe("333"));
});
