import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, observer, purchase } from '#pub';
import type { BonusData } from '#protocol/item';
import type { HuntNotice } from '#protocol/treasureHunt';
import type { Msg } from '#protocol/wire';
import { activityModel } from '#activity/ActivityModel';
import { HALL_TABS_CHANGED, PROMOTIONS_ARRIVED } from '#activity/events';
import { BaseModel } from '#core/BaseModel';
import { ACTIVITIES_ARRIVED, ITEMS_CHANGED } from '#core/events';
import { costs, firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { BUTTONS_CHANGED, buttonTraits } from '#core/mainScreen/buttons';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { HUNT_KIND_CHANGED, HUNT_TIPS_CHANGED, HUNTED, LUCK_CHANGED, TEN_OUT_CHANGED } from './events.ts';
import { CAPACITY, HUNT, type LotteryRow, RESERVE } from './tables.ts';

export const HUNT_RED = { all: 108, warehouse: 109 } as const;
/** Hunts and summons share the "don't ask again" box of the question whether to pay with diamonds. */
const DIAMOND_QUESTION = 2;

export interface BoardEntry {
  readonly item: string;
  readonly bpShow: string | undefined;
}
type ByType<T> = Record<number, T>;

/** The treasure hunt: the rewards on its board, the player's warehouse and the hunts themselves. */
export class LotteryModel extends BaseModel {
  luckyIndex: ByType<number> = {};
  luckyValue: ByType<number> = {};
  lifeLuckyOut: ByType<number> = {};
  _houses: ByType<readonly BonusData[]> = {};
  _todayCounts: ByType<number> = {};
  _outLists: ByType<readonly HuntNotice[]> = {};
  _singleNotices: ByType<readonly HuntNotice[]> = {};
  _tenOut: ByType<number> = {};
  /** A cache of the board's rewards, by place. */
  private _rwdDic: Map<number, BoardEntry> | null = null;
  /** The state of the server for which the cache was filled. */
  private boardOf = '';
  /** Whether the hunt of merged servers was running at the last check. */
  private wasMerged = false;
  /** Whether the player has opened the hunt since the login. */
  private hasLooked = false;

  constructor() {
    super();
    for (const event of [ACTIVITIES_ARRIVED, PROMOTIONS_ARRIVED, HALL_TABS_CHANGED])
      observer.on(event, this.checkKind, this);
  }

  override bindRedCheck(): void {
    const { all, warehouse } = HUNT_RED;
    redMgr.bindCheck(warehouse, [HUNT_TIPS_CHANGED], (type = HUNT) => this.getHouseByType(type).length > 0);
    redMgr.bindCheck(all, [HUNT_TIPS_CHANGED, [ITEMS_CHANGED, 'lotteryType.costItem']], this.checkRed, this);
  }
  /** True for items to claim, and after a login while the player has the items for a hunt. */
  private checkRed(): boolean {
    const cost = config.lotteryType?.get(HUNT)?.costItem;
    const canHunt = !this.hasLooked && !!cost && ComUtil.checkItemIsEnough(cost, false);
    return canHunt || this.getHouseByType(HUNT).length > 0;
  }
  /** Call this when the player opens the hunt. */
  setInitRed(): void {
    this.hasLooked = true;
    redMgr.resetRed(HUNT_RED.all);
  }

  // ---- messages ----

  n_3801(message: Msg<3801>): void {
    const { type, bonus, score, luckyBonus } = message;
    const found = bonus ?? [];
    // Otherwise the popup with the lucky reward would lie over the result of the hunt before.
    if (luckyBonus && found.length <= 1) ui.closeByName('ItemRwdView');
    this.take(message, [...this.getHouseByType(type), ...found]);
    observer.post(LUCK_CHANGED);
    this.post(HUNTED, found, score);
    observer.post(HUNT_TIPS_CHANGED);
    observer.post(TEN_OUT_CHANGED);
    if (luckyBonus) openNamed('LotteryLuckRwdView', { params: [luckyBonus] });
  }
  n_3802(message: Msg<3802>): void {
    this.take(message, message.bonus ?? []);
    for (const event of [LUCK_CHANGED, HUNT_TIPS_CHANGED, TEN_OUT_CHANGED]) observer.post(event);
  }
  private take(state: Msg<3802>, house: readonly BonusData[]): void {
    const { type } = state;
    this._houses[type] = house;
    this._todayCounts[type] = state.todayNum;
    this._outLists[type] = state.outList ?? [];
    this._singleNotices[type] = state.singleNotices ?? [];
    this._tenOut[type] = state.tenOut;
    this.luckyIndex[type] = state.luckyIndex;
    this.luckyValue[type] = state.luckyValue;
    this.lifeLuckyOut[type] = state.lifeLuckyOut;
  }

  getHouseByType(type: number): readonly BonusData[] {
    return this._houses[type] ?? [];
  }
  getTodayCountByType(type: number): number {
    return this._todayCounts[type] ?? 0;
  }

  // ---- hunting ----

  /** Hunts once or ten times. Asks first if the player has to pay with diamonds. With `dryRun` nothing is sent. */
  async startLottery(type: number, count: number, dryRun = false): Promise<void> {
    const row = config.lotteryType.get(type);
    const [ticket, price] = (
      count === 1 ? [row?.costItem, row?.costDiamond1] : [row?.costItem10, row?.costDiamond10]
    ).map((cost) => firstCost(cost));
    if (this.getHouseByType(type).length + RESERVE >= commonNum(CAPACITY)) return ui.showMsg(lanTxt.k_184);
    if (!ticket) return;
    if (itemModel.getCountById(ticket.key) < ticket.value) {
      // Without a price in diamonds, a popup shows how to get the item.
      if (!price) return void ComUtil.checkItemIsEnough([ticket]);
      const { name = '', quality = 1 } = gridModel.getIdCfg(ticket.key) ?? {};
      const question = fill(
        lanTxt.k_172,
        price.value,
        gridModel.getIdCfg(price.key)?.name ?? '',
        ColorUtil.COLOR_STR[quality],
        name,
        ticket.value,
      );
      if (!(await ui.ask(question, DIAMOND_QUESTION)) || !ComUtil.checkItemIsEnough([price])) return;
    }
    // One request at a time: a second one might be paid with diamonds without a question.
    if (!dryRun) purchase(3801).c_3800(type, count);
  }

  // ---- the hunt of merged servers ----

  get isXunBaoActRun(): boolean {
    return !!activityModel.findVisibleDataByType('mergerTreasure');
  }
  private checkKind(): void {
    if (this.isXunBaoActRun === this.wasMerged) return;
    this.wasMerged = !this.wasMerged;
    observer.post(HUNT_KIND_CHANGED);
    observer.post(BUTTONS_CHANGED);
  }
  private isMergeRow({ mergeSiphon }: LotteryRow): boolean {
    return this.isXunBaoActRun && mergeSiphon!.split(',').map(Number).includes(svrTmModel.mergeCount);
  }

  // ---- rewards ----

  /** The reward that a place of the board shows. On merged servers, their own rewards replace the usual ones. */
  getShowItmesByshow(place: number): BoardEntry | undefined {
    const kind = `${this.isXunBaoActRun} ${svrTmModel.mergeCount}`;
    if (!this._rwdDic || kind !== this.boardOf) {
      this.boardOf = kind;
      this._rwdDic = this.makeBoard();
    }
    return this._rwdDic.get(place);
  }
  private makeBoard(): Map<number, BoardEntry> {
    const board = new Map<number, BoardEntry>();
    for (const row of config.lottery.list) {
      const { show, mergeSiphon, itemId: item, bqShow: bpShow } = row;
      if (!show) continue;
      if (mergeSiphon ? this.isMergeRow(row) : !board.has(show)) board.set(show, { item, bpShow });
    }
    return board;
  }

  /** The rewards of a group of the preview. */
  getShowItmesByMass(group: number): Pair[] {
    return config.lottery.list
      .filter((row) => row.itemShow === group && (!row.mergeSiphon || this.isMergeRow(row)))
      .flatMap(({ itemId }) => costs(itemId));
  }

  /** The rewards for the player's level, of the whole board or of one place. */
  getShowItmesByType(type: number, place?: number): Pair[] {
    const fits = ({ level, show }: LotteryRow): boolean => {
      const [lowest = 0, highest = Infinity] = level ? level.split(',').map(Number) : [];
      if (userModel.level < lowest || userModel.level > highest) return false;
      return place === undefined ? !!show : this.getShowList(show).includes(place);
    };
    return config.lottery.list
      .filter((row) => row.type === type && fits(row))
      .flatMap(({ itemId }) => costs(itemId));
  }
  /** The places of the board that belong to a row's `show`. */
  getShowList(show: number | undefined): number[] {
    return show ? [show] : [];
  }
}

export const lotteryModel = new LotteryModel();

buttonTraits.add(Module.treasureHunt, {
  icon: () => (lotteryModel.isXunBaoActRun ? 'main_btn_hfxb_png' : undefined),
  showsTime: () => !lotteryModel.isXunBaoActRun,
});
