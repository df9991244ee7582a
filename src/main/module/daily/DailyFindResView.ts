/*
 * Lists the modules with missed runs and lets the player buy these back one at a time. A row sends
 * the purchase but changes nothing itself; the list is drawn again when RETRIEVALS_CHANGED
 * arrives, and the amounts and dots follow CURRENCY_CHANGED. On opening, the list stays hidden for
 * a frame, then its rows slide in. showList() and destroy() both cut that entrance short through
 * endEntrance().
 */
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { fill, lanTxt, loopMgr, observer, purchase, StringUtil } from '#pub';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { CURRENCY_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { BRIEF, Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { dailyTaskModel, type RetrieveEntry } from './DailyTaskModel.ts';
import { RETRIEVALS_CHANGED } from './events.ts';

const POINTS = 56;
/** Milliseconds before the first row slides in, and for each. */
const ENTRANCE = { delay: 200, step: 100 } as const;

const iconOf = (item: Pair | undefined): string => (item && gridModel.getGridSourceById(item)?.icon) ?? '';
/**
 * The first cost of retrieve row 1 stands for the currency of the whole view; without that row
 * there is no icon.
 */
const currency = (): Pair | undefined => config.retrieve.get(1)?.cost[0];

export class DailyResRwdRender extends Row('DailyResRwdRenderSkin')<Pair> {
  protected override dataChanged(): void {
    this.imgIcon.source = iconOf(this.data);
    this.lblCount.text = StringUtil.getDigitString(this.data.value);
  }
}

/** A module whose runs were missed. */
export class DailyFindResRender extends Row('DailyFindResRenderSkin')<RetrieveEntry> {
  /** Guards against a second tap that hits the next module: one whose runs are used up moves to the end. */
  private readonly next = new Surprise(BRIEF);

  override onToStage(): void {
    this.btn_goto.clk(this.retrieve, this);
    observer.on(CURRENCY_CHANGED, this.showDot, this);
  }
  private retrieve(): void {
    const { moduleId } = this.data;
    if (this.next.isFresh) return;
    if (dailyTaskModel.canPay(moduleId, true)) purchase(4102).c_4103(moduleId, 1);
  }

  protected override dataChanged(): void {
    const { moduleId, count } = this.data;
    // Each module in the list needs a table row: the ! only quiets the type checker, and taking
    // undefined apart would throw.
    const { cost, reward, max } = dailyTaskModel.getXmlById(moduleId)!;
    // Tells the guard which module stands here now, so that retrieve() can turn down a tap that
    // comes too soon after a change.
    this.next.shows(moduleId);
    this.imgIcon.data = { moduleId, name: '' };
    this.lbl_Name.text = config.menu?.get(moduleId)?.name ?? '';
    // The count shown stays between 0 and max: 5 missed runs with a max of 3 show as 3, and a
    // negative count as 0.
    this.lbl_num.textFlow = fill(lanTxt.k_894, Math.max(0, Math.min(count, max)));
    this.lbl_all.textFlow = fill(lanTxt.k_895, cost[0]?.value ?? 0);
    this.itemImg.source = iconOf(cost[0]);
    this.listRwd.setDataArr(reward);
    this.btn_goto.label = lanTxt.k_893;
    this.btn_goto.visible = this.itemImg.visible = this.lbl_all.visible = count > 0;
    this.img_over.visible = count <= 0;
    this.showDot();
  }
  private showDot(): void {
    this.img_tip.visible = this.data.count > 0 && dailyTaskModel.canPay(this.data.moduleId);
  }
}

/** Buys back the rewards of what was missed on earlier days. */
export class DailyFindResView extends View('DailyFindResSkin') {
  override onOpen(): void {
    this.btnAdd.clk(() => ui.popup(ItemRoadTipsView, { params: [gridModel.getGridVo(currency())] }), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.retrieval] }), this);
    observer.on(RETRIEVALS_CHANGED, this.showList, this, true);
    observer.on(CURRENCY_CHANGED, this.showPoints, this, true);
    this.list.visible = false;
    loopMgr.doNextFrame(this.enter, this);
  }
  override destroy(): void {
    this.endEntrance();
  }

  private showList(): void {
    const entries = dailyTaskModel.getData();
    // Running tweens would go on moving the rows towards places that belong to the old entries, so
    // they end before the data changes.
    this.endEntrance();
    this.list.setDataArr(entries, true);
    this.lblNone.visible = !entries.length;
  }
  private showPoints(): void {
    this.lbl_value.text = itemModel.getCountById(POINTS);
    this.itemImg.source = iconOf(currency());
  }

  /** The rows rise to their places one after the other. */
  private enter(): void {
    const { list } = this;
    const { delay, step } = ENTRANCE;
    list.visible = true;
    // The rows need their final places first, as each y read below is the goal of a tween.
    list.settle();
    this.scroller.vertical = 'off';
    for (const [i, row] of list.children.entries()) {
      // The y is kept before the row is pushed down by the list's height. Row 0 waits 200 ms and
      // arrives at 300; row 3 starts at 500 and arrives at 600. The row turns visible only as its
      // own slide begins.
      const { y } = row;
      row.y += list.height;
      row.alpha = 0;
      Tween.get(row)
        .wait(delay + step * i)
        .call(() => (row.alpha = 1))
        .to({ y }, step);
    }
    // Falls together with the last arrival: for 5 rows 200 + 100 * 5 = 700 ms, when row 4 has
    // waited 600 and moved for 100.
    loopMgr.once(this.endEntrance, this, delay + step * list.numChildren);
  }
  /**
   * May run at any moment and more than once. A row stopped on its way would stay displaced and
   * perhaps transparent, so its alpha is restored and the list is told to lay out again. It also
   * gives back the scrolling that enter() turned off.
   */
  private endEntrance(): void {
    for (const row of this.list.children) {
      Tween.removeTweens(row);
      row.alpha = 1;
    }
    this.list.layoutChanged();
    this.scroller.vertical = 'auto';
  }
}

linkModel.register(Module.retrieval, { openView: DailyFindResView });
