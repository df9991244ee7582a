export const BONDS_CHANGED = 105;
export const STORIES_ARRIVED = 106;
export const STORY_ARRIVED = 107;
export const CONTRACT_CHANGED = 759;
