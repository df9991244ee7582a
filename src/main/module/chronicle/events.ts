export const CHRONICLE_CHANGED = 393;
