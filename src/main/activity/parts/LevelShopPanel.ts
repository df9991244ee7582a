/*
 * Combines the activity's records with the player's item counts. `draw` refreshes everything when
 * the activity is drawn, while item and currency events refresh only the coins. The chest's label
 * and its popup both start from `getSweepInfo`, so they concern the same level.
 */
import type { DisplayObject, Img, Label } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { costs, firstCost } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { ActivityBasePanel } from '../ActivityBasePanel.ts';
import { ActivityStateType } from '../ActivityType.ts';
import { ChestKind, DailyTaskBoxTipView } from '#common/rewards/DailyTaskBoxTipView';
import type { DataThemeTreasureShop } from './levelShop.ts';

/**
 * The panel of a level shop, for any layout with these parts. It shows the player's coins, the coins that he has spent,
 * and the chest for buying all goods of a level. Subclasses show the levels.
 */
export class LevelShopPanel extends ActivityBasePanel<DataThemeTreasureShop> {
  declare boxCore: DisplayObject;
  declare imgCurrency: Img;
  declare lblScore: Label;
  declare lblCurrency: Label;
  declare imgOpen: Img;
  declare lblOpen: Label;

  override onOpen(): void {
    this.imgOpen.clk(this.showChest, this);
    // The coin is looked up at the tap, and without one nothing opens.
    this.boxCore.clk(() => this.coin && linkModel.linkItemTips(this.coin), this);
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showCoins, this);
  }
  /**
   * The first row's price decides the currency for the whole panel, so goods priced in another one
   * would not change the coin shown.
   */
  protected get coin(): GridVo | undefined {
    return gridModel.getGridVo(firstCost(this.activity?.children[0]?.cfg.price)?.key);
  }

  protected override draw(activity: DataThemeTreasureShop): void {
    this.lblCurrency.textFlow = fill(lanTxt.levelShopSpent, activity.costCoin, this.coin?.cfg.name ?? '');
    this.showCoins();
    this.drawChest(activity);
  }
  /**
   * Needs no activity data beyond the coin, so it can run on events between draws. Without a coin
   * the picture is empty and the count is 0.
   */
  private showCoins(): void {
    const { coin } = this;
    this.imgCurrency.source = coin ? ResNameUtil.getItemIconById(coin.id) : null;
    this.lblScore.text = String(coin ? itemModel.getCountById(coin.id) : 0);
  }

  private drawChest(activity: DataThemeTreasureShop): void {
    const row = activity.getSweepInfo();
    // Without a row from `getSweepInfo` there is no chest to offer, and picture and label
    // disappear together.
    this.imgOpen.visible = this.lblOpen.visible = !!row;
    if (!row) return;
    const isReady = activity.getClearanceRewardState(Number(row.cfg.level)) === ActivityStateType.Can;
    this.lblOpen.textFlow = fill(isReady ? lanTxt.k_195 : lanTxt.levelShopSweep, row.cfg.name);
  }
  private showChest(): void {
    const row = this.activity?.getSweepInfo();
    if (!row || !this.activity) return;
    // The state is worked out afresh at the tap, because it may have changed since the last draw.
    const state = this.activity.getClearanceRewardState(Number(row.cfg.level));
    const params = [row.subId, costs(row.cfg.sweepReward), state, ChestKind.activityShop] as const;
    ui.popup(DailyTaskBoxTipView, { params: [...params] });
  }
}
