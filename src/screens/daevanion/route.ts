import { CLASS_LIST, type ClassRecord } from "../../../shared/catalog/class-records";
import type { ClassKey } from "../../../shared/catalog/classes";

const DAEVANION_ROUTE = "/daevanion";

/** The planner of one class. */
export function daevanionRoute(classKey: ClassKey): string {
  return `${DAEVANION_ROUTE}/${encodeURIComponent(classKey)}`;
}

/** The class that the path below `/daevanion/` begins with. */
export function classOfPath(path: string | undefined): ClassRecord | undefined {
  const [key] = (path ?? "").split("/");
  return CLASS_LIST.find(record => record.key === key);
}
