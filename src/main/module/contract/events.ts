/** The active entrances of the board have changed. */
export const ENTRANCES_CHANGED = 93;
export const WORN_ENTRANCE_CHANGED = 94;
export const BONDS_CHANGED = 105;
/** The server has sent the stories of all goddesses. */
export const STORIES_ARRIVED = 106;
/** The server has sent the story of one goddess. */
export const STORY_ARRIVED = 107;
export const CONTRACT_CHANGED = 759;

/** The red key of the star chart. */
export const STAR_LIGHT_RED = 1009;
