/**
 * How the file of all settings is getting on: "saved" once it holds every change, "waiting" while it lacks one
 * that nobody need hear of yet, "unsaved" while the disk refuses it, "unread" while another program keeps the
 * file from being read since the start, so that defaults stand in.
 */
export type SettingsFileState = "saved" | "waiting" | "unsaved" | "unread";
