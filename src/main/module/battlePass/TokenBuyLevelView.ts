import { Currency } from '#core/items/currencies';
import { Ev, type Group, type List, type Scroller, Tween } from '#engine';
import { ColorUtil, fill, lanTxt, observer, request } from '#pub';
import type { GridKey } from '#core/items/gridSource';
import { CURRENCY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PASS_CHANGED } from './events.ts';
import type { TypeToken } from './records.ts';
import { tokenTaskModel } from './TokenTaskModel.ts';

/** The key of the question's "don't ask again" box. */
const ASK_KEY = 28;
const CELL_WIDTH = 90;
const SCROLL_MS = 275;
/** The space for the button below the content. */
const FOOTER = 106;

const costOf = (levels: readonly TypeToken[]): number =>
  levels.reduce((sum, { costNum }) => sum + costNum, 0);

/** Buys levels of the pass with diamonds. */
export class TokenBuyLevelView extends View('TokenBuyLevelSkin') {
  private count = 1;
  private cost = 0;

  override onOpen(): void {
    const { lblCount } = this;
    this.btnAdd.clk(this.more, this);
    this.btnSub.clk(() => this.choose(this.count - 1), this);
    this.btnBuy.clk(() => void this.buy(), this);
    // An empty field stays empty until the player leaves it.
    lblCount.on(Ev.CHANGE, () => lblCount.text && this.choose(Number(lblCount.text)), this);
    lblCount.on(Ev.FOCUS_OUT, () => this.choose(Number(lblCount.text)), this);
    observer.on(PASS_CHANGED, this.levelChanged, this);
    observer.on(CURRENCY_CHANGED, this.showCost, this);
    this.grpContent.removeChildren();
    this.list0.scrollH = this.list1.scrollH = 0;
    this.choose(1);
  }
  override destroy(): void {
    Tween.removeTweens(this.list0);
    Tween.removeTweens(this.list1);
  }

  private get most(): number {
    return tokenTaskModel.maxLevel - tokenTaskModel.currLevel;
  }
  private get target(): number {
    return tokenTaskModel.currLevel + this.count;
  }

  private more(): void {
    if (this.count >= this.most) ui.showMsg(lanTxt.k_1542);
    this.choose(this.count + 1);
  }
  private choose(count: number): void {
    const chosen = Math.max(1, Math.min(this.most, count));
    this.lblCount.text = chosen;
    this.count = chosen;
    this.draw();
  }
  /** Keeps the chosen number of levels, if there are so many left, and updates target and cost. */
  private levelChanged(): void {
    if (this.most > 0) this.choose(this.count);
    else this.close();
  }

  private draw(): void {
    const { target, grpContent } = this;
    const { currLevel, hasUpgrade } = tokenTaskModel;
    const rows = tokenTaskModel.nextLevels(this.count);
    this.cost = costOf(rows);
    this.lblCurr.text = currLevel;
    this.lblTarget.text = target;
    this.lblReward0.textFlow = fill(lanTxt.k_1539, target);
    this.lblReward1.textFlow = fill(lanTxt.k_1540, target);
    grpContent.removeChildren();
    this.fillRewards(
      this.grpRwd0,
      this.list0,
      this.scroller0,
      rows.map((row) => row.reward0),
    );
    if (hasUpgrade) {
      this.fillRewards(
        this.grpRwd1,
        this.list1,
        this.scroller1,
        rows.map((row) => row.reward1),
      );
    }
    grpContent.addChild(this.grpInfo);
    this.height = grpContent.y + grpContent.height + FOOTER;
    this.showCost();
  }
  private showCost(): void {
    this.lblCost.text = this.cost;
    this.lblCost.textColor =
      itemModel.getCountById(Currency.diamond) >= this.cost ? ColorUtil.GREEN : ColorUtil.RED;
  }
  /** Lists the rewards in the order of the levels, and scrolls to the last ones. */
  private fillRewards(
    group: Group,
    list: List<GridKey>,
    scroller: Scroller,
    rewards: readonly (readonly Pair[])[],
  ): void {
    const cells = rewards.flat();
    const { gap = 0 } = list.layout as { gap?: number };
    const width = cells.length * (CELL_WIDTH + gap) - gap;
    list.setDataArr(cells);
    this.grpContent.addChild(group);
    Tween.removeTweens(list);
    Tween.get(list).to({ scrollH: Math.max(0, width - scroller.width) }, SCROLL_MS);
  }

  private async buy(): Promise<void> {
    const { target, cost } = this;
    if (target > tokenTaskModel.maxLevel || !ComUtil.checkItemIsEnough(Currency.diamond, cost)) return;
    if (!(await ui.ask(fill(lanTxt.k_464, cost, fill(lanTxt.k_1541, target)), ASK_KEY))) return;
    // During the question, the level may have risen or a new season begun. The player never pays more than he agreed
    // to.
    const rows = tokenTaskModel.nextLevels(Math.max(0, target - tokenTaskModel.currLevel));
    if (rows.length && costOf(rows) <= cost) request(8602).c_8605(target);
    this.close();
  }
}
