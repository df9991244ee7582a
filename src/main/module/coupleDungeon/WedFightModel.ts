import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { BonusData } from '#protocol/item';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { MARRIAGE_CHANGED, MARRIAGE_ENDED } from '#module/marriage/events';
import { wedModel } from '#module/marriage/WedModel';
import { COUPLE_DUNGEON_CHANGED, COUPLE_FIGHT_TIMED, COUPLE_KILLS_CHANGED } from './events.ts';
import { COUPLE_RED, CoupleReward, type RatingRow, TICKET } from './tables.ts';

/** The dungeon for couples: the player's record there, and the present fight. */
export class WedFightModel extends BaseModel {
  /** Entries that were bought today. */
  buyCount = 0;
  /** The number of today's fights. */
  todayChallenged = 0;
  challenged = false;
  /** The best rating so far, where 1 is the highest; 0 before the first one. */
  highRating = 0;

  /** Kills in the present fight. */
  count = 0;
  /** The server time at which the present fight ends. */
  endTime = 0;
  isZhaoHuan = false;
  /** The rewards of a sweep, until its result page shows them. */
  oneWebTouchRwd: readonly BonusData[] | null = null;

  override bindRedCheck(): void {
    const changes = [CURRENCY_CHANGED, CONDITIONS_CHANGED, MARRIAGE_CHANGED, MARRIAGE_ENDED];
    redMgr.bindCheck(COUPLE_RED, changes, () => this.canEnter);
  }
  get isOpen(): boolean {
    return !!wedModel.holdWedding && ModuleOpenUtil.checkModuleOpenById(Module.coupleDungeon);
  }
  get canEnter(): boolean {
    return this.isOpen && itemModel.getCountById(TICKET) > 0;
  }

  /** All ratings, the lowest first. */
  private get ratings(): RatingRow[] {
    const rows = (config.marriagerlReward.getCfgListByProp('type', CoupleReward.rating) ?? []) as RatingRow[];
    return rows.toSorted((a, b) => a.needs - b.needs);
  }
  /** The next rating for a couple with this many kills; if it has the best one, that one. */
  getNxtPjByMonNum(kills: number): RatingRow {
    const { ratings } = this;
    return ratings.find(({ needs }) => needs > kills) ?? ratings.at(-1)!;
  }
  getCurPjByMonNum(kills: number): RatingRow | undefined {
    return this.ratings.findLast(({ needs }) => needs <= kills);
  }

  /** Returns the rewards of a sweep and clears them: they belong to a single result page. */
  takeTouchRewards(): readonly BonusData[] {
    const rewards = this.oneWebTouchRwd ?? [];
    this.oneWebTouchRwd = null;
    return rewards;
  }

  n_8540({ buyCount, todayChallenged, challenged, highRating }: Msg<8540>): void {
    Object.assign(this, { buyCount, todayChallenged, challenged: challenged === 1, highRating });
    observer.post(COUPLE_DUNGEON_CHANGED);
  }
  n_8542({ endTime }: Msg<8542>): void {
    this.endTime = endTime;
    this.count = 0;
    observer.post(COUPLE_FIGHT_TIMED);
  }
  n_8543({ count }: Msg<8543>): void {
    this.count = count;
    observer.post(COUPLE_KILLS_CHANGED);
  }
  n_8544(data: Msg<8544>): void {
    const rewards = [...(data.kills ?? []), ...(data.ratings ?? [])];
    void fightModel.showResult(true, { rewards, data, playsType: Play.coupleDungeon });
  }
  n_8547({ rewards }: Msg<8547>): void {
    this.oneWebTouchRwd = rewards;
  }
}

export const wedFight = new WedFightModel();
