/** Kinds of units that look-ups tell apart; bosses are monsters. */
export const UnitKind = { players: 0, all: 1, monsters: 2 } as const;
