/**
 * How the file of all settings is getting on: "unsaved" while the disk refuses a change, "unread" while
 * another program keeps the file from being read since the start, so that defaults stand in.
 */
export type SettingsFileState = "saved" | "unsaved" | "unread";
