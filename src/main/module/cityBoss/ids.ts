// Numbers that client and server share.

/** Who comes into the city to be fought. */
export const Enemy = { dragon: 1, attacker: 2 } as const;

/** 116 lets the player attack a boss of the city, 204 is the way to him. */
export const CityModule = { attacker: 116, dragon: 202, attack: 204, worldBosses: 112 } as const;

/** The global constant with the price of the hero's whole life. */
export const HEALING = 4402;
