import { observer } from '#pub';
import type { EternalRank, EternalResult } from '#protocol/eternal';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { costs } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { common, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Head } from '#scene/head/RoleTitlePart';
import { map } from '#scene/world';
import {
  BOSS_CAME,
  BOSS_CHANGED,
  FLAGS_CARRIED,
  FLOOR_ENTERED,
  HERO_FELL,
  KILL_RANKS_CHANGED,
  KILLS_CHANGED,
  PEOPLE_CHANGED,
  PHASE_CHANGED,
  SCORE_CHANGED,
  SCORE_GOAL_CHANGED,
  SCORE_RANKS_CHANGED,
  WHOLE_RANKS_ARRIVED,
} from './events.ts';
import { EternalCommon, secondOf } from './tables.ts';

/** How the battlefield stood when the hero came to a floor. */
export type EternalState = Msg<6102>;

/** A score that gives something. */
export interface ScoreGoal {
  readonly point: number;
  /** The goal's number. The request for the reward names it. */
  readonly rank: number;
  readonly reward: ReturnType<typeof costs>;
}

/** The eternal battlefield, as long as the hero is in it. */
export class EterBattleModel extends BaseModel {
  /** The boss's unit; 0 while there is no boss. */
  bossId = 0;
  /** The server time at which the boss leaves. */
  bossEndTime = 0;
  /** How near the next boss is, in percent. */
  jjNum = 0;
  /** Whether the hero is revived automatically, for the price of an immediate revival. */
  autoRelive = false;
  /** The floor that the hero was on last in this battle; 0 outside of it. */
  layer = 0;
  score = 0;
  kills = 0;
  flagNum = 0;
  people = 0;
  /** The hero's deaths. */
  dieCount = 0;
  wholeRanks: readonly EternalRank[] = [];
  /** The lines of the result page; empty until the battle has ended. */
  results: readonly EternalResult[] = [];
  private claimed: readonly number[] = [];

  get hasBoss(): boolean {
    return !!this.bossId && this.bossEndTime > svrTmModel.serverTime;
  }
  /** The price of the next immediate revival. */
  get price(): number {
    const [first, step] = [EternalCommon.price, EternalCommon.priceStep].map((id) => secondOf(common(id)));
    return first! + step! * Math.max(0, this.dieCount - 1);
  }

  /** The lowest score whose reward is still to be had. */
  getNowStage(): ScoreGoal | undefined {
    const next = config.eternalGoal.list
      .filter(({ id }) => !this.claimed.includes(id))
      .sort((a, b) => a.point - b.point)[0];
    return next && { point: next.point, rank: next.id, reward: costs(next.reward) };
  }
  getStageRwd(rank: number): ScoreGoal['reward'] | undefined {
    const row = config.eternalGoal.get(rank);
    return row && costs(row.reward);
  }

  /** The hero has left the battlefield. */
  leave(): void {
    this.layer = this.bossId = this.bossEndTime = 0;
  }

  n_6102(state: EternalState): void {
    const { nowLayers, score, kills, flagNum, dieCount, stages } = state;
    const isNext = this.layer > 0 && nowLayers !== this.layer;
    this.bossId = this.bossEndTime = this.jjNum = 0;
    this.results = [];
    Object.assign(this, { layer: nowLayers, score, kills, flagNum, dieCount, claimed: stages });
    observer.post(FLOOR_ENTERED, state, isNext);
  }
  n_6105({ status, endTime }: Msg<6105>): void {
    observer.post(PHASE_CHANGED, endTime, status);
  }
  n_6107({ ranks }: Msg<6107>): void {
    this.wholeRanks = ranks ?? [];
    observer.post(WHOLE_RANKS_ARRIVED);
  }
  n_6109({ score, kills }: Msg<6109>): void {
    const hasKilled = kills !== this.kills;
    Object.assign(this, { score, kills });
    observer.post(SCORE_CHANGED, score);
    if (hasKilled) observer.post(KILLS_CHANGED, kills);
  }
  n_6116({ scoreRanks, killRanks }: Msg<6116>): void {
    observer.post(SCORE_RANKS_CHANGED, scoreRanks ?? []);
    observer.post(KILL_RANKS_CHANGED, killRanks ?? []);
  }
  n_6117({ rank }: Msg<6117>): void {
    this.claimed = [...this.claimed, rank];
    observer.post(SCORE_GOAL_CHANGED, rank);
  }
  n_6118(death: Msg<6118>): void {
    this.dieCount = death.dieCount;
    observer.post(HERO_FELL, death);
  }
  n_6119({ bossId, endTime, progress }: Msg<6119>): void {
    const isNew = !!bossId && bossId !== this.bossId;
    Object.assign(this, { bossId, bossEndTime: endTime, jjNum: progress });
    observer.post(isNew ? BOSS_CAME : BOSS_CHANGED);
  }
  n_6120({ count }: Msg<6120>): void {
    this.people = count;
    observer.post(PEOPLE_CHANGED, count);
  }
  n_6121({ id, flagNum }: Msg<6121>): void {
    const unit = map.units.getRole(id);
    if (unit) {
      unit.roleInfo.basicInfo.flagNum = flagNum;
      unit.updateInfo(unit.roleInfo);
      if (flagNum) unit.showHead(Head.flags);
      else unit.hideHead(Head.flags);
    }
    if (id !== userModel.playerid) return;
    this.flagNum = flagNum;
    observer.post(FLAGS_CARRIED, flagNum);
  }
  n_6122({ results }: Msg<6122>): void {
    this.results = results ?? [];
  }
}

export const eterBattleModel = new EterBattleModel();
