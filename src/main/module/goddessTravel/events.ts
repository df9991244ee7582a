/** Journeys, exploration levels or what waits to be claimed. */
export const TRAVELS_CHANGED = 'goddessTravel.changed';
export const TRAVEL_LOG_CHANGED = 'goddessTravel.log';

/** Red keys: the module; rewards to claim; a goddess could set out; with a goddess's id, her level can be raised. */
export const TRAVEL_RED = { module: 2660, income: 2661, send: 2662, level: 2663 } as const;
