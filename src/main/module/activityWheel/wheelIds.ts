/**
 * The `op` of a wheel's requests. Free draws and draws for tickets have their own numbers: the server must never take
 * diamonds when the player was shown a free draw or a price in tickets.
 */
export const WheelOp = { draw: 0, claim: 1, log: 2, freeDraw: 3, ticketDraw: 4 } as const;

/** How a spin of a diamond wheel is paid. */
export const GoldStake = { item: 1, diamonds: 2, earned: 3 } as const;

/** The rows of a lucky wheel: slots, or the reward for winning all slots. */
export const ActivityTurntableRewardType = { Random: 1, Final: 2 } as const;
