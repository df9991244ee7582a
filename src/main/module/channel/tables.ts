import type { Row } from '#core/tables/Table';

/** A reward for an action on the channel's platform, such as sharing the game. The id is that of its module. */
export interface ChannelRewardRow extends Row {
  /** Items, as a cost text. */
  readonly reward: string;
  /** Describes the action, may contain markup. */
  readonly describe?: string;
  /** Operators that offer the reward, joined by commas. They are values of the page's setting `platform`. */
  readonly channelId?: string;
  /** Channels of these operators that offer it, by default all. They are values of the page's setting `channel`. */
  readonly subchannlid?: string;
  /** How often the action has to be done. */
  readonly number?: number;
  readonly type?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    channelReward: ChannelRewardRow;
  }
}
