// Numbers that client and server share.

/** The enemies that come into the main city. */
export const Enemy = { dragon: 1, attacker: 2 } as const;

/** The global constant with the price for healing the hero. */
export const HEALING = 4402;
