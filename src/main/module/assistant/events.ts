/** What the idle assistant knows, or whether it runs, has changed. */
export const ASSISTANT_ARRIVED = 656;
export const ASSISTANT_CHANGED = 657;
