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

/** The dungeon of couples: what they did there, and the fight that goes on. */
export class WedFightModel extends BaseModel {
  /** Entries bought today, and fights. */
  buyCount = 0;
  todayChallenged = 0;
  challenged = false;
  /** The best rating; 0 without one. */
  highRating = 0;

  /** Kills of the fight, and the server time at which it ends. */
  count = 0;
  endTime = 0;
  isZhaoHuan = false;
  /** What a sweep has brought, until its page shows it. */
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

  /** The lowest rating first. */
  private get ratings(): RatingRow[] {
    const rows = (config.marriagerlReward.getCfgListByProp('type', CoupleReward.rating) ?? []) as RatingRow[];
    return rows.toSorted((a, b) => a.needs - b.needs);
  }
  /** The rating to reach next; the best one for who has it. */
  getNxtPjByMonNum(kills: number): RatingRow {
    const { ratings } = this;
    return ratings.find(({ needs }) => needs > kills) ?? ratings.at(-1)!;
  }
  getCurPjByMonNum(kills: number): RatingRow | undefined {
    return this.ratings.findLast(({ needs }) => needs <= kills);
  }

  /** For one page alone: the next one has rewards of its own. */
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
