import { Navigate, useLocation } from "react-router";

/** Class pages once stood below the Items tab; old links still find them. */
export function OldClassRoute() {
  const key = decoded(useLocation().pathname.split("/")[3] ?? "");
  return <Navigate to={key ? `/builds/${encodeURIComponent(key)}` : "/builds"} replace />;
}

function decoded(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    return "";
  }
}
