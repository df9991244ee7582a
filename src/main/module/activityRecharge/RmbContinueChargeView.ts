/*
 * Draws a list of rewards for days with a recharge, with large pictures of the item that the last
 * row previews. draw determines this item, keeps it in shown and builds the picture names from its
 * id. A tap on the picture then uses shown to open either the goddess's screen or the dress
 * preview, so it has an effect only after a draw that found an item.
 */
import { coloured, ColorUtil, fill, lanTxt, RechargeType } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ContinueRechargeStateChecker } from '#activity/checkers/tallyCheckers';
import type { DataActivity } from '#activity/records/DataActivity';
import type { NodeCfg } from '#activity/records/rows';
import { TypeActivityReward } from '#activity/records/TypeActivityReward';
import { ActivityLianChongRender } from '#activity/parts/listRows';
import { ActivityDressShowView } from '#activity/parts/previews/ActivityDressShowView';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

export interface ShownCfg extends NodeCfg {
  /** Items to preview, joined by commas. */
  readonly showItem?: string | number;
}

/** Rewards for days with a recharge in a row, below a large picture of the last reward. */
export class RmbContinueChargeView extends View('RmbContinueChargeSkin', ActivityBasePanel) {
  /**
   * The previewed item as of the latest draw, or undefined if the last row names none.
   */
  private shown: TypeActivityReward | undefined;

  override onCreate(): void {
    this.listView.list.itemRenderer = ActivityLianChongRender;
  }
  override onOpen(): void {
    this.imgWear.clk(this.showDressPanel, this);
  }
  override destroy(): void {
    this.shown = undefined;
  }

  private showDressPanel(): void {
    const { shown, activity } = this;
    if (!shown || !activity?.childrenNum) return;
    const goddess = shown.getGoddessCfg();
    // A goddess without a row opens nothing: the dress preview is kept for items that are no
    // goddess.
    if (goddess) openNamed('HolyLandGoddessInfoView', { params: [goddess.id] });
    else if (!shown.isGoddess) ui.popup(ActivityDressShowView, { params: [String(shown.itemId)] });
  }

  protected override draw(activity: DataActivity): void {
    const last = activity.children.at(-1);
    // Without rows the page stays as it was last drawn.
    if (!last) return;
    const { showItem, value = 0, reachDay = 0 }: ShownCfg = last.cfg;
    // A reward can carry a replacement for the item. The empty array makes flatMap leave out
    // rewards without one, and the last replacement found wins.
    const replaced = last.rewards.flatMap(({ replaceCfg }) => replaceCfg?.id ?? []).at(-1);
    // showItem decides whether there is a preview at all, and a replacement only changes which
    // item it is. A showItem of 3101 without a replacement gives the picture
    // lcfl_showItem_3101_png; without showItem the item is 0 and the pictures are cleared.
    const item = showItem ? (replaced ?? Number(showItem)) : 0;
    this.shown = item ? new TypeActivityReward(item) : undefined;
    this.imgWear.visible = !!item;
    this.imgWear.source = this.shown?.isGoddess ? 'ns_icn_ck_png' : 'lcfl_btn_sc_png';
    this.imgShow.source = item ? `lcfl_showItem_${item}_png` : null;
    this.imgSlogan.source = item ? `lcfl_showItem_txt_${item}_png` : null;
    this.imgValue.source = `lcfl_value_${value}_png`;
    // The total of days comes from the last row, like the amount in the picture above.
    const days = `${activity.finishDay}/${reachDay}${lanTxt.k_258}`;
    this.lblDay.textFlow = fill(lanTxt.k_516, coloured(days, ColorUtil.GREEN));
    this.lblCharge.textFlow = fill(lanTxt.k_517, coloured(activity.rechargeStr, ColorUtil.GREEN));
    this.listView.setData(activity);
    this.desView.setData(activity);
    this.txt_TipHw.visible = RechargeType.isDollar;
  }
}

ActivityChecker.addKind('RmbContinueCharge', {
  checker: new ContinueRechargeStateChecker(),
  panel: RmbContinueChargeView,
});
