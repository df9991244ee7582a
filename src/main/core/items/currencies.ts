/** The currencies that the client itself knows. Each is an item, too: its id is the same. */
export const Currency = { diamond: 1, gold: 2, exp: 3, stamina: 53, petStamina: 54 } as const;
