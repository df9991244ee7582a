import type { Group, Img } from '#engine';
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import { ActivityBasePanel } from '#common/activity/ActivityBasePanel';
import { ActivityChecker } from '#common/activity/ActivityChecker';
import { ActivityStateType } from '#common/activity/ActivityType';
import { ActivityUtils } from '#common/activity/ActivityUtils';
import { timeLine } from '#common/activity/timeLabel';
import type { DataThemeTreasureShop } from '#common/activityParts/levelShop';
import type { ScaleButton } from '#common/button/ScaleButton';
import { ChestKind, DailyTaskBoxTipView } from '#common/chest/DailyTaskBoxTipView';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { costs, firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

const PLACES = [0, 1, 2, 3, 4] as const;
/** The line to the second place; each joins its place to the one before. */
const FIRST_LINE = 2;
const HALL = 220;

/** The theme's shop: a place for each level, the goods of the chosen one, and the chest for buying a level out. */
export class ThemeTreasureShopView extends View(
  'ThemeTreasureShopSkin',
  ActivityBasePanel<DataThemeTreasureShop>,
) {
  private at = 0;

  override onOpen(): void {
    for (const i of PLACES) this.part<ScaleButton>('boxBtn', i).clk(() => this.choose(i), this);
    this.imgOpen.clk(this.showChest, this);
    this.boxCore.clk(() => {
      const coin = this.coin;
      if (coin) linkModel.linkItemTips(gridModel.getGridVo(coin));
    }, this);
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showCoins, this);
  }
  private get coin(): number | undefined {
    return firstCost(this.activity?.children[0]?.cfg.price)?.key;
  }
  /** From the lowest up. */
  private get levels(): ReturnType<DataThemeTreasureShop['getDataList']> {
    return this.activity?.getDataList().reverse().slice(0, PLACES.length) ?? [];
  }

  /** It opens on the highest level that sells. */
  protected override begin(activity: DataThemeTreasureShop): void {
    const open = activity.getOpenShopLevels();
    this.at = Math.max(
      0,
      this.levels.findLastIndex(({ level }) => open.includes(level)),
    );
  }
  private choose(place: number): void {
    this.at = place;
    if (this.activity) this.draw(this.activity);
    this.lstShop.scrollV = 0;
  }

  protected override draw(activity: DataThemeTreasureShop): void {
    const { levels } = this;
    const open = activity.getOpenShopLevels();
    for (const i of PLACES) {
      const level = levels[i];
      const isOpen = !!level && open.includes(level.level);
      this.part<Group>('boxItme', i).visible = !!level;
      this.part<Img>('imgSelect', i).visible = i === this.at;
      this.part<Img>('imgRed', i).visible =
        !!level && activity.getClearanceRewardState(level.level) === ActivityStateType.Can;
      this.part<ScaleButton>('boxBtn', i).label = level?.actNode[0]?.cfg.name ?? '';
      if (!i) continue;
      const line = this.part<Img>('imgLine', i + FIRST_LINE - 1);
      line.visible = !!level;
      line.filters = isOpen ? null : ColorUtil.FILTER_GRAY;
    }
    ActivityUtils.setListArr(this.lstShop, levels[this.at]?.actNode ?? [], true);
    this.lblTime.textFlow = timeLine(activity);
    this.lblCurrency.textFlow = fill(lanTxt.activityDrawSpent, activity.costCoin);
    const next = levels.find(({ level }) => !open.includes(level))?.actNode[0]?.cfg;
    this.lblTips.textFlow = next
      ? fill(lanTxt.activityDrawNextLevel, Number(next.need) - activity.costCoin, next.name)
      : fill(lanTxt.activityDrawAllOpen);
    this.showCoins();
    this.drawChest(activity);
  }
  private showCoins(): void {
    const { coin } = this;
    this.imgCurrency.source = coin ? ResNameUtil.getItemIconById(coin) : null;
    this.lblScore.text = String(coin ? itemModel.getCountById(coin) : 0);
  }

  private drawChest(activity: DataThemeTreasureShop): void {
    const row = activity.getSweepInfo();
    this.imgOpen.visible = this.lblOpen.visible = !!row;
    if (!row) return;
    const isReady = activity.getClearanceRewardState(Number(row.cfg.level)) === ActivityStateType.Can;
    this.lblOpen.textFlow = fill(isReady ? lanTxt.k_195 : lanTxt.activityDrawSweep, row.cfg.name);
  }
  private showChest(): void {
    const row = this.activity?.getSweepInfo();
    if (!row || !this.activity) return;
    const state = this.activity.getClearanceRewardState(Number(row.cfg.level));
    const params = [row.subId, costs(row.cfg.sweepReward), state, ChestKind.activityShop] as const;
    ui.popup(DailyTaskBoxTipView, { params: [...params] });
  }
}

ActivityChecker.addPanel('TreasureTargetTaskShop', ThemeTreasureShopView, HALL);
