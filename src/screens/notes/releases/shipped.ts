import shipped from "#data/releases.json";
import program from "../../../../package.json";
import { readReleases } from "./releases";

export const APP_RELEASE_LIST = readReleases(shipped);
export const INSTALLED_VERSION = program.version;
