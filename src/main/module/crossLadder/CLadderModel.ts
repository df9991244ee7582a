/*
 * Keeps the player's ladder record, derives places, chests and division rewards from it, and
 * decides when the red dots light. Server messages enter through the `n_` handlers; those that
 * carry a record hand it to `take`, which posts CROSS_LADDER_CHANGED so that views and red checks
 * read the model anew. A fight result takes a longer way: it waits in `result` until a running
 * replay is over, and is merged into the record when it is shown. Until then the record still
 * holds the old place, which the result screen needs for its comparison.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { lanTxt, observer } from '#pub';
import type { CrossLadderInfo, CrossLadderKing, CrossLadderMatch } from '#protocol/crossLadder';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { runningPlay } from '#battle/play/runningPlay';
import type { StarChange } from '#battle/result/division';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { CARDS_CHANGED } from '#module/vip/events';
import { Card, monthCardModel, RmbCardType } from '#module/vip/MonthCardModel';
import { CROSS_KINGS_ARRIVED, CROSS_LADDER_CHANGED, CROSS_TICKETS_CHANGED } from './events.ts';
import {
  CrossItem,
  CrossRed,
  LadderConst,
  RewardType,
  type WorldRankRewardRow,
  type WorldRankRow,
} from './tables.ts';

/** The record until the server has sent one. */
const NEW: CrossLadderInfo = {
  dan: 0,
  stage: 0,
  star: 0,
  state: 0,
  todayNum: 0,
  numRewardRec: [],
  danRewardRec: [],
  buyNum: 0,
};
/** Everybody begins in the lowest stage of the first division. */
const LOWEST = { dan: 1, stage: 5 } as const;

/** A place in the ladder: the row of its division, the stage, and the stars in that stage. */
export interface LadderPlace {
  readonly row: WorldRankRow | undefined;
  readonly stage: number;
  readonly star: number;
}
type Standing = Pick<CrossLadderInfo, 'dan' | 'stage' | 'star'>;

/**
 * A zero division or stage means that no match has been played yet, so `||` puts the lowest place
 * in its stead: dan 0, stage 0, star 0 gives row 1, stage 5, no stars.
 */
export const placeOf = ({ dan, stage, star }: Standing): LadderPlace => ({
  row: config.worldRank.get(dan || LOWEST.dan),
  stage: stage || LOWEST.stage,
  star,
});

/** The place of one of the best players. `stars` count from the beginning of the highest division. */
export function kingPlace(stars: number): LadderPlace | undefined {
  // Rows count stars from the bottom of the whole ladder, so the start of the last row is added
  // first. If that row began at 100, 7 stars would become 107.
  const total = stars + (config.worldRank.list.at(-1)?.startStar ?? 0);
  // Both ends of a range belong to it. A total on a border that two rows share goes to the later
  // row, and one beyond the last `endStar` finds no row.
  const row = config.worldRank.list.findLast(
    ({ startStar, endStar }) => total >= startStar && total <= endStar,
  );
  if (!row) return undefined;
  const above = total - row.startStar;
  // With 5 stars to a stage, 12 stars above the start of the row give floor(12 / 5) + 1 = stage 3,
  // with 12 % 5 = 2 stars in it. A row without `star` keeps all of them in stage 1.
  const stage = row.stage && row.star ? Math.floor(above / row.star) + 1 : 1;
  return { row, stage, star: row.star ? above % row.star : above };
}

/** The ladder on which players of several servers meet. */
export class CLadderModel extends BaseModel {
  /** `undefined` until the server has answered. */
  kings: readonly CrossLadderKing[] | undefined;
  /**
   * Starts as the shared constant, so it is replaced as a whole and must not be changed in place.
   */
  private info = NEW;
  private match: CrossLadderMatch | undefined;
  /** The result of the fight that is being replayed. */
  private result: Msg<5507> | undefined;

  constructor() {
    super();
    // Tickets are counted in the bag and their maximum depends on cards, so neither change passes
    // through `take`. Both are turned into one event of the ladder.
    userModel.onCurrency(CrossItem.ticket, () => observer.post(CROSS_TICKETS_CHANGED));
    observer.on(CARDS_CHANGED, () => observer.post(CROSS_TICKETS_CHANGED), this);
  }

  override bindRedCheck(): void {
    const { ladder, matches, divisions } = CrossRed;
    const isOpen = (): boolean => ModuleOpenUtil.checkModuleOpenById(Module.crossLadder);
    redMgr.bindCheck(
      matches,
      [CROSS_LADDER_CHANGED, CROSS_TICKETS_CHANGED, CONDITIONS_CHANGED],
      () => isOpen() && (this.isReady || this.hasChest),
    );
    redMgr.bindCheck(
      divisions,
      [CROSS_LADDER_CHANGED, CONDITIONS_CHANGED],
      () => isOpen() && this.hasDivisionReward,
    );
    redMgr.bindCheck(ladder, [matches, divisions]);
  }

  getCLadderInfo(): CrossLadderInfo {
    return this.info;
  }
  getMatchInfo(): CrossLadderMatch | undefined {
    return this.match;
  }
  getRankRwdCfgs(type: number): WorldRankRewardRow[] {
    return config.worldRankReward.list.filter((row) => row.type === type);
  }
  /** Tickets come by themselves up to this number, which cards raise. */
  get maxCnt(): number {
    const cards = [Card.month, Card.supreme].map((card) =>
      monthCardModel.getAddCount(RmbCardType.CrossLadderMax, card),
    );
    // A base of 5 with 2 from one card and none from the other gives 7.
    return cards.reduce((sum, count) => sum + count, commonNum(LadderConst.tickets));
  }
  get tickets(): number {
    return itemModel.getCountById(CrossItem.ticket);
  }
  /** The player could start a match. */
  get isReady(): boolean {
    return this.info.state === 1 && this.tickets > 0;
  }

  // ---- rewards ----

  chestState({ id, matchTime = 0 }: WorldRankRewardRow): number {
    // Claimed is asked first, because the day's count still meets `matchTime` after the claim.
    // With `matchTime` 3, two matches are unmet and three are ready.
    if (this.info.numRewardRec.includes(id)) return RewardState.claimed;
    return this.info.todayNum >= matchTime ? RewardState.ready : RewardState.unmet;
  }
  private get hasChest(): boolean {
    return this.getRankRwdCfgs(RewardType.chest).some((row) => this.chestState(row) === RewardState.ready);
  }
  /**
   * Compares the bare `dan`, not the place from `placeOf`. A newcomer with 0 is shown division 1
   * but can't claim its reward yet.
   */
  divisionState({ id, dan = 0 }: WorldRankRewardRow): number {
    if (this.info.danRewardRec.includes(id)) return RewardState.claimed;
    return this.info.dan >= dan ? RewardState.ready : RewardState.unmet;
  }
  get hasDivisionReward(): boolean {
    return this.getRankRwdCfgs(RewardType.division).some(
      (row) => this.divisionState(row) === RewardState.ready,
    );
  }

  // ---- messages ----

  private take(info: CrossLadderInfo | null): void {
    // Without a record the old one stays, yet the event is still posted.
    if (info) this.info = info;
    observer.post(CROSS_LADDER_CHANGED);
  }

  n_5502({ info }: Msg<5502>): void {
    this.take(info);
  }
  n_5504({ match }: Msg<5504>): void {
    // Posts no event: whoever needs the opponent has to fetch it with `getMatchInfo`.
    this.match = match ?? undefined;
  }
  n_5513({ info, rewards }: Msg<5513>): void {
    this.take(info);
    msgModel.showModuleRwdTipsView(rewards);
  }
  n_5515({ info }: Msg<5515>): void {
    this.take(info);
    ui.showMsg(lanTxt.k_580);
  }
  n_5518({ kings }: Msg<5518>): void {
    // An empty answer becomes an empty list, since `undefined` stands for no answer yet.
    this.kings = kings ?? [];
    observer.post(CROSS_KINGS_ARRIVED);
  }

  n_5507(result: Msg<5507>): void {
    this.result = result;
    // A player who has skipped or left the match sees no replay of it. If one is running, it belongs to another fight.
    if (result.skip || userModel.playsType !== Play.crossLadder) this.callCrossLadderResult();
    else runningPlay.hold(() => this.callCrossLadderResult());
  }
  /** Shows how the fight has changed the player's place. */
  callCrossLadderResult(): void {
    const { result } = this;
    if (!result) return console.error(lanTxt.k_675);
    // Emptied before anything is shown, so a second call for the same fight stops at the check
    // above.
    this.result = undefined;
    // Both places have to be worked out before `updateResultInfo` below overwrites the old one.
    const [old, now] = [placeOf(this.info), placeOf(result)];
    const isSkip = result.skip === 1;
    const changeStar: StarChange = {
      oldD: old.row?.id ?? 0,
      oldS: old.stage,
      oldX: old.star,
      newD: now.row?.id ?? 0,
      newS: now.stage,
      newX: now.star,
      skip: isSkip,
    };
    this.updateResultInfo(result);
    const data = { star: 0, changeStar };
    void fightModel.showResult(result.win, {
      rewards: result.bonus ?? [],
      playsType: Play.crossLadder,
      data,
      isSkip,
    });
  }
  /**
   * Replaces the three fields of the place; the day's matches, purchases and claimed rewards stay
   * as the server last sent them.
   */
  updateResultInfo({ dan, stage, star }: Standing): void {
    this.take({ ...this.info, dan, stage, star });
  }
}

export const cLadderModel = new CLadderModel();
