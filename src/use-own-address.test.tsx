// @vitest-environment happy-dom
import { act, fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { useOwnAddress } from "./use-own-address";

function Page() {
  const readdress = useOwnAddress();
  return (
    <button type="button" onClick={() => readdress("/page/tidy", { replace: true })}>
      Tidy
    </button>
  );
}

test("a page tidies its address, but calls nobody back who is on the way to another", async () => {
  let arrive = (_: () => string) => {};
  const other = new Promise<() => string>(resolve => {
    arrive = resolve;
  });
  const router = createMemoryRouter(
    [
      { path: "/page/*", element: <Page /> },
      { path: "/other", lazy: { Component: () => other } },
    ],
    { initialEntries: ["/page?link"] },
  );
  render(<RouterProvider router={router} />);
  const tidy = () => fireEvent.click(screen.getByRole("button"));
  tidy();
  await vi.waitFor(() => expect(router.state.location.pathname).toBe("/page/tidy"));

  void router.navigate("/other");
  tidy();
  await act(async () => arrive(() => "Elsewhere"));
  await screen.findByText("Elsewhere");
  expect(router.state.location.pathname).toBe("/other");
});
