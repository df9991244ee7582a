export const CrossModule = { contest: 457, liveness: 458 } as const;
export const STAKE_RED = 418;
