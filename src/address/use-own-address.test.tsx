// @vitest-environment happy-dom
import { act, fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter } from "react-router";
import { expect, test, vi } from "vitest";
import { PageRouter } from "./PageRouter";
import { lateRoute } from "./test-late-route";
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
  const { route, arrive } = lateRoute();
  const router = createMemoryRouter([{ path: "/page/*", element: <Page /> }, route], {
    initialEntries: ["/page?link"],
  });
  render(<PageRouter router={router} />);
  const tidy = () => fireEvent.click(screen.getByRole("button"));
  tidy();
  await vi.waitFor(() => expect(router.state.location.pathname).toBe("/page/tidy"));

  void router.navigate("/late");
  tidy();
  await act(async () => arrive());
  expect(router.state.location.pathname).toBe("/late");
});
