/** The currencies that the client itself needs to know. Each is also an item with the same id. */
export const Currency = { diamond: 1, gold: 2, exp: 3, stamina: 53, petStamina: 54 } as const;
