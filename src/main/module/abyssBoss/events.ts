export const ABYSS_BOSS_PROMPT = 537;
/** The abyss' world map was entered. */
export const ABYSS_ENTERED = 538;
