/** What servers send for a reward that is earned once: its condition is not met, it can be claimed, it was claimed. */
export const RewardState = { unmet: 0, ready: 1, claimed: 2 } as const;
