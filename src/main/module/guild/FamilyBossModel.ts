import { netSender, observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ITEMS_CHANGED, PLAY_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { GUILD_ACTIVITIES_CHANGED, GUILD_JOINED, GUILD_LEFT } from './events.ts';
import type { FamilyActivityModel } from './FamilyActivityModel.ts';
import type { Membership } from './Membership.ts';
import { GuildActivity, type GuildBossRow, GuildRed } from './tables.ts';

const ASSIST_VIP = 3807;

/** How the boss with the treasure stands. */
interface TreasureBoss {
  /** The player's damage, and the goals for it that he has claimed. */
  readonly hurt: number;
  readonly claimedGoals: readonly number[];
  /** Openings of the treasure that the guild has earned, and those that the player has used. */
  readonly familyLotteryCount: number;
  readonly lotteryCount: number;
}

/** The boss that a member calls, the assistant who fights it, and the boss with the treasure. */
export class FamilyBossModel extends BaseModel {
  /** An `endTime` of 0 is no end. */
  callBoss: { readonly bossId: number; readonly endTime: number } | null = null;
  /** The called boss's unit. */
  bossOnlyID = 0;
  assistPoints = 0;
  todayAssistTimes = 0;
  isOpenAssist = 0;
  /** What buys the assistant's points. */
  needItem: { readonly id: number; readonly needCount: number } | null = null;
  guildBossInfo: TreasureBoss | null = null;

  constructor(private readonly guild: Membership & { readonly activity: FamilyActivityModel }) {
    super();
    observer.on(PLAY_CHANGED, this.playChanged, this);
  }

  override bindRedCheck(): void {
    const triggers = [ITEMS_CHANGED, GUILD_ACTIVITIES_CHANGED, GUILD_JOINED, GUILD_LEFT];
    redMgr.bindCheck(GuildRed.boss, triggers, this.getFamilybossRed, this);
  }

  private playChanged(old: number): void {
    if (old === Play.calledBoss) netSender.c_6213();
  }

  // ---- the called boss ----

  /** The player may still call a boss today. */
  remainIsEnough(): boolean {
    const times = config.guildActivity.get(GuildActivity.boss)?.times ?? 0;
    return this.guild.activity.getLastTime(GuildActivity.boss) < times;
  }
  getFamilybossRed(): boolean {
    return this.callsForAttention(config.guildBoss?.list ?? []);
  }
  getFamilySinglebossRed(id: number): boolean {
    const row = config.guildBoss?.get(id);
    return this.callsForAttention(row ? [row] : []);
  }
  private callsForAttention(rows: readonly GuildBossRow[]): boolean {
    if (!this.guild.familyInfo) return false;
    const { callBoss } = this;
    if (callBoss && (!callBoss.endTime || callBoss.endTime > svrTmModel.serverTime)) return true;
    const hasItem = ({ cost }: GuildBossRow): boolean => itemModel.getCountById(costs(cost)[0]?.key ?? 0) > 0;
    return this.remainIsEnough() && rows.some(hasItem);
  }
  checkAssistOpen(): boolean {
    return userModel.vipLv >= commonNum(ASSIST_VIP);
  }

  // ---- the boss with the treasure ----

  /** Of a goal for the player's damage: 0 not met, 1 claimable, 2 claimed. */
  getRwdStateById({ id, act }: { readonly id: number; readonly act: number }): number {
    if (this.guildBossInfo?.claimedGoals.includes(id)) return 2;
    return (this.guildBossInfo?.hurt ?? 0) >= act ? 1 : 0;
  }
  hasTreasureCount(): boolean {
    const { familyLotteryCount = 0, lotteryCount = 0 } = this.guildBossInfo ?? {};
    return familyLotteryCount > lotteryCount;
  }
}
