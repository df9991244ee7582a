import type { int } from './wire.ts';

export interface ChannelRewardInfo {
  id: int;
  /** 0 not done, 1 to claim, 2 claimed. */
  status: int;
}

declare module './wire.ts' {
  interface Requests {
    /** What the reward asks for is done. */
    c_8302(rewardId: int): void;
    /** Claims it. */
    c_8304(rewardId: int): void;
  }

  interface Answers {
    /** The rewards of all channels and of the welfare tabs. */
    n_8301: { infos: ChannelRewardInfo[] | null };
    /** Answers `c_8302`. */
    n_8303: { info: ChannelRewardInfo | null };
    /** Answers `c_8304`. */
    n_8305: { info: ChannelRewardInfo | null };
    /** How often the player has done what a reward asks for several times. */
    n_8306: { id: int; count: int };
  }
}
