/*
 * Builds the summoning pages of the common and the high pool on one shared base. `GodPoolView`
 * wires the buttons and redraws costs, daily limit and reward progress from `goddessCallModel`
 * whenever the pools or the player's items change. It sends summons and claims through the model
 * or the network and does not change the counts itself; the new numbers arrive with the next
 * event. The common page adds a countdown to the free summons, the high page adds wishes, the wish
 * board and the skip box.
 */
import type { Group, PartsOf } from '#engine';
import { CDUtil, ColorUtil, fill, lanTxt, MovieClip, observer, request } from '#pub';
import type { CostItem2View } from '#common/costs/CostItem2View';
import { GodFigure } from '#common/goddess/GodFigure';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Component } from '#core/views/Component';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BOARD_CHANGED, POOLS_CHANGED } from './events.ts';
import { GodCallRecodeView } from './GodCallRecodeView.ts';
import { GodCallRewardPreView } from './GodCallRewardPreView.ts';
import { GodCallWishView } from './GodCallWishView.ts';
import { GodCommonWishView } from './GodCommonWishView.ts';
import { goddessCallModel, Pool, SUMMON_RED } from './GoddessCallModel.ts';
import { GodLotteryCallItemView } from './GodLotteryCallItemView.ts';
import type { GoddessLotteryRow } from './tables.ts';

/** The ids under which `GodCallRatePreView` finds the rates of a pool. */
const RATES = { [Pool.common]: 160, [Pool.high]: 161 };
/**
 * The width of the progress bar when the reward is reached.
 */
const BAR_WIDTH = 360;
/**
 * The slots of the wish board stand on an arc below the goddess: its centre, its radius, and the angles of the slots.
 */
const BOARD = { x: 320, y: -160, radius: 330, angles: [140, 120, 100, 80, 60, 40] };

/**
 * Merges with the class below and gives it the types of the skin's parts; it creates nothing at
 * run time. `lbl_free` is left out because the shared code must not rely on it: the countdown
 * belongs to the common page.
 */
interface GodPoolView extends Omit<PartsOf<'GodCommonCallSkin'>, 'lbl_free'> {}
/** The page of a pool: the cost of a summons, the summons that are left today, and the reward for a number of them. */
abstract class GodPoolView extends Component {
  /**
   * Each page names its pool here. The type admits just the pools that have an entry in `RATES`.
   */
  protected abstract readonly pool: keyof typeof RATES;
  private figure: GodFigure | undefined;

  override onOpen(): void {
    const { pool } = this;
    const row = config.goddessLottery.get(pool);
    // Without a table row nothing is wired or drawn, as the handlers below need the row.
    if (!row) return;
    this.img_one.clk(() => void goddessCallModel.checkStartCallGoddess(row, 1), this);
    this.img_ten.clk(() => void goddessCallModel.checkStartCallGoddess(row, 10), this);
    this.img_preViewReward.clk(() => ui.popup(GodCallRewardPreView, { params: [pool] }), this);
    this.img_recode.clk(() => ui.popup(GodCallRecodeView, { params: [pool] }), this);
    this.lbl_rate.clk(() => openNamed('GodCallRatePreView', { params: [RATES[pool]] }), this);
    this.group_process.clk(() => this.claim(row), this);
    this.bindRedCtrl(SUMMON_RED.reward, this.group_processEff, pool);
    // Tickets are items, so a change of items can switch a button between tickets and diamonds.
    // The call goes to the page's own `draw`, which on the common page also renews the countdown.
    for (const event of [POOLS_CHANGED, ITEMS_CHANGED]) observer.on(event, () => this.draw(row), this);
    const goddess = config.goddess.get(row.goddess);
    // The figure is created at the first opening and used again later, since `destroy` closes it
    // but keeps the field.
    if (goddess) (this.figure ??= new GodFigure(this.group_god)).showLook(goddess);
    this.draw(row);
  }
  override destroy(): void {
    this.figure?.close();
  }

  protected draw(row: GoddessLotteryRow): void {
    const { pool } = this;
    const [ticket] = row.costItem;
    const left = goddessCallModel.getLeftToday(pool);
    const today = fill(
      lanTxt.k_77,
      left,
      goddessCallModel.getLimit(pool),
      ColorUtil.compareBackColor(left, 1),
    );
    this.img_itemIcon.source = ticket ? ResNameUtil.getItemIconById(ticket.key) : null;
    this.lbl_hasNum.text = ticket && itemModel.getCountById(ticket.key);
    this.todayView.textFlow = fill('{0}：{1}', lanTxt.k_2037, today);
    this.showCost(1, row.costItem, row.costDiamond1, this.costOneItem, this.costOneMoney, this.group_oneEff);
    this.showCost(
      10,
      row.costItem10,
      row.costDiamond10,
      this.costTenItem,
      this.costTenMoney,
      this.group_tenEff,
    );
    this.showProgress(row);
  }

  /** Shows what a summons costs: nothing, tickets or diamonds. The button glows unless it costs diamonds. */
  private showCost(
    count: number,
    tickets: readonly Pair[],
    price: readonly Pair[] | undefined,
    item: CostItem2View,
    money: CostItem2View,
    shine: Group,
  ): void {
    // The free summons must cover the whole count: with one free, the single summons is free but
    // ten are not. `checkStartCallGoddess` applies the same rule, so the button shows what a tap
    // will do.
    const isFree = (goddessCallModel.getGodCallInfo(this.pool)?.freeCount ?? 0) >= count;
    const hasTickets = ComUtil.checkItemIsEnough(tickets, false);
    // Diamonds appear when the summons isn't free, the tickets don't suffice and a price is set.
    // Without a price the ticket cost stays visible although the player is short of tickets.
    money.visible = !isFree && !hasTickets && !!price?.[0]?.value;
    item.visible = !money.visible;
    money.setData(price, '{2}');
    item.setData(isFree ? null : tickets, '{1}/{2}', isFree ? lanTxt.summonFree : '');
    MovieClip.addDisplayMc(shine, { url: 'us_start_btn', scale: 0.66 }, isFree || hasTickets);
  }

  private showProgress({ reward: [reward] = [], rewardEvery = 0 }: GoddessLotteryRow): void {
    const { pool } = this;
    const made = goddessCallModel.getRewardProgress(pool);
    this.group_process.visible = !!reward && rewardEvery > 0;
    // Leaves before the division below, which needs a positive `rewardEvery`.
    if (!this.group_process.visible) return;
    this.rewardView.setData(reward);
    this.rewardView.lblName.visible = false;
    // Unclaimed rewards can push the progress past the goal. With 130 summons, one reward claimed
    // and a reward every 50, `made` is 80: the label says 80/50 while the bar stops at its full
    // 360.
    this.img_progress.width = BAR_WIDTH * Math.min(1, made / rewardEvery);
    this.lbl_progress.text = `${made}/${rewardEvery}`;
    const isDue = goddessCallModel.checkGodCallTakeReward(pool);
    this.lbl_addLotteryCount.textFlow = fill(
      isDue ? lanTxt.summonRewardDue : lanTxt.summonRewardEvery,
      rewardEvery,
    );
    MovieClip.addDisplayMc(this.group_processEff, { url: 'us_item_dk5', scale: 0.7 }, isDue);
  }
  /**
   * Checks at the time of the tap whether a reward is due; if not, the tap shows the details of
   * the first reward instead. After a claim, the page redraws when `n_9951` in the model posts
   * `POOLS_CHANGED`.
   */
  private claim({ id, reward }: GoddessLotteryRow): void {
    if (goddessCallModel.checkGodCallTakeReward(id)) request(9951).c_9956(id);
    else linkModel.linkItemTips(gridModel.getGridVo(reward?.[0]));
  }
}

/**
 * The page of the common pool, with the time left until the next free summons.
 */
export class GodCommonCallView extends View('GodCommonCallSkin', GodPoolView) {
  protected readonly pool = Pool.common;

  protected override draw(row: GoddessLotteryRow): void {
    // In milliseconds, and 0 when no countdown is needed. The seconds are rounded up below, so
    // 61200 ms start at 62 and the countdown doesn't end too early.
    const wait = goddessCallModel.getFreeWait(this.pool);
    super.draw(row);
    // `draw` runs again at each event, so the previous countdown must go first. Otherwise it would
    // go on in the label even when a free summons has arrived.
    CDUtil.ins.remove(this.lbl_free);
    this.lbl_free.text = '';
    // At the end of the countdown the model asks the server for the new number of free summons.
    if (wait > 0) CDUtil.ins.addTxt(this.lbl_free, Math.ceil(wait / 1000), null, this, lanTxt.summonFreeIn);
  }
  override destroy(): void {
    super.destroy();
    CDUtil.ins.remove(this.lbl_free);
  }
}

/** The high pool also has wishes, the wish board, and a show that can be skipped. */
export class GodHeightCallView extends View('GodHeightCallSkin', GodPoolView) {
  protected readonly pool = Pool.high;
  /**
   * The index of a slot is also its index in the board's `wishes` and the number looked up in
   * `takeIndex`, so the order of the angles decides which goddess stands where.
   */
  readonly slots = BOARD.angles.map((boardAngle, itemIndex) =>
    this.group_board.addChild(Object.assign(new GodLotteryCallItemView(), { boardAngle, itemIndex })),
  );

  override onCreate(): void {
    for (const slot of this.slots) {
      // Angles count from the right, and y grows downwards, so slot 0 at 140 degrees is the
      // leftmost. For 60 degrees the centre is at x = 320 + 330 × 0.5 = 485 and y = -160 + 330 ×
      // 0.866, about 126; half the slot's size is then taken off to get its corner.
      const radians = (slot.boardAngle * Math.PI) / 180;
      slot.x = Math.round(BOARD.x + BOARD.radius * Math.cos(radians) - slot.width / 2);
      slot.y = Math.round(BOARD.y + BOARD.radius * Math.sin(radians) - slot.height / 2);
    }
  }

  override onOpen(): void {
    const { pool, select_skipAnimation: skip } = this;
    super.onOpen();
    this.btn_wish.clk(() => ui.popup(GodCommonWishView, { params: [pool] }), this);
    this.btn_board.clk(() => ui.popup(GodCallWishView), this);
    this.bindRedCtrl(SUMMON_RED.wish, this.btn_wish);
    this.bindRedCtrl(SUMMON_RED.board, this.btn_board);
    // The model keeps the setting by pool, so the box shows it again when the page is reopened.
    skip.selected = goddessCallModel.isSkipped(pool);
    skip.clk(() => goddessCallModel.setSkipAnimation(pool, skip.selected), this);
    observer.on(BOARD_CHANGED, this.showBoard, this);
    // The board may have arrived before the page opened, and then no event would draw it.
    this.showBoard();
  }

  private showBoard(): void {
    const { godLotteryInfo: board, isRoundOver } = goddessCallModel;
    this.group_board.visible = !!board;
    // Also renews the grey of the slots, because `setData` refreshes the state unless told
    // otherwise.
    for (const slot of this.slots) slot.setData(config.wishList.get(board?.wishes[slot.itemIndex]));
    this.lblCurMax.textFlow = fill(
      isRoundOver ? lanTxt.summonRoundOver : lanTxt.summonNextWish,
      board?.callsLeft,
    );
  }
}
