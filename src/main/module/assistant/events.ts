/** The assistant's service and settings have arrived for the first time. */
export const ASSISTANT_ARRIVED = 656;
/** The service or its settings have changed. */
export const ASSISTANT_CHANGED = 657;
