/*
 * Draws the summon tab for the current wish and starts single and tenfold summons. State comes
 * from newLimitCallModel and the item counts; setData draws everything, while the count and item
 * events redraw just the costs and daily numbers. The view sends nothing itself: call hands the
 * count to startLottery, which checks the time, the daily limit and the payment. The one thing
 * kept here is the list of previewed items, so that a tapped cell can open the right tip.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type Label } from '#engine';
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import type { ReplaceCostView } from '#common/costs/ReplaceCostView';
import { keepText } from '#common/controls/texts/keepText';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum, config, type Pair } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessCallModel, Pool } from '#module/summon/GoddessCallModel';
import { LIMIT_COUNTS_CHANGED } from './events.ts';
import { newLimitCallModel } from './NewLimitCallModel.ts';
import { NewLimitGodChooseView } from './NewLimitGodChooseView.ts';
import { NewLimitRwdInfoView } from './NewLimitRwdInfoView.ts';
import { LimitCommon, PoolType } from './tables.ts';
import { WishGoddess } from './wishGoddess.ts';

/**
 * The number suffixes of the preview parts in the skin, such as grpRwd1 and imgBg1. They count
 * from 1, while the shown array counts from 0.
 */
const CELLS = [1, 2, 3, 4, 5] as const;

/** Summons with a higher chance for the goddess of the current wish. */
export class NewLimitCallView extends View('NewLimitCallSkin') {
  private readonly goddess = new WishGoddess(this);
  /** What each preview cell shows. */
  private shown: (Pair | undefined)[] = [];

  override onOpen(): void {
    const { checkSkip } = this;
    this.goddess.open(() => this.setData());
    observer.on(LIMIT_COUNTS_CHANGED, this.countsChanged, this);
    observer.on(ITEMS_CHANGED, this.updateCostInfo, this);
    this.btnOne.clk(() => this.call(1), this);
    this.btnTen.clk(() => this.call(10), this);
    // Set before the listener is added, so that filling in the saved choice is not taken for a
    // change by the player.
    checkSkip.selected = goddessCallModel.isSkipped(Pool.limited);
    checkSkip.on(Ev.CHANGE, () => goddessCallModel.setSkipAnimation(Pool.limited, checkSkip.selected), this);
    this.btnRule.clk(() => openNamed('ExplainPlayView', { params: [Module.limitedSummon] }), this);
    this.btnWish.clk(() => ui.popup(NewLimitGodChooseView), this);
    this.btnRate.clk(() => ui.popup(NewLimitRwdInfoView), this);
    // Looks the item up at the tap, since updateRwd can replace it after this handler is added.
    // Cell 3 reads shown[2].
    for (const i of CELLS) this[`grpRwd${i}`].clk(() => this.describe(this.shown[i - 1]), this);
    this.setData();
  }
  override destroy(): void {
    this.goddess.close();
  }

  private call(count: 1 | 10): void {
    newLimitCallModel.startLottery(count, newLimitCallModel.activityId);
  }
  /**
   * A cell without an item ignores the tap.
   */
  private describe(item: GridKey): void {
    if (item) linkModel.linkItemTips(gridModel.getGridVo(item));
  }

  setData(): void {
    // Fills the shown array that the cell handlers read.
    this.updateRwd();
    this.updateCostInfo();
    this.goddess.show(newLimitCallModel.wish);
    keepText(this.lblTime, () => newLimitCallModel.getEndTimeStr());
    this.updateTodayCount();
  }
  /**
   * The costs are redrawn too, because the diamonds left today decide whether a diamond price is
   * shown.
   */
  private countsChanged(): void {
    this.updateCostInfo();
    this.updateTodayCount();
  }

  private updateRwd(): void {
    const { wish, isNew, isFeatured } = newLimitCallModel;
    // Rows of the other type that are marked for display. Card and shard rows are left out because
    // the wish supplies its own below.
    const others = (config.LimitSummon?.list ?? [])
      .filter(({ type, show }) => type === PoolType.other && show === 1)
      .map(({ item }) => item[0]);
    // Set before the early return, so the mark is updated even when there is no wish row.
    this.imgNew.visible = isNew && isFeatured;
    if (!wish) return;
    // The wish's card and shard take cells 1 and 2, and the first three other items fill the rest.
    // With fewer items, the remaining cells are not touched.
    [wish.card[0], wish.piece[0], ...others].slice(0, CELLS.length).forEach((item, i) => {
      const place = CELLS[i]!;
      // A missing item is looked up as key 0. Without a config row the cell gets quality 1 and no
      // icon or chip.
      const { quality = 1, icon, subscriptIcon } = gridModel.getIdCfg(item?.key ?? 0) ?? {};
      this.shown[i] = item;
      this[`imgBg${place}`].source = `xin_color_${quality}_png`;
      this[`imgIcon${place}`].source = icon ? ResNameUtil.getItemIconByIcon(icon) : null;
      this[`imgChip${place}`].source = subscriptIcon ? ResNameUtil.getItemChipByIcon(subscriptIcon) : null;
      // The card and the shard show 1 whatever their stored value; the others show their own
      // amount.
      this[`lblNum${place}`].text = i < 2 ? 1 : (item?.value ?? '');
    });
  }

  private updateCostInfo(): void {
    const { wish } = newLimitCallModel;
    if (!wish) return;
    this.showCost(1, wish.cost1, this.costOne, this.lblCostOne);
    this.showCost(10, wish.cost10, this.costTen, this.lblCostTen);
    // Both icons come from the single-summon ticket, so this relies on cost1 and cost10 using the
    // same item.
    this.imgCostOne.source = this.imgCostTen.source = ResNameUtil.getItemIconById(wish.cost1[0]?.key ?? 0);
    // Must follow showCost, which sets the visibility read here. The separate ticket icon is for
    // the label that replaces the cost view.
    this.imgCostOne.visible = !this.costOne.visible;
    this.imgCostTen.visible = !this.costTen.visible;
  }
  /**
   * Shows the diamonds and the tickets that replace them, or only the tickets once the daily limit for diamonds is
   * reached.
   */
  private showCost(
    count: number,
    [ticket, price]: readonly Pair[],
    view: ReplaceCostView,
    label: Label,
  ): void {
    const owned = itemModel.getCountById(ticket?.key ?? 0);
    // Decided for each button by its own count. With 5 diamond summons left today, the single
    // button still shows diamonds while the tenfold one shows tickets alone.
    view.visible = newLimitCallModel.diamondsLeft >= count;
    label.visible = !view.visible;
    view.setCostKVData(price, ticket);
    // Compares the owned tickets with the number of summons, not with the ticket's own amount, so
    // it counts on one ticket for each summon.
    label.textFlow = fill(lanTxt.k_2585, owned, count, ColorUtil.compareBackColor(owned, count));
  }

  private updateTodayCount(): void {
    const { leftToday, diamondsLeft, untilSure, resetLuckyWeek } = newLimitCallModel;
    // Held at 0 in case the count already used exceeds the configured limit. With a limit of 100
    // and 30 used, it is 70.
    const left = Math.max(0, leftToday);
    this.lblCountTitle.text = lanTxt.k_2037;
    this.lblCount.textFlow = fill(
      lanTxt.k_77,
      left,
      commonNum(LimitCommon.summons),
      ColorUtil.compareBackColor(left, 1),
    );
    this.lblDiamond.textFlow = fill(lanTxt.k_2523, Math.max(0, diamondsLeft));
    this.fntSure.text = untilSure;
    // The text with a number of weeks is used when resetLuckyWeek is above 0; otherwise a text
    // without a number takes its place.
    this.lblSure.textFlow = resetLuckyWeek > 0 ? fill(lanTxt.k_2599, resetLuckyWeek) : fill(lanTxt.k_2598);
  }
}
