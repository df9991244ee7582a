import { ActivityChecker } from '#activity/ActivityChecker';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import { DailyRedPacketView } from './DailyRedPacketView.ts';

/** A player who has grabbed a packet, with the diamonds in it. */
export interface RedPacketLog {
  readonly playerName: string;
  readonly value: number;
}

export interface RedPacketContent extends ActivityContent {
  readonly roundId: number;
  readonly maxRound: number;
  /** Server time at which the next round begins; 0 for none. */
  readonly nextTime: number;
  readonly leftNum: number;
  readonly redValue: number;
  readonly extraValue: number;
  /** A `RewardState`: the player can claim the extra packet after a recharge. */
  readonly extraState: number;
  /** 0 while the player can grab a packet, 1 after that. */
  readonly panelState: number;
  /** The oldest first. */
  readonly ranks?: readonly RedPacketLog[];
}

const NO_ROUND: RedPacketContent = {
  roundId: 0,
  maxRound: 0,
  nextTime: 0,
  leftNum: 0,
  redValue: 0,
  extraValue: 0,
  extraState: 0,
  panelState: -1,
};

export class DataRedBag extends DataActivity {
  round = NO_ROUND;

  override updatePromotionInfo(content: ActivityContent): void {
    this.round = { ...NO_ROUND, ...content };
  }
  get ranks(): readonly RedPacketLog[] | undefined {
    return this.round.ranks;
  }
}

ActivityChecker.addKind('redBag', { data: DataRedBag, panel: DailyRedPacketView });
