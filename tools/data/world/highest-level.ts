/** Of characters. Nobody in the sample world is above it, and nothing asks for more. */
export const HIGHEST_LEVEL = 45;
