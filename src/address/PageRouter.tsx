import { createContext } from "react";
import { type DataRouter, RouterProvider } from "react-router";

/** The router itself, which knows where the player is going before the next page is drawn. */
export const PageRouterContext = createContext<DataRouter | null>(null);

/** In place of `RouterProvider`, also in tests of who is on the way to another page. */
export function PageRouter({ router }: { readonly router: DataRouter }) {
  return (
    <PageRouterContext value={router}>
      <RouterProvider router={router} />
    </PageRouterContext>
  );
}
