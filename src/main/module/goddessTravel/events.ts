/** Journeys, exploration levels or the rewards to claim have changed. */
export const TRAVELS_CHANGED = 'goddessTravel.changed';
export const TRAVEL_LOG_CHANGED = 'goddessTravel.log';

/** `send`: a goddess can set out (parameter: realm). `level`: her level can be raised (parameter: goddess). */
export const TRAVEL_RED = { module: 2660, income: 2661, send: 2662, level: 2663 } as const;
