import type { Row } from '#core/tables/Table';

/** A reward for something that the player does on the channel's platform. */
export interface ChannelRewardRow extends Row {
  /** Items, as a cost text. */
  readonly reward: string;
  /** What the player has to do; may be marked up. */
  readonly describe?: string;
  /** Operators (the host setting `platform`) that have it, joined by commas; without any, none has it. */
  readonly channelId?: string;
  /** Of these, the channels (the host setting `channel`) that have it; all unless given. */
  readonly subchannlid?: string;
  /** How often it has to be done. */
  readonly number?: number;
  readonly type?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    channelReward: ChannelRewardRow;
  }
}
