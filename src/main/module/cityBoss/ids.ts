// Numbers that client and server share.

/** Who comes into the city to be fought. */
export const Enemy = { dragon: 1, attacker: 2 } as const;

/** The global constant with the price of the hero's whole life. */
export const HEALING = 4402;
