import { Module } from '#core/jumps/modules';
import {
  callPlt,
  ColorUtil,
  fill,
  type FunctionVO,
  lanTxt,
  loopMgr,
  netSender,
  observer,
  purchase,
  StringUtil,
} from '#pub';
import type { GoddessLotteryInfo, LotteryRecord } from '#protocol/summon';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ComUtil } from '#core/util/ComUtil';
import { config, type Pair } from '#core/tables/config';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, NEXT_DAY } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { openNamed } from '#core/views/openNamed';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { BOARD_CHANGED, PICKS_CHANGED, POOLS_CHANGED, SUMMONED, WISHES_SEEN } from './events.ts';
import { type GoddessLotteryRow, Means, type WishListRow } from './tables.ts';

export const Pool = { common: 1, high: 2, limited: 101 } as const;
/** `reward` has a pool as parameter, `wish` can have a quality. */
export const SUMMON_RED = { board: 39, common: 40, high: 41, all: 42, reward: 43, wish: 44 } as const;
/** The global constants with the daily limits of the pools. */
const LIMITS: Readonly<Record<number, number>> = {
  [Pool.common]: 7010,
  [Pool.high]: 7011,
  [Pool.limited]: 7012,
};
const NO_LIMIT = 9999;
/** The box "don't ask again" of the question whether to pay with diamonds. */
const DIAMOND_QUESTION = 2;
export const WISH_QUALITIES = [4, 5, 6] as const;

/** Options for a result that fills the screen. */
export const WIDE_RESULT = {
  closeOnClick: false,
  bgAlpha: 1,
  layoutOffset: { horizontalCenter: 0, bottom: 0 },
} as const;

/** The cost of a summons. */
interface CallCost {
  readonly ticket: Pair;
  /** The diamonds that replace the tickets, if that is allowed. */
  readonly price?: Pair | undefined;
  /** A gift that comes with a summons for diamonds. */
  readonly gift?: Pair | undefined;
}

const newestFirst = (records: readonly LotteryRecord[] | null): LotteryRecord[] =>
  (records ?? []).toReversed();
const nameOf = (pair: Pair): string => config.item.get(pair.key)?.name ?? '';
const colourOf = (pair: Pair): string => ColorUtil.COLOR_STR[config.item.get(pair.key)?.quality ?? 1]!;

/** The pools from which the player summons goddesses, with his wishes and the wish board. */
export class GoddessCallModel extends BaseModel {
  /** The number of slots of the wish board. */
  readonly WishGodNum = 6;
  /** The wish board. */
  godLotteryInfo: Msg<9959> | undefined;
  /** The goddesses that the player has selected for the board's next round. */
  selectWishGodList: readonly WishListRow[] = [];
  private readonly pools = new Map<number, GoddessLotteryInfo>();
  /** The records of all players, by pool. */
  private serverRecords: Readonly<Record<number, readonly LotteryRecord[]>> = {};
  private readonly skips = new Set<number>();
  /** The qualities whose wishes were open when the player last looked; null until the first check. */
  private seenWishes: Set<number> | null = null;

  constructor() {
    super();
    observer.on(NEXT_DAY, () => netSender.c_9950(), this);
  }

  override bindRedCheck(): void {
    const { board, common, high, all, reward, wish } = SUMMON_RED;
    const pulls = [SUMMONED, POOLS_CHANGED] as const;
    const paid = [...pulls, CONDITIONS_CHANGED, [ITEMS_CHANGED, 'goddessLottery.costItem10']] as const;
    redMgr.bindCheck(board, [BOARD_CHANGED, PICKS_CHANGED], this.checkLotteryGodCallRed, this);
    redMgr.bindCheck(common, paid, this.checkGodCommonCallRed, this);
    redMgr.bindCheck(high, [...paid, WISHES_SEEN, BOARD_CHANGED], this.checkGodHeightCallRed, this);
    redMgr.bindCheck(reward, pulls, this.checkGodCallTakeReward, this);
    redMgr.bindCheck(wish, [...pulls, WISHES_SEEN], this.checkGodCallWishRed, this);
    redMgr.bindCheck(all, [board, common, high, wish]);
  }

  // ---- messages ----

  n_9951({ recordCommon, recordExpert, goddessLotteryInfos }: Msg<9951>): void {
    this.serverRecords = {
      [Pool.common]: newestFirst(recordCommon),
      [Pool.high]: newestFirst(recordExpert),
    };
    for (const info of goddessLotteryInfos ?? []) {
      this.tellCounts(info, this.pools.get(info.type));
      this.pools.set(info.type, info);
      if (info.type === Pool.common) this.awaitFreeCall();
    }
    observer.post(POOLS_CHANGED);
  }
  private tellCounts({ type, onecCount, tenCount }: GoddessLotteryInfo, old?: GoddessLotteryInfo): void {
    if (!old) return;
    if (onecCount !== old.onecCount) callPlt('onGodCallTimesChange', type, 1, onecCount);
    if (tenCount !== old.tenCount) callPlt('onGodCallTimesChange', type, 10, tenCount);
  }
  private awaitFreeCall(): void {
    const wait = this.getFreeWait(Pool.common);
    loopMgr.clear(this.handleCommonCallInfo, this);
    if (wait > 0) loopMgr.once(this.handleCommonCallInfo, this, wait + 1000);
  }
  /** Asks for the pools when a new free summons should be there. */
  private handleCommonCallInfo(): void {
    netSender.c_9950();
  }

  n_9953(message: Msg<9953>): void {
    const { lotteryType, costType, bonus, score } = message;
    if (bonus?.length) {
      bonus.upset();
      const times = costType === 1 ? 1 : 10;
      const isHigh = lotteryType === Pool.high;
      if (isHigh)
        openNamed('GodHeightCallSuccessView', {
          params: [lotteryType, times, bonus, score, 0],
          ...WIDE_RESULT,
        });
      else openNamed('GodCallSureView', { params: [lotteryType, times, bonus, score], closeOnClick: false });
    }
    observer.post(SUMMONED, message);
  }

  n_9959(board: Msg<9959>): void {
    if (board.group !== this.godLotteryInfo?.group) this.selectWishGodList = [];
    this.godLotteryInfo = board;
    observer.post(BOARD_CHANGED);
  }

  // ---- pools ----

  getGodCallInfo(pool: number): GoddessLotteryInfo | undefined {
    return this.pools.get(pool);
  }
  getRecords(pool: number, own: boolean): readonly LotteryRecord[] {
    return own ? newestFirst(this.pools.get(pool)?.records ?? null) : (this.serverRecords[pool] ?? []);
  }
  /** The milliseconds until the next free summons; 0 if there is one now, or if the pool has none. */
  getFreeWait(pool: number): number {
    const info = this.pools.get(pool);
    const cd = config.goddessLottery?.get(pool)?.freeCd ?? 0;
    if (!info || !cd || info.freeCount > 0) return 0;
    return Math.max(0, info.lastTime + cd * 1000 - svrTmModel.serverTime);
  }
  getLimit(pool: number): number {
    return Number(config.common.get(LIMITS[pool])?.value ?? NO_LIMIT);
  }
  getLeftToday(pool: number): number {
    return Math.max(0, this.getLimit(pool) - (this.pools.get(pool)?.limitCount ?? 0));
  }

  /** The summons towards the next reward. It can exceed `rewardEvery` while rewards wait to be claimed. */
  getRewardProgress(pool: number): number {
    const { count = 0, rewardCount = 0 } = this.pools.get(pool) ?? {};
    return count - rewardCount * (config.goddessLottery?.get(pool)?.rewardEvery ?? 0);
  }

  // ---- summoning ----

  /** Summons if that is free or the player can pay. Before it costs diamonds, he is asked. */
  async checkStartCallGoddess(
    row: GoddessLotteryRow,
    count: 1 | 10,
    started?: FunctionVO | null,
  ): Promise<void> {
    const { id } = row;
    const [ticket] = count === 1 ? row.costItem : row.costItem10;
    const [price] = (count === 1 ? row.costDiamond1 : row.costDiamond10) ?? [];
    const start = (means: Means) => this.startCallGoddess(row, count, started, means);
    if ((this.pools.get(id)?.freeCount ?? 0) >= count) return start(Means.free);
    if (this.getLeftToday(id) <= 0) return ui.showMsg(lanTxt.k_59, lanTxt.k_2037);
    const [more] = row.extra ?? [];
    const gift = more && { key: more.key, value: more.value * count };
    const pay = (withDiamonds: boolean) => start(withDiamonds ? Means.diamonds : Means.tickets);
    if (ticket) await this.payCall({ ticket, price, gift }, pay);
  }

  /** Calls `call` if the player can pay with tickets, or if he agrees to pay with diamonds. */
  async payCall(cost: CallCost, call: (withDiamonds: boolean) => void): Promise<void> {
    const { ticket, price } = cost;
    if (!price?.value) {
      if (ComUtil.checkItemIsEnough([ticket])) call(false);
    } else if (ComUtil.checkItemIsEnough([ticket], false)) call(false);
    else if (await ui.ask(this.question(cost, price), DIAMOND_QUESTION)) {
      if (ComUtil.checkItemIsEnough([price])) call(true);
    }
  }
  private question({ ticket, gift }: CallCost, price: Pair): string {
    const [colour, name] = [colourOf(ticket), nameOf(ticket)];
    const text = StringUtil.substitute(
      lanTxt.k_2959,
      colour,
      name,
      price.value,
      nameOf(price),
      colour,
      name,
      ticket.value,
    );
    if (!gift) return text;
    const bonus = StringUtil.substitute(lanTxt.k_45, colourOf(gift), `${nameOf(gift)}*${gift.value}`);
    return `${text}\n（${lanTxt.k_1336} ${bonus}）`;
  }

  /**
   * Requests a summons. The request names the dearest means to which the player has agreed: if a late answer has used
   * up his tickets, the server must not take diamonds instead.
   */
  startCallGoddess(
    { id }: GoddessLotteryRow,
    count: number,
    started?: FunctionVO | null,
    means: Means = Means.tickets,
  ): void {
    if (purchase(9953).c_9952(id, count, means)) started?.exec();
  }

  setSkipAnimation(pool: number, skip: boolean): void {
    if (skip) this.skips.add(pool);
    else this.skips.delete(pool);
  }
  isSkipped(pool: number): boolean {
    return this.skips.has(pool);
  }

  // ---- wishes ----

  getCallWishGodOpenCount(quality: number): number {
    return config.wishOpen?.get(quality)?.count ?? 0;
  }
  private openWishes(): Set<number> {
    const count = this.pools.get(Pool.high)?.count ?? 0;
    return new Set(WISH_QUALITIES.filter((quality) => count >= this.getCallWishGodOpenCount(quality)));
  }
  resetGodCallWishRead(): void {
    this.seenWishes = this.openWishes();
    observer.post(WISHES_SEEN);
  }
  /** Whether a wish has opened since the player last looked. */
  checkGodCallWishRed(quality?: number): boolean {
    if (!this.pools.has(Pool.high)) return false;
    const open = this.openWishes();
    this.seenWishes ??= open;
    const isNew = (one: number) => open.has(one) && !this.seenWishes!.has(one);
    return quality ? isNew(quality) : WISH_QUALITIES.some(isNew);
  }

  // ---- the wish board ----

  /** Whether the player has got all goddesses of the board, so that he can select those of the next round. */
  get isRoundOver(): boolean {
    return (this.godLotteryInfo?.takeIndex.length ?? 0) >= this.WishGodNum;
  }
  getSelectWishGodQualityMaxNum(quality: number): number {
    return config.wishOpen?.get(quality)?.most ?? this.WishGodNum;
  }
  getCurSelectWishGodQualityNum(quality: number): number {
    return this.selectWishGodList.filter((row) => row.quality === quality).length;
  }

  /** Selects a goddess for the board, or removes her again. */
  selectWishGodStateChange(row: WishListRow): void {
    const { selectWishGodList: picks, WishGodNum } = this;
    const { quality } = row;
    const limit = this.getSelectWishGodQualityMaxNum(quality);
    if (picks.includes(row)) this.selectWishGodList = picks.filter((one) => one !== row);
    else if (picks.length >= WishGodNum) ui.showMsg(fill(lanTxt.k_1587, WishGodNum));
    else if (this.getCurSelectWishGodQualityNum(quality) >= limit) {
      ui.showMsg(
        fill(
          lanTxt.k_1588,
          ColorUtil.COLOR_STR[quality],
          lanTxt.summonColours.split(',')[quality - 1],
          limit,
        ),
      );
    } else this.selectWishGodList = [...picks, row];
    observer.post(PICKS_CHANGED);
  }

  // ---- red dots ----

  checkLotteryGodCallRed(): boolean {
    return this.isRoundOver && ModuleOpenUtil.checkModuleOpenById(Module.summon);
  }
  checkGodCallTakeReward(pool: number): boolean {
    return this.getRewardProgress(pool) >= (config.goddessLottery?.get(pool)?.rewardEvery || Infinity);
  }
  checkGodCommonCallRed(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.commonSummon)) return false;
    const isFree = (this.pools.get(Pool.common)?.freeCount ?? 0) > 0 && this.getLeftToday(Pool.common) > 0;
    return this.checkGodCallTakeReward(Pool.common) || isFree || this.hasTickets(Pool.common);
  }
  checkGodHeightCallRed(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.summon)) return false;
    const wishes = this.checkGodCallWishRed() || this.checkLotteryGodCallRed();
    return this.checkGodCallTakeReward(Pool.high) || wishes || this.hasTickets(Pool.high);
  }
  /** Whether the player has tickets for ten summons and may still summon today. */
  private hasTickets(pool: number): boolean {
    const cost = config.goddessLottery?.get(pool)?.costItem10;
    return !!cost && this.getLeftToday(pool) > 0 && ComUtil.checkItemIsEnough(cost, false);
  }
}

export const goddessCallModel = new GoddessCallModel();
