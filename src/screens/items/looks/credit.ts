/** The rest of the line that says where the wings and skins come from. */
export const LOOKS_SOURCE =
  "the official item cards · the community’s open map data for which ids they are, under its non-commercial licence";
