export const GODDESS_RESET = 96;
