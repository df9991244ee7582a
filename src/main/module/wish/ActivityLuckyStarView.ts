/*
 * Runs the lucky star panel as three steps that replace each other in one group: list, choice and
 * upgrade. The steps don't know the panel; they post CHANGE_OPERATE on the shared LuckyStarCtrl,
 * and changeOperate swaps the view and hands it the position. New activity data arrives through
 * draw, which refreshes the step on display and lets it decide whether to move on. The step views
 * keep their own position between draws, so draw passes none to the choice and the upgrade.
 */
import type { Component } from '#core/views/Component';
import { coloured, ColorUtil, fill, lanTxt, markup, MovieClip, StringUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType } from '#activity/ActivityType';
import { byRankIndex } from '#activity/records/ActivityNode';
import { ClaimRender } from '#activity/parts/ClaimRender';
import { showWaysTo } from '#common/costs/CostItemView';
import { ACTIVITY_LISTS_CHANGED } from '#activity/events';
import { gridModel } from '#core/items/GridModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  CHANGE_OPERATE,
  type DataLuckyStar,
  LuckyStarCtrl,
  type LuckyStarPos,
  type StarNode,
} from './LuckyStarCtrl.ts';
import { ActivityLuckyStarChooseView, ActivityLuckyStarListView } from './LuckyStarPositions.ts';
import { LuckyStarOperate } from './tables.ts';

/** The item in a position, and the one that it becomes for some lucky stars. */
export class ActivityLuckyStarUpgradeView extends View('ActivityLuckyStarUpgradeSkin') {
  private pos: LuckyStarPos | undefined;

  override onOpen(): void {
    this.btnUp.clk(this.upgrade, this);
    this.btnTake.clk(this.take, this);
    this.btnBack.clk(() => LuckyStarCtrl.ins.post(CHANGE_OPERATE, LuckyStarOperate.init), this);
  }
  /**
   * With the position forgotten, the next setData can't take a different item for an upgrade that
   * just happened.
   */
  override destroy(): void {
    this.pos = undefined;
  }

  /** For an empty position, the panel goes back to the step in which an item is chosen. */
  setData(pos: LuckyStarPos | undefined = this.pos): void {
    if (!pos) return;
    // This happens after the item was taken: the redraw calls setData without an argument, and the
    // kept position is now empty.
    if (!pos.status) return LuckyStarCtrl.ins.post(CHANGE_OPERATE, LuckyStarOperate.fill, pos);
    // Compares the item still on display with the position's new one, so it must run before the
    // lines below overwrite both. If 11 is on display and the same position now has 12, the effect
    // plays; for another position it doesn't.
    const isUpgraded = pos === this.pos && this.itemNow.item.info?.id !== pos.item;
    this.pos = pos;
    // Must be set before the data, because the item's renderer reads it to choose the caption for
    // the current item over the looping effect.
    pos.operateType = LuckyStarOperate.upgrade;
    this.itemNow.data = pos;
    this.itemNext.setNextData(pos);
    // The last item has no successor and no upgrade, so the arrow, the next item and the cost are
    // hidden. The separate take button goes too, as the main button then takes the item.
    this.itemNext.visible = this.imgArrow.visible = this.cost.visible = this.btnTake.visible = !pos.isMax;
    this.itemNow.horizontalCenter = pos.isMax ? 0 : -110;
    this.btnUp.label = pos.isMax ? lanTxt.k_197 : lanTxt.wishStarUp;
    // Costs are found by the item's place in its row: the second item uses the second cost.
    // Without one, the old cost stays in the control.
    if (pos.upgradeCost) this.cost.setData(pos.upgradeCost);
    if (isUpgraded) MovieClip.playViewMc({ contianer: this, playTp: 'us_up1' });
  }

  private upgrade(): void {
    const { pos } = this;
    if (!pos) return;
    // Comes before the time check, so a finished item can still be taken when upgrades are no
    // longer possible.
    if (pos.isMax) return this.take();
    if (!pos.parent.inActiveTime) return ui.showMsg(lanTxt.k_1393);
    if (ComUtil.checkItemIsEnough(pos.upgradeCost, true))
      pos.parent.reqOperate(LuckyStarOperate.upgrade, pos.posIndex);
  }
  /** Takes the item out of the position, also before the last step. */
  private take(): void {
    // The request names the position, not the item; reqOperate looks up the item there to show it
    // as the reward.
    this.pos?.parent.reqOperate(LuckyStarOperate.getReward, this.pos.posIndex);
  }
}

/** An extra reward for spending lucky stars. */
export class ActivityLuckyStarExtraRender extends wearing(
  'ActivityLuckyStarExtraRenderSkin',
  ClaimRender<StarNode>,
) {
  /**
   * The values come from StarChecker: the stars spent so far and the number that this row needs.
   * An unknown star gives an empty name in the colour of quality 1.
   */
  protected override setCustomInfo({ parent, currValue, targetValue }: StarNode): void {
    const { name = '', quality = 1 } = gridModel.getIdCfg(parent.star?.key ?? 0) ?? {};
    this.lblTitle.textFlow = fill(lanTxt.k_1075, coloured(name, ColorUtil.COLOR_STR[quality]!));
    this.lblValue.textFlow = markup(`(${StringUtil.getLimitNumStr(currValue, targetValue)})`);
  }
  protected override getRewardHandler(): void {
    const { state, parent, subId } = this.data;
    // For this operation the index is the row's id, while for the others it is a position's
    // number.
    if (state === ActivityStateType.Can) parent.reqOperate(LuckyStarOperate.getExtraReward, subId);
    else ui.showMsg(lanTxt.k_198);
  }
}

/**
 * Lists the extra rewards and fills the list again whenever the activity lists change, so a
 * claimed reward is updated while the popup is open.
 */
export class ActivityLuckyStarExtraView extends View('ActivityLuckyStarExtraSkin') {
  override onOpen(activity?: DataLuckyStar): void {
    // Sorts a copy. The activity finds its lucky star in the first child, so reordering the
    // children in place could change which item that is.
    const show = (): void => this.list.setDataArr(activity?.children.toSorted(byRankIndex));
    activityModel.on(ACTIVITY_LISTS_CHANGED, show, this);
    show();
  }
}

/** The panel shows one step at a time: the positions, the choice of an item, or its upgrade. */
export class ActivityLuckyStarView extends View('ActivityLuckyStarSkin', ActivityBasePanel<DataLuckyStar>) {
  /**
   * The three steps are created once with the panel. At most one is in the group, and draw tells
   * which by its stage.
   */
  private readonly listView = new ActivityLuckyStarListView();
  private readonly chooseView = new ActivityLuckyStarChooseView();
  private readonly upgradeView = new ActivityLuckyStarUpgradeView();

  override onOpen(): void {
    LuckyStarCtrl.ins.on(CHANGE_OPERATE, this.changeOperate, this);
    this.btnExtra.clk(() => {
      if (this.activity) ui.popup(ActivityLuckyStarExtraView, { params: [this.activity] });
    }, this);
    this.star.clk(() => showWaysTo(gridModel.getGridVo(this.activity?.star?.key)), this);
  }
  /**
   * Each start shows the list. Without an activity, changeOperate does nothing.
   */
  protected override begin(): void {
    this.changeOperate(LuckyStarOperate.init);
  }
  protected override draw(activity: DataLuckyStar): void {
    this.desView.setData(activity);
    if (activity.star) this.star.setData({ ...activity.star, value: 0 }, lanTxt.wishStarHave);
    this.imgRed.visible = activity.children.some(({ state }) => state === ActivityStateType.Can);
    // Refreshes the current step without switching. If neither of the first two is on display, the
    // upgrade gets the call, which does nothing while it has no position.
    if (this.listView.stage) this.listView.setData(activity);
    else if (this.chooseView.stage) this.chooseView.setData();
    else this.upgradeView.setData();
  }

  private changeOperate(operate: LuckyStarOperate, pos?: LuckyStarPos): void {
    const { activity, listView, chooseView, upgradeView } = this;
    if (!activity) return;
    // Clears the group first, so two steps can't lie on top of each other.
    const show = (view: Component): void => {
      this.grpStep.removeChildren();
      this.grpStep.addChild(view);
    };
    if (operate === LuckyStarOperate.fill) {
      show(chooseView);
      chooseView.setData(pos);
    } else if (operate === LuckyStarOperate.upgrade) {
      // The view is shown before it gets its data, because setData may ask for the choice step
      // when the position is empty. In the other order, this view would then cover that step.
      show(upgradeView);
      upgradeView.setData(pos);
    } else {
      show(listView);
      listView.setData(activity);
    }
  }
}
ActivityChecker.addPanel('LuckyStar', ActivityLuckyStarView);
