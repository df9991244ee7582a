import {
  callPlt,
  ColorUtil,
  type FunctionVO,
  lanTxt,
  loopMgr,
  netSender,
  observer,
  request,
  StringUtil,
} from '#pub';
import type { GoddessLotteryInfo, LotteryRecord } from '#protocol/summon';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ComUtil } from '#core/util/ComUtil';
import { commonNum, config, type Pair } from '#core/tables/config';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, NEXT_DAY } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { openNamed } from '#core/views/openNamed';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import type { GoddessLotteryRow } from './tables.ts';

export const Pool = { common: 1, high: 2, limited: 101 } as const;
/** With the message of the result. */
export const SUMMONED = 665;
export const POOLS_CHANGED = 666;
/** Wishes count as seen. */
export const WISHES_SEEN = 667;

export const SUMMON_RED = { common: 40, high: 41, all: 42, wish: 44 } as const;
const MODULES = { common: 160, high: 161 } as const;
/** Constants with the daily limits, by pool. */
const LIMITS: Readonly<Record<number, number>> = {
  [Pool.common]: 7010,
  [Pool.high]: 7011,
  [Pool.limited]: 7012,
};
const NO_LIMIT = 9999;
/** The question whether to pay with diamonds can be silenced under this key. */
const DIAMOND_QUESTION = 2;
export const WISH_QUALITIES = [4, 5, 6] as const;

const newestFirst = (records: readonly LotteryRecord[] | null): LotteryRecord[] =>
  (records ?? []).toReversed();
const nameOf = (pair: Pair): string => config.item.get(pair.key)?.name ?? '';
const colourOf = (pair: Pair): string => ColorUtil.COLOR_STR[config.item.get(pair.key)?.quality ?? 1]!;

/** The pools from which goddesses are summoned: what is free, what is left today, and how a summons is paid. */
export class GoddessCallModel extends BaseModel {
  private readonly pools = new Map<number, GoddessLotteryInfo>();
  /** What everybody has drawn, by pool. */
  private serverRecords: Readonly<Record<number, readonly LotteryRecord[]>> = {};
  private readonly skips = new Set<number>();
  /** Qualities whose wish was open when the player last looked; nothing until the first check. */
  private seenWishes: Set<number> | null = null;

  constructor() {
    super();
    observer.on(NEXT_DAY, () => netSender.c_9950(), this);
  }

  override bindRedCheck(): void {
    const { common, high, all, wish } = SUMMON_RED;
    const triggers = [SUMMONED, POOLS_CHANGED, WISHES_SEEN, CONDITIONS_CHANGED] as const;
    const tickets = [ITEMS_CHANGED, 'goddessLottery.costItem10'] as const;
    redMgr.bindCheck(common, [...triggers, tickets], this.checkGodCommonCallRed, this);
    redMgr.bindCheck(high, [...triggers, tickets], this.checkGodHeightCallRed, this);
    redMgr.bindCheck(wish, triggers, this.checkGodCallWishRed, this);
    redMgr.bindCheck(all, [common, high, wish]);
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
      const wait = this.getFreeWait(info.type);
      if (wait > 0) loopMgr.once(this.handleCommonCallInfo, this, wait + 1000);
    }
    observer.post(POOLS_CHANGED);
  }
  private tellCounts({ type, onecCount, tenCount }: GoddessLotteryInfo, old?: GoddessLotteryInfo): void {
    if (!old) return;
    if (onecCount !== old.onecCount) callPlt('onGodCallTimesChange', type, 1, onecCount);
    if (tenCount !== old.tenCount) callPlt('onGodCallTimesChange', type, 10, tenCount);
  }
  /** The wait for a free summons is over: the server knows how many there are now. */
  private handleCommonCallInfo(): void {
    netSender.c_9950();
  }

  n_9953(message: Msg<9953>): void {
    const { lotteryType, costType, bonus, score } = message;
    if (bonus?.length) {
      ComUtil.randomSortArray(bonus);
      const params = [lotteryType, costType === 1 ? 1 : 10, bonus, score, 0];
      const isHigh = lotteryType === Pool.high;
      openNamed(isHigh ? 'GodHeightCallSuccessView' : 'GodCallSureView', {
        params,
        closeOnClick: false,
        ...(isHigh && { bgAlpha: 1, layoutOffset: { horizontalCenter: 0, bottom: 0 } }),
      });
    }
    observer.post(SUMMONED, message);
  }

  // ---- what is known of a pool ----

  getGodCallInfo(pool: number): GoddessLotteryInfo | undefined {
    return this.pools.get(pool);
  }
  getRecords(pool: number, own: boolean): readonly LotteryRecord[] {
    return own ? newestFirst(this.pools.get(pool)?.records ?? null) : (this.serverRecords[pool] ?? []);
  }
  /** Milliseconds until the next free summons; 0 where one is there or none will come. */
  getFreeWait(pool: number): number {
    const info = this.pools.get(pool);
    const cd = config.goddessLottery?.get(pool)?.freeCd ?? 0;
    if (!info || !cd || info.freeCount > 0) return 0;
    return Math.max(0, info.lastTime + cd * 1000 - svrTmModel.serverTime);
  }
  getLimit(pool: number): number {
    return commonNum(LIMITS[pool] ?? 0) || NO_LIMIT;
  }
  getLeftToday(pool: number): number {
    return Math.max(0, this.getLimit(pool) - (this.pools.get(pool)?.limitCount ?? 0));
  }

  // ---- summoning ----

  /** Summons when it is free or can be paid, after a question where diamonds have to help. */
  async checkStartCallGoddess(
    row: GoddessLotteryRow,
    count: 1 | 10,
    started?: FunctionVO | null,
  ): Promise<void> {
    const { id } = row;
    const [ticket] = count === 1 ? row.costItem : row.costItem10;
    const [price] = (count === 1 ? row.costDiamond1 : row.costDiamond10) ?? [];
    const start = () => this.startCallGoddess(row, count, started);
    if ((this.pools.get(id)?.freeCount ?? 0) >= count) return start();
    if (this.getLeftToday(id) <= 0) return ui.showMsg(lanTxt.k_59, lanTxt.summonsToday);
    if (!ticket) return;
    if (!price?.value) {
      if (ComUtil.checkItemIsEnough([ticket])) start();
    } else if (ComUtil.checkItemIsEnough([ticket], false)) start();
    else if (await ui.ask(this.question(row, ticket, price, count), DIAMOND_QUESTION)) {
      if (ComUtil.checkItemIsEnough([price])) start();
    }
  }
  private question({ extra }: GoddessLotteryRow, ticket: Pair, price: Pair, count: number): string {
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
    const [more] = extra ?? [];
    if (!more) return text;
    const gift = StringUtil.substitute(lanTxt.k_45, colourOf(more), `${nameOf(more)}*${more.value * count}`);
    return `${text}\n（${lanTxt.k_1336} ${gift}）`;
  }

  startCallGoddess({ id }: GoddessLotteryRow, count: number, started?: FunctionVO | null): void {
    if (request(9953).c_9952(id, count)) started?.exec();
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
  /** A wish has opened since the player last looked. */
  checkGodCallWishRed(quality?: number): boolean {
    if (!this.pools.has(Pool.high)) return false;
    const open = this.openWishes();
    this.seenWishes ??= open;
    const isNew = (one: number) => open.has(one) && !this.seenWishes!.has(one);
    return quality ? isNew(quality) : WISH_QUALITIES.some(isNew);
  }

  // ---- red dots ----

  checkGodCommonCallRed(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(MODULES.common)) return false;
    if ((this.pools.get(Pool.common)?.freeCount ?? 0) > 0) return true;
    return this.hasTickets(Pool.common);
  }
  checkGodHeightCallRed(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(MODULES.high)) return false;
    return this.checkGodCallWishRed() || this.hasTickets(Pool.high);
  }
  /** Enough for ten summons, and they are still allowed today. */
  private hasTickets(pool: number): boolean {
    const cost = config.goddessLottery?.get(pool)?.costItem10;
    return !!cost && this.getLeftToday(pool) > 0 && ComUtil.checkItemIsEnough(cost, false);
  }
}

export const goddessCallModel = new GoddessCallModel();
