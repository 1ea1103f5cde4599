import { Navigate, useLocation } from "react-router";
import { BUILDS_ROUTE, classPath, parseBuildsPath } from "../builds/routes";

/** Class pages once stood below the Items tab; old links still find them. */
export function OldClassRoute() {
  const { key } = parseBuildsPath(useLocation().pathname.split("/").slice(3).join("/"));
  return <Navigate to={key ? classPath(key) : BUILDS_ROUTE} replace />;
}
