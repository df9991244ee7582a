import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import type { BossDamage } from '#protocol/boss';
import type { BossCall, CalledBoss } from '#protocol/guildPlays';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, PLAY_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import {
  BOSS_ASSISTANT_CHANGED,
  CALLED_BOSS_CHANGED,
  GUILD_ACTIVITIES_CHANGED,
  GUILD_BOSS_HURT_CHANGED,
  GUILD_JOINED,
  GUILD_LEFT,
  GUILD_TREASURE_CHANGED,
  LAST_BOSS_RANKS_ARRIVED,
} from './events.ts';
import type { FamilyModel } from './FamilyModel.ts';
import {
  GuildActivity,
  type GuildBossRow,
  type GuildBossTreasureRow,
  GuildConstant,
  GuildRed,
} from './tables.ts';

export const ASSIST_VIP = 3807;

/** The state of the boss with the treasure. */
interface TreasureBoss {
  /** The difficulty that the guild has reached today. */
  readonly level: number;
  /** The player's own damage. */
  readonly hurt: number;
  /** The goals for his damage whose rewards he has claimed. */
  readonly claimedGoals: readonly number[];
  /** How often the guild's victories let each member open the treasure. */
  readonly familyLotteryCount: number;
  /** How often the player has opened the treasure. */
  readonly lotteryCount: number;
}

/** The boss that members call, the assistant that fights it for an absent player, and the boss with the treasure. */
export class FamilyBossModel extends BaseModel {
  /** The boss that was called last. An `endTime` of 0 means that it stays until it dies. */
  callBoss: Readonly<CalledBoss> | null = null;
  /** The log of calls. */
  calls: readonly BossCall[] = [];
  /** The unit of the boss that the player is fighting with his guild; 0 outside such a fight. */
  bossOnlyID = 0;
  /** When the fight against the boss `bossOnlyID` ends. */
  fightEnd = 0;
  /** Everybody's damage in that fight, the highest first. */
  damages: readonly BossDamage[] = [];
  /** Everybody's damage to the boss that was called last. */
  lastDamages: readonly BossDamage[] = [];
  assistPoints = 0;
  todayAssistTimes = 0;
  /** How many called bosses have paid the player today. */
  private rewarded = 0;
  /** 1 while the assistant is on. */
  isOpenAssist = 0;
  /** The item, and how many of it, that buy one point for the assistant. */
  needItem: { readonly id: number; readonly needCount: number } | null = null;
  guildBossInfo: TreasureBoss | null = null;

  constructor(private readonly guild: FamilyModel) {
    super();
    observer.on(PLAY_CHANGED, this.playChanged, this);
  }

  override bindRedCheck(): void {
    const triggers = [
      ITEMS_CHANGED,
      CALLED_BOSS_CHANGED,
      BOSS_ASSISTANT_CHANGED,
      GUILD_TREASURE_CHANGED,
      GUILD_ACTIVITIES_CHANGED,
      GUILD_JOINED,
      GUILD_LEFT,
      CONDITIONS_CHANGED,
    ];
    redMgr.bindCheck(
      GuildRed.boss,
      triggers,
      () =>
        ModuleOpenUtil.checkModuleOpenById(Module.guildBoss) &&
        (this.getFamilybossRed() || this.hasTreasureReward()),
    );
  }

  private playChanged(old: number): void {
    this.bossOnlyID = 0;
    this.damages = [];
    if (old === Play.calledBoss) netSender.c_6213();
  }

  // ---- the called boss ----

  /** Whether the player may still call a boss today. */
  remainIsEnough(): boolean {
    const times = config.guildActivity.get(GuildActivity.boss)?.times ?? 0;
    return this.guild.activity.getLastTime(GuildActivity.boss) < times;
  }
  /** The called boss, while it can be fought. */
  getCalledBoss(): Readonly<CalledBoss> | undefined {
    const { callBoss } = this;
    return callBoss && (!callBoss.endTime || callBoss.endTime > svrTmModel.serverTime) ? callBoss : undefined;
  }
  /** How many called bosses can still pay the player today. */
  get rewardsLeft(): number {
    return Math.max(0, (commonNum(GuildConstant.bossRewards) || Infinity) - this.rewarded);
  }
  getFamilybossRed(): boolean {
    return this.callsForAttention(config.guildBoss?.list ?? []);
  }
  getFamilySinglebossRed(id: number): boolean {
    const row = config.guildBoss?.get(id);
    return this.callsForAttention(row ? [row] : []);
  }
  /** Whether one of these bosses can be called, or fought for a reward. */
  private callsForAttention(rows: readonly GuildBossRow[]): boolean {
    if (!this.guild.familyInfo) return false;
    if (this.getCalledBoss()) return this.rewardsLeft > 0;
    const hasItem = ({ cost }: GuildBossRow): boolean => itemModel.getCountById(costs(cost)[0]?.key ?? 0) > 0;
    return this.remainIsEnough() && rows.some(hasItem);
  }
  checkAssistOpen(): boolean {
    return userModel.vipLv >= commonNum(ASSIST_VIP);
  }

  // ---- the boss with the treasure ----

  /** The state of a goal for the player's damage: 0 not met, 1 claimable, 2 claimed. */
  getRwdStateById({ id, act }: { readonly id: number; readonly act: number }): number {
    if (this.guildBossInfo?.claimedGoals.includes(id)) return 2;
    return (this.guildBossInfo?.hurt ?? 0) >= act ? 1 : 0;
  }
  hasTreasureCount(): boolean {
    const { familyLotteryCount = 0, lotteryCount = 0 } = this.guildBossInfo ?? {};
    return familyLotteryCount > lotteryCount;
  }
  /** Whether the player can open the treasure, or claim the reward of a goal. */
  hasTreasureReward(): boolean {
    const goals = config.guildBossGoal?.list ?? [];
    return (
      !!this.guild.familyInfo &&
      (this.hasTreasureCount() || goals.some((goal) => this.getRwdStateById(goal) === 1))
    );
  }
  getTreasureRwdCfg(): GuildBossTreasureRow | undefined {
    return config.guildBossTreasure?.list[0];
  }

  // ---- messages ----

  n_6202({ boss, calls }: Msg<6202>): void {
    this.callBoss = boss;
    this.calls = calls ?? [];
    observer.post(CALLED_BOSS_CHANGED);
  }
  n_6204({ points, times, rewarded, isOpen, itemId, needCount }: Msg<6204>): void {
    this.assistPoints = points;
    this.todayAssistTimes = times;
    this.rewarded = rewarded;
    this.isOpenAssist = isOpen;
    this.needItem = { id: itemId, needCount };
    observer.post(BOSS_ASSISTANT_CHANGED);
  }
  n_6207({ unitId, endTime }: Msg<6207>): void {
    this.bossOnlyID = unitId;
    this.fightEnd = endTime;
    observer.post(GUILD_BOSS_HURT_CHANGED);
  }
  n_6208({ ranks }: Msg<6208>): void {
    this.damages = ranks ?? [];
    observer.post(GUILD_BOSS_HURT_CHANGED);
  }
  n_6210({ ranks }: Msg<6210>): void {
    this.lastDamages = ranks ?? [];
    observer.post(LAST_BOSS_RANKS_ARRIVED);
  }
  n_11901(info: Msg<11901>): void {
    this.guildBossInfo = info;
    observer.post(GUILD_TREASURE_CHANGED);
  }
}
