import type { int } from './wire.ts';

export interface ChannelRewardInfo {
  /** A row of `channelReward`. */
  id: int;
  /** 0: the action has not been done, 1: the reward can be claimed, 2: it has been claimed. */
  status: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Reports that the player has done the action for a reward. */
    c_8302(rewardId: int): void;
    /** Claims a reward. */
    c_8304(rewardId: int): void;
  }

  interface Answers {
    /** The states of all rewards for actions on the channel and in the welfare tabs. Missing ones are not done. */
    n_8301: { infos: ChannelRewardInfo[] | null };
    /** The new state of one reward, as the answer to `c_8302` or after an action that the server knows of. */
    n_8303: { info: ChannelRewardInfo | null };
    /** Answers `c_8304` with the reward's new state. */
    n_8305: { info: ChannelRewardInfo | null };
    /** How often the player has done an action, for rewards that need it several times. */
    n_8306: { id: int; count: int };
  }
}
