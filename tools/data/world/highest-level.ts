/** Of the sample world's characters. */
export const HIGHEST_LEVEL = 45;
