/** Why a piece is described: it can be put on, it is worn, or it is only looked at. */
export const TipMode = { offered: 1, worn: 2, plain: 3 } as const;
