/*
 * Shows a board of rewards in two layouts and plays the light that leads to the result of a draw.
 * A tap goes to `ThemeTresureCtrl`, which sends the request; the answer comes back as
 * `TREASURE_DRAWN`, starts the light, and ends in `showRewards`. While a board is open, its
 * activity id stands in the controller's `shownId`, which keeps the controller from showing the
 * same result itself. The shared panel holds the prizes and the timing, and the two views supply
 * the places, the focus mark and the label for the owned count.
 */
import { Module } from '#core/jumps/modules';
import type { Group, Img, Label } from '#engine';
import { fill, lanTxt, loopMgr, markup, type Markup, MovieClip, observer, StringUtil } from '#pub';
import type { Msg } from '#protocol/wire';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import { Hall } from '#activity/hall/Hall';
import { registerHall } from '#activity/hall/halls';
import { showActivityRewards } from '#activity/rewardPopups';
import { showTimeLine } from '#activity/timeLabel';
import type { DataThemeTreasureShop } from '#activity/parts/levelShop';
import { namedGoods, showPrice } from '#activity/parts/goods';
import type { ScaleButton } from '#common/controls/ScaleButton';
import type { GridTipsItemView } from '#common/cells/GridTipsItemView';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { GodCallRatePreView } from '#common/rewards/GodCallRatePreView';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import type { Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TREASURE_DRAWN, TREASURE_LOG } from './events.ts';
import type { ThemeTreasure } from './ThemeTreasure.ts';
import { TEN, ThemeTresureCtrl } from './ThemeTresureCtrl.ts';

/** The time that the light stays on each reward. */
const STEP_MS = 45;

export class ActivityThemeTreasureView extends Hall {}
registerHall(Module.themeTreasure, ActivityThemeTreasureView);

/**
 * A board of rewards, with buttons for one draw and ten draws. After a draw, a light runs over the whole board once and
 * stops at the last drawn reward. Then a popup shows the result.
 */
abstract class TreasurePanel extends ActivityBasePanel<ThemeTreasure> {
  declare lblTime: Label;
  declare lblTotalNum: Label;
  declare imgItem: Img;
  declare grpOne: Group;
  declare grpTen: Group;
  declare imgIconOne: Img;
  declare imgIconTen: Img;
  declare lblCostOne: Label;
  declare lblCostTen: Label;
  declare lblFree: Label;
  declare btnOne: ScaleButton;
  declare btnTen: ScaleButton;
  /** The rewards on the board. */
  protected shown: readonly GridVo[] = [];
  /** Drawn rewards that weren't shown yet. */
  protected rewards: readonly Pair[] = [];
  /** The light's present step and its last one. */
  private light = { at: 0, end: 0 };

  override onOpen(): void {
    this.btnOne.clk(() => void ThemeTresureCtrl.ins.btnclk(1, this.activity), this);
    this.btnTen.clk(() => void ThemeTresureCtrl.ins.btnclk(TEN, this.activity), this);
    observer.on(TREASURE_DRAWN, this.drawn, this);
    // Either event can change the owned count, so both repaint only the purse and leave the board
    // alone.
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.purseChanged, this);
    // No place is lit until the first draw.
    this.focus(-1);
  }
  /**
   * From here on the controller leaves the results of this activity to the panel. `destroy` gives
   * that back.
   */
  protected override begin({ id }: ThemeTreasure): void {
    ThemeTresureCtrl.ins.shownId = id;
  }
  /** If the player leaves while the light runs, the result is shown at once. */
  override destroy(): void {
    const { ins } = ThemeTresureCtrl;
    // Cleared only while it still names this activity. If another board has set its own id in the
    // meantime, clearing it would make the controller show that board's results a second time.
    if (ins.shownId === this.activity?.id) ins.shownId = 0;
    this.showRewards();
  }
  protected showPrizes(): void {
    ui.popup(ThemeRwdInfoView, { params: [this.activity?.id ?? 0] });
  }
  protected showChances(): void {
    ui.popup(GodCallRatePreView, { params: [this.activity?.groupId ?? 0] });
  }

  // ---- the board ----

  protected abstract readonly places: number;
  /**
   * Called for every place on each painting. `prize` is undefined for places past the end of
   * `shown`, and these must be emptied, or they would keep an earlier prize.
   */
  protected abstract showPlace(place: number, prize: GridVo | undefined): void;
  /** Lights one place; -1 for none. */
  protected abstract focus(place: number): void;

  protected override draw(activity: ThemeTreasure): void {
    showTimeLine(this.lblTime, activity);
    this.lblTotalNum.textFlow = fill(lanTxt.activityDrawTotal, activity.num, activity.todayNum);
    // High rewards come first, so when there are more rewards than places, it is the low ones at
    // the end that drop out.
    this.shown = [...activity.hightList, ...activity.lowRwdList].slice(0, this.places);
    for (let i = 0; i < this.places; i++) this.showPlace(i, this.shown[i]);
    const [one, ten] = [1, TEN].map((kind) => ThemeTresureCtrl.ins.costOf(activity, kind));
    showPrice(this.imgIconOne, this.lblCostOne, one);
    showPrice(this.imgIconTen, this.lblCostTen, ten);
    // A double tap draws once: after a free draw, the next one costs something.
    this.btnOne.aim = this.btnTen.aim = activity.num;
    // The free draw replaces the price: `grpOne` hides while `lblFree` and the button's effect
    // show.
    const isFree = ThemeTresureCtrl.ins.isFree(activity, 1);
    this.lblFree.visible = this.btnOne.showEffect = isFree;
    this.grpOne.visible = !isFree;
    this.showPurse(activity);
  }
  private purseChanged(): void {
    if (this.activity) this.showPurse(this.activity);
  }
  /** Shows how many of the items that draws cost the player has. */
  protected showPurse(activity: ThemeTreasure): void {
    // The item comes from the cost of a single draw. Without a cost, the icon is empty and the
    // count is 0.
    const cost = ThemeTresureCtrl.ins.costOf(activity, 1);
    this.imgItem.source = cost ? ResNameUtil.getItemIconById(cost.key) : null;
    this.ownedLabel.text = String(cost ? itemModel.getCountById(cost.key) : 0);
  }
  protected abstract readonly ownedLabel: Label;

  /**
   * Runs for the answer to a draw. The event goes out for all activities, so others are ignored
   * here.
   */
  private drawn(message: Msg<5881>): void {
    const { activity, shown } = this;
    if (activity?.id !== message.activityId) return;
    // Added to the waiting prizes, not put in their place: if a second answer comes while the
    // light runs, the light starts over and the popup then shows both draws.
    this.rewards = [...this.rewards, ...ThemeTresureCtrl.ins.prizesOf(message)];
    const last = this.rewards.at(-1);
    // Compares the count too, because the board may hold the same item in different amounts.
    const goal = shown.findIndex(({ id, count }) => id === last?.key && count === last.value);
    // One full round plus the way to the goal. With 14 places and the goal at index 3, `end` is
    // 17, and 17 % 14 lights place 3. A prize that isn't on the board, such as one cut off in
    // `draw`, gives -1, and the light stops at the first place.
    this.light = { at: 0, end: shown.length + Math.max(0, goal) };
    loopMgr.loop(this.step, this, STEP_MS, true);
  }
  private step(): void {
    const { light, shown } = this;
    // `Math.max` keeps the remainder a number when the board is empty.
    this.focus(light.at % Math.max(1, shown.length));
    // Compares before it counts up, so the step equal to `end` is lit too before the loop stops.
    if (light.at++ < light.end) return;
    loopMgr.clear(this.step, this);
    this.showRewards();
  }
  protected showRewards(): void {
    const { rewards } = this;
    // Emptied before the popup, so a later call, for example from `destroy`, can't show the same
    // prizes again.
    this.rewards = [];
    showActivityRewards(rewards);
  }
}

const PLACES = Array.from({ length: 14 }, (_, i) => i);

/** Also shows the log of all players' draws, and the coins for the theme's shop. */
export class ThemeTreasureView extends View('ThemeTreasureSkin', TreasurePanel) {
  protected readonly places = PLACES.length;

  override onOpen(): void {
    super.onOpen();
    this.btnExplin.clk(() => ui.popup(ExplainPlayView, { params: [Module.themeTreasure] }), this);
    this.lblLinkRwd.clk(this.showPrizes, this);
    this.txtRate.clk(this.showChances, this);
    observer.on(TREASURE_LOG, this.showLog, this);
    this.showLog();
  }
  protected override showRewards(): void {
    super.showRewards();
    // `super.showRewards` has emptied `rewards` by now, so `showLog` gets past its check and adds
    // the lines held back during the light.
    this.showLog();
  }
  private showLog(): void {
    // The log would name the player's prize while the light still runs.
    if (this.rewards.length) return;
    const lines = ThemeTresureCtrl.ins.logs.flatMap(({ name, itemId, count }): Markup[] => {
      const item = gridModel.getGridVo({ key: itemId, value: count });
      // An entry whose item can't be found is left out of the list.
      return item ? [fill(lanTxt.activityDrawLog, name, namedGoods(item))] : [];
    });
    this.listLog.setDataArr(lines);
  }

  protected override draw(activity: ThemeTreasure): void {
    super.draw(activity);
    this.grp_noneItems.visible = !this.shown.length;
  }
  protected override showPlace(place: number, prize: GridVo | undefined): void {
    const cell = this.part<GridTipsItemView>('item', place);
    cell.setData(prize ?? null);
    cell.lblName.visible = false;
  }
  protected override focus(place: number): void {
    const cell = place < 0 ? undefined : this.part<GridTipsItemView>('item', place);
    this.imgFocus.visible = !!cell;
    // The mark is one image moved onto the cell, so it relies on the cell's own coordinates.
    if (cell) Object.assign(this.imgFocus, { x: cell.x, y: cell.y });
  }

  protected override get ownedLabel(): Label {
    return this.itemNum;
  }
  protected override showPurse(activity: ThemeTreasure): void {
    super.showPurse(activity);
    // Unlike the shared count, each button here sets the owned amount against its own cost.
    for (const [label, kind] of [
      [this.costOne, 1],
      [this.costTen, TEN],
    ] as const) {
      const cost = ThemeTresureCtrl.ins.costOf(activity, kind);
      const owned = itemModel.getCountById(cost?.key ?? 0);
      label.textFlow = markup(StringUtil.getLimitNumStr(owned, cost?.value ?? 0));
    }
    const shop = activityModel.findVisibleDataByType<DataThemeTreasureShop>(
      'TreasureTargetTaskShop',
      Module.themeTreasure,
    );
    // The coin is read from the price of the shop's first row. When no such shop is visible, the
    // icon and the score stay blank.
    const coin = firstCost(shop?.children[0]?.cfg.price);
    this.imgCurrency.source = coin ? ResNameUtil.getItemIconById(coin.key) : null;
    this.lblScore.text = coin ? String(itemModel.getCountById(coin.key)) : '';
  }
}

const BALLS = Array.from({ length: 8 }, (_, i) => i);

/** The same draw on a circle of runes. A promotion selects this panel by its `uiType`. */
export class ThemeTreasureRuneView extends View('ThemeTreasureRuneSkin', TreasurePanel) {
  protected readonly places = BALLS.length;

  override onOpen(): void {
    super.onOpen();
    this.btnRate.clk(this.showChances, this);
    this.btnLinkRwd.clk(this.showPrizes, this);
    this.boxItem.clk(() => {
      const cost = this.activity && ThemeTresureCtrl.ins.costOf(this.activity, 1);
      if (cost) linkModel.linkItemTips(gridModel.getGridVo(cost.key));
    }, this);
    // The icons are numbered from 1 in the layout, but the balls from 0, so place 0 has `imgIcon`
    // 1 and `imgBall` 0.
    for (const i of BALLS)
      this.part<Img>('imgIcon', i + 1).clk(() => {
        // Looked up at the tap, since `draw` replaces `shown`. An empty place does nothing.
        if (this.shown[i]) linkModel.linkItemTips(this.shown[i]);
      }, this);
  }
  protected override showPlace(place: number, prize: GridVo | undefined): void {
    this.part<Img>('imgIcon', place + 1).source = prize
      ? (gridModel.getGridSourceById(prize)?.icon ?? null)
      : null;
  }
  protected override focus(place: number): void {
    const ball = place < 0 ? undefined : this.part<Img>('imgBall', place);
    // For -1 the box stays where it was, and only the flag passed below changes.
    if (ball) Object.assign(this.boxMc1, { x: ball.x, y: ball.y });
    MovieClip.addDisplayMc(this.boxMc1, { url: 'us_item_dk5' }, !!ball);
  }
  protected override get ownedLabel(): Label {
    return this.lblCurrery;
  }
}

/** A line of the log. */
export class ThemeLogRender extends Row('ThemeLogRenderSkin')<Markup> {
  protected override dataChanged(): void {
    this.lblDes.textFlow = this.data;
  }
}

/** Lists all rewards. */
export class ThemeRwdInfoView extends View('ThemeRwdInfoSkin') {
  override onOpen(activityId = 0): void {
    // Uses the same two sorted lists as the board, but without the cut to the number of places, so
    // rewards that don't fit there appear here.
    const activity = activityModel.getActivityData<ThemeTreasure>(activityId);
    this.list.setDataArr(activity?.hightList ?? []);
    this.listRwd.setDataArr(activity?.lowRwdList ?? []);
  }
}

ActivityChecker.addPanel('LimitTreasure', ThemeTreasureView);
ActivityChecker.addPanel('LimitTreasureRune', ThemeTreasureRuneView);
