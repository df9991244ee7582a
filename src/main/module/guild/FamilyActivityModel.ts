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
import type { FamilyModel } from './FamilyModel.ts';
import { GuildConstant, GuildItem, GuildRed } from './tables.ts';

/** The `addtype` of guild skills that give an item each day. */
const DAILY_ITEM = 1;
/** The invasion's waves come in rounds. */
const WAVES_PER_ROUND = 5;

/** How often the player has taken part in the guild's activities today, and the state of the boss invasion. */
export class FamilyActivityModel extends BaseModel {
  /** Whether the daily contribution is claimed. */
  status = false;
  wave = 0;
  endTime = 0;
  buffList: FamilyTrialBuff[] = [];
  historyMaxWave = 0;
  invasionRanks: readonly GuildPlayRank[] = [];
  private counts = new Map<number, number>();

  constructor(
    private readonly guild: FamilyModel,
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

  /** For the trial the entries that are left today, for every other activity those that were used. */
  getLastTime(id: number): number {
    return this.counts.get(id) ?? 0;
  }
  /** Milliseconds until the activity closes for today. */
  getActRemainTime(id: number): number {
    return timeLeftOf(config.guildActivity.get(id));
  }
  /** The daily contribution, with what the guild's skills add. */
  getFamDevoteNum(): number {
    const learnt = this.guild.getFamilySkillVos([DAILY_ITEM]).filter(({ level }) => level > 0);
    return learnt
      .flatMap(({ addParam }) => costs(addParam))
      .filter(({ key }) => key === GuildItem.contribution)
      .reduce((sum, { value }) => sum + value, commonNum(GuildConstant.dailyContribution));
  }
  /** The first wave of the round that this wave belongs to, or the player's best wave; `undefined` before his first. */
  getWaveBy(wave = this.historyMaxWave): number | undefined {
    return wave > 0 ? wave - ((wave - 1) % WAVES_PER_ROUND) : undefined;
  }

  n_3245({ counts, status }: Msg<3245>): void {
    this.counts = new Map(counts?.map(({ id, count }) => [id, count]));
    this.status = !!status;
    observer.post(GUILD_ACTIVITIES_CHANGED);
  }
  n_5605({ wave, endTime, historyMaxWave }: Msg<5605>): void {
    this.wave = wave;
    this.endTime = endTime;
    this.historyMaxWave = historyMaxWave;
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
