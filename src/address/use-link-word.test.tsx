// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { createMemoryRouter } from "react-router";
import { afterEach, expect, test } from "vitest";
import { PageRouter } from "./PageRouter";
import { lateRoute } from "./test-late-route";
import { useLinkWord } from "./use-link-word";

afterEach(cleanup);

function Page() {
  const [followed, setFollowed] = useState<readonly string[]>([]);
  useLinkWord("task", word => setFollowed(words => [...words, word]));
  return <p>{followed.join()}</p>;
}

function LatePage() {
  const [isThere, setThere] = useState(false);
  return isThere ? (
    <Page />
  ) : (
    <button type="button" onClick={() => setThere(true)}>
      Now
    </button>
  );
}

test("a link is followed as often as it is clicked", async () => {
  const routes = [{ path: "/checklist", element: <Page /> }];
  const router = createMemoryRouter(routes, { initialEntries: ["/checklist?task=duty"] });
  render(<PageRouter router={router} />);
  await screen.findByText("duty");
  await act(() => router.navigate("/checklist?task=duty"));
  await screen.findByText("duty,duty");
  expect(router.state.location.search).toBe("");
});

test("a link is followed again before the page has drawn the address without its word", async () => {
  const routes = [{ path: "/checklist", element: <Page /> }];
  const router = createMemoryRouter(routes, { initialEntries: ["/checklist?task=duty"] });
  const stop = router.subscribe(({ location }) => {
    if (location.search) return;
    stop();
    void router.navigate("/checklist?task=duty");
  });
  render(<PageRouter router={router} />);
  await screen.findByText("duty,duty");
});

test("a page that comes late calls nobody back who has gone on", async () => {
  const { route, arrive } = lateRoute();
  const routes = [{ path: "/checklist", element: <LatePage /> }, route];
  const router = createMemoryRouter(routes, { initialEntries: ["/checklist?task=duty"] });
  render(<PageRouter router={router} />);
  act(() => void router.navigate("/late"));
  fireEvent.click(screen.getByText("Now"));
  await act(async () => arrive());
  expect(router.state.location.pathname).toBe("/late");
});
