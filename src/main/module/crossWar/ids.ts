/**
 * Holds one numeric constant for other modules to import by name.
 */
export const STAKE_RED = 418;
