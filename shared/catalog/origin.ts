import origin from "#data/origin.json";

/** Whether the game data is made up; a page that shows its facts has to say so. */
export const IS_SAMPLE_DATA = (origin as { readonly sample: boolean }).sample;
export const SAMPLE_DATA_WORDS = "Sample data, not the game's own.";
