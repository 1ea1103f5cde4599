import { MAX_MINE } from "../../../shared/builds/settings";

export const FULL_WORDS = `You have ${MAX_MINE} builds, the most kept: delete one first`;
