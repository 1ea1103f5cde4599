import { useEffect } from "react";
import { useRouteError } from "react-router";
import { bridge } from "../bridge";
import { StatusPlate } from "../controls/StatusPlate";

/** Stands in for a tab that failed while it was drawn. */
export function TabErrorPlate() {
  return <PageErrorPlate advice="This tab could not be shown. Pick another tab, then come back." />;
}

export function OverlayErrorPlate() {
  // An overlay's window shows once its page has told how much room it needs.
  useEffect(() => bridge.overlaySize({ width: innerWidth, height: innerHeight }), []);
  return <PageErrorPlate advice="Close this overlay, then open it again." />;
}

function PageErrorPlate({ advice }: { readonly advice: string }) {
  const error = useRouteError();
  useEffect(() => console.error(error), [error]);
  return <StatusPlate title="Something broke" line={advice} />;
}
