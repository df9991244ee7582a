import { observer } from '#pub';
import type { FamilyTrialBuff } from '#protocol/guild';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { CURRENCY_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config } from '#core/tables/config';
import { timeLeftOf } from './dailyWindow.ts';
import type { GuildPlayRank } from '#protocol/guildPlays';
import {
  GUILD_ACTIVITIES_CHANGED,
  GUILD_DONATIONS_CHANGED,
  GUILD_JOINED,
  GUILD_LEFT,
  INVASION_BUFFS_CHANGED,
  INVASION_CHANGED,
  INVASION_RANKS_ARRIVED,
} from './events.ts';
import type { FamilyDonateModel } from './FamilyDonateModel.ts';
import type { GuildSkills } from './GuildSkills.ts';
import { GuildConstant, GuildItem, GuildRed } from './tables.ts';

/** Guild skills that give an item each day. */
const DAILY_GAIN = 1;
/** The invasion's waves come in rounds of so many. */
const ROUND = 5;

/** How often the guild's activities were played today, and how the boss invasion stands. */
export class FamilyActivityModel extends BaseModel {
  /** The daily contribution has been claimed. */
  status = false;
  wave = 0;
  endTime = 0;
  buffList: FamilyTrialBuff[] = [];
  historyMaxWave = 0;
  invasionRanks: readonly GuildPlayRank[] = [];
  private counts = new Map<number, number>();

  constructor(
    private readonly guild: GuildSkills,
    private readonly donate: FamilyDonateModel,
  ) {
    super();
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(
      GuildRed.activities,
      [GUILD_ACTIVITIES_CHANGED, GUILD_DONATIONS_CHANGED, GUILD_JOINED, GUILD_LEFT, CURRENCY_CHANGED],
      () => !!this.guild.familyInfo && (!this.status || this.donate.checkDonateRed()),
    );
  }

  /** Of the trial the attempts that are left, of every other activity those that were used today. */
  getLastTime(id: number): number {
    return this.counts.get(id) ?? 0;
  }
  /** Milliseconds until the activity closes for today. */
  getActRemainTime(id: number): number {
    return timeLeftOf(config.guildActivity.get(id));
  }
  /** The daily contribution, with what the guild's skills add. */
  getFamDevoteNum(): number {
    const learnt = this.guild.getFamilySkillVos([DAILY_GAIN]).filter(({ level }) => level > 0);
    return learnt
      .flatMap(({ addParam }) => costs(addParam))
      .filter(({ key }) => key === GuildItem.contribution)
      .reduce((sum, { value }) => sum + value, commonNum(GuildConstant.dailyContribution));
  }
  /** The first wave of the round that a wave belongs to; without one, of the player's best round, if he has any. */
  getWaveBy(wave = this.historyMaxWave): number | undefined {
    return wave > 0 ? wave - ((wave - 1) % ROUND) : undefined;
  }

  n_3245({ counts, status }: Msg<3245>): void {
    this.counts = new Map(counts?.map(({ id, count }) => [id, count]));
    this.status = !!status;
    observer.post(GUILD_ACTIVITIES_CHANGED);
  }
  n_5605({ wave, endTime, historyMaxWave }: Msg<5605>): void {
    Object.assign(this, { wave, endTime, historyMaxWave });
    observer.post(INVASION_CHANGED);
  }
  n_5607({ ranks }: Msg<5607>): void {
    this.invasionRanks = ranks ?? [];
    observer.post(INVASION_RANKS_ARRIVED);
  }
  n_5608({ buffs }: Msg<5608>): void {
    this.buffList = buffs ?? [];
    observer.post(INVASION_BUFFS_CHANGED);
  }
}
