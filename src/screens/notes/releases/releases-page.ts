import { RELEASES_PAGE } from "../../../../shared/hosts";
import { bridge } from "../../../bridge";

/** Shown on the buttons that open the maker's page with the same notes. */
export const RELEASES_HOST = new URL(RELEASES_PAGE).host;

export const openReleasesPage = () => bridge.openExternal(RELEASES_PAGE);
