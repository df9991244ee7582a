/**
 * What a wheel asks of the server, as the operation of the activities' request. The player may have less than he sees,
 * so who is shown a free draw or the price in tickets asks for just that, and never pays with diamonds instead.
 */
export const WheelOp = { draw: 0, claim: 1, log: 2, freeDraw: 3, ticketDraw: 4 } as const;

/** What a spin of a diamond wheel puts in. */
export const GoldStake = { item: 1, diamonds: 2, earned: 3 } as const;

/** What a row of a lucky wheel is: a slot that a spin wins by chance, or the prize for having won all of them. */
export const ActivityTurntableRewardType = { Random: 1, Final: 2 } as const;
