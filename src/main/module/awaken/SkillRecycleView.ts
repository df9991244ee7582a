/*
 * Lets the player pick items of the bag and see what recycling them would bring before sending
 * them off. Each change of the recycle data builds an empty RecycleSelection, whose rows the item
 * cells edit in place. After each step showGain asks recycleModel.reach for the outcome and draws
 * it. The answer to a request changes the model, and RECYCLE_CHANGED then brings the view back to
 * showAll.
 */
import { type GameEvent, Tween } from '#engine';
import { fill, lanTxt, MovieClip, observer, purchase } from '#pub';
import { CHOSEN_STEP, type GridCountItemView } from '#common/cells/GridCountItemView';
import { type PropOptions, PropUtil, type PropVo } from '#core/player/PropUtil';
import { powerText } from '#core/player/powerText';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { awakeSkillModel } from './AwakeSkillModel.ts';
import { RECYCLE_CHANGED } from './events.ts';
import { GainTips } from './GainTips.ts';
import { type RecycleRow, RecycleSelection } from './RecycleSelection.ts';
import { expOfLevel, propsOfLevel, RECYCLE_RED, recycleModel } from './SkillRecycleModel.ts';
import { RECYCLE_ADDITION } from './tables.ts';

const PAGE_HEIGHT = 761;
const BAR_WIDTH = 413;
const GAIN_X = 210;
/** The place of the emblem on each of the two pages. */
const EMBLEM = { overview: { x: 274, y: 250, scale: 1 }, selection: { x: 133, y: 140, scale: 0.4 } };
const PAGE_CHANGE_MS = 300;

const levelText = (level: number): string => level + lanTxt.k_698;

/** The attributes of the present level beside those of another one, both raised by awakening skills. */
function propsUpTo(level: number, options: PropOptions = {}): PropVo[] {
  // The same rate applies to both levels, so the comparison shows only what the level itself adds.
  // With a rate of one fifth, 11 is shown as 13.
  const rate = awakeSkillModel.getAddProPers(RECYCLE_ADDITION);
  const rated = { ...options, curRate: rate, nextRate: rate };
  return PropUtil.getPropVos(propsOfLevel(recycleModel.level), propsOfLevel(level), rated);
}

/** The recycle level, and on a second page the items that the player can recycle for it. */
export class SkillRecycleView extends View('SkillRecycleSkin') {
  private readonly gains: GainTips = new GainTips(this.boxAddExp);
  private selection = new RecycleSelection([]);

  override onOpen(): void {
    this.toOverview();
    this.btnDo.clk(this.toSelection, this);
    this.btnUp.clk(this.recycle, this);
    this.btnKeyAdd.clk(this.selectMany, this);
    this.addGrid.setData(RECYCLE_ADDITION);
    observer.on(RECYCLE_CHANGED, this.showAll, this);
    MovieClip.addDisplayMc(this.boxIcon, { url: 'role_jinenghs' }, true);
    this.lstItem.on(CHOSEN_STEP, this.stepped, this);
    this.bindRedCtrl(RECYCLE_RED, { ctrl: this.btnDo, eff: true });
    this.showAll();
  }
  override destroy(): void {
    // Closing in the middle of a page change would leave tweens running and parts half faded, so
    // the first page is restored here as well.
    this.toOverview();
    this.gains.clear();
  }

  // ---- the two pages ----

  private toOverview(): void {
    const { boxIcon, boxLink, boxList } = this;
    for (const part of [boxIcon, boxLink, boxList]) Tween.removeTweens(part);
    Object.assign(boxIcon, EMBLEM.overview);
    // Both pages get back their full height and opacity, since toSelection shrinks and fades the
    // first one to 0. Only their visibility differs.
    for (const page of [boxLink, boxList])
      Object.assign(page, { alpha: 1, height: PAGE_HEIGHT, visible: page === boxLink });
    this.btnDo.visible = true;
  }
  private toSelection(): void {
    const { boxIcon, boxLink, boxList } = this;
    Object.assign(boxList, { visible: true, alpha: 0 });
    this.btnDo.visible = false;
    Tween.get(boxLink).to({ alpha: 0, height: 0 }, PAGE_CHANGE_MS);
    // The wait of 100 ms and the fade of 200 ms end together with the other tweens, so the first
    // page is hidden only when it has faded out.
    Tween.get(boxList)
      .wait(100)
      .to({ alpha: 1 }, 200)
      .call(() => (boxLink.visible = false));
    Tween.get(boxIcon).to(EMBLEM.selection, PAGE_CHANGE_MS);
  }

  // ---- drawing ----

  private showAll(): void {
    const { level, exp, maxLvl } = recycleModel;
    const isTop = level >= maxLvl;
    // The rows are made anew from the bag, so a selection made before the change is lost. This
    // must precede showGain, which reads the selection.
    this.selection = new RecycleSelection(recycleModel.getRecycleItems());
    this.lstItem.setDataArr(this.selection.rows);
    this.boxEmpty.visible = !this.selection.rows.length;
    this.showGain();
    this.txtLvl.text = levelText(level);
    // At the top level there is no next row, so the bar is measured by the top level's own
    // experience.
    this.expBar.setValue(exp, expOfLevel(isTop ? level : level + 1));
    this.proList.setDataArr(propsUpTo(level + 1));
  }

  /** Shows the level and the attributes that the selected pieces would bring. */
  private showGain(): void {
    const { level, maxLvl } = recycleModel;
    const { exp } = this.selection;
    const reached = recycleModel.reach(exp);
    // The bar shows the way to the level after the one reached, but never beyond the top. At level
    // 1 with 50 experience and 200 needed for level 2, an empty selection shows 50/200.
    const target = Math.min(reached.level + 1, maxLvl);
    const need = expOfLevel(target);
    // Experience left over at the top level can exceed the need, and the cap keeps the bar within
    // its width.
    const gathered = Math.min(reached.rest, need);
    const isTop = level >= maxLvl;
    const combat = PropUtil.getCombat(propsOfLevel(level));
    this.imgArrow.visible = this.lblNextLv.visible = !isTop;
    this.lblCurLv.text = isTop ? `${levelText(level)}(${lanTxt.k_78})` : levelText(target - 1);
    this.lblNextLv.text = levelText(target);
    // A need of 0 gives a width of 0 instead of a division by zero.
    this.imgProgress.width = need && (BAR_WIDTH * gathered) / need;
    this.imgProgress.visible = gathered > 0;
    this.lblProgress.textFlow = fill(lanTxt.k_4, gathered, need);
    this.lstProp.setDataArr(propsUpTo(target, { nextValueLayout: { x: GAIN_X } }));
    this.fntCombat.text = powerText(combat);
    this.btnUp.showEffect = exp > 0;
    this.gains.show(exp);
  }

  // ---- selecting and recycling ----

  /** After a piece was selected or given up. Once the top level is reached, no further piece can be selected. */
  private stepped({ data: isMore, target }: GameEvent<boolean>): void {
    const cell = target as GridCountItemView;
    // The cell has already counted the new piece, so the check leaves one piece of that row out.
    // The piece that reaches the top is thus accepted, and the next one is taken back.
    if (!isMore || !this.selection.reachesTop(cell.data as RecycleRow)) return this.showGain();
    cell.subCount();
    ui.showMsg(lanTxt.k_12);
  }

  private selectMany(): void {
    const { selection, lstItem } = this;
    if (selection.reachesTop()) return ui.showMsg(lanTxt.k_12);
    const before = selection.exp;
    selection.fill();
    if (selection.exp === before) return;
    // The selection changes the counts in the rows without telling the cells, so each cell has to
    // redraw its number.
    selection.rows.forEach((_, i) => (lstItem.rowAt(i) as GridCountItemView).updateSelectCount());
    this.showGain();
  }

  private recycle(): void {
    const { selected } = this.selection;
    if (!selected.length) return ui.showMsg(lanTxt.k_976);
    // Ids and counts travel as two lists in which equal positions belong together; both come from
    // the same filtered rows.
    purchase(1713).c_1712(
      selected.map(({ itemInfo }) => itemInfo.itemId),
      selected.map(({ selectCount }) => selectCount),
    );
  }
}
