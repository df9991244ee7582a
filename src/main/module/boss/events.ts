export const BOSS_PROMPT = 173;
