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

const FACE_HEIGHT = 761;
const BAR_WIDTH = 413;
const GAIN_X = 210;
/** Where the emblem stands on each of the two faces. */
const EMBLEM = { overview: { x: 274, y: 250, scale: 1 }, choice: { x: 133, y: 140, scale: 0.4 } };
const CHANGE = 300;

const levelText = (level: number): string => level + lanTxt.k_698;

/** From the present level to that one, raised by the awakening skills. */
function propsUpTo(level: number, options: PropOptions = {}): PropVo[] {
  const rate = awakeSkillModel.getAddProPers(RECYCLE_ADDITION);
  const rated = { ...options, curRate: rate, nextRate: rate };
  return PropUtil.getPropVos(propsOfLevel(recycleModel.level), propsOfLevel(level), rated);
}

/** The recycle level; on its second face the player chooses the items to give for it. */
export class SkillRecycleView extends View('SkillRecycleSkin') {
  private readonly gains: GainTips = new GainTips(this.boxAddExp);
  private selection = new RecycleSelection([]);

  override onOpen(): void {
    this.toOverview();
    this.btnDo.clk(this.toChoice, this);
    this.btnUp.clk(this.recycle, this);
    this.btnKeyAdd.clk(this.chooseMany, this);
    this.addGrid.setData(RECYCLE_ADDITION);
    observer.on(RECYCLE_CHANGED, this.showAll, this);
    MovieClip.addDisplayMc(this.boxIcon, { url: 'role_jinenghs' }, true);
    this.lstItem.on(CHOSEN_STEP, this.stepped, this);
    this.bindRedCtrl(RECYCLE_RED, { ctrl: this.btnDo, eff: true });
    this.showAll();
  }
  override destroy(): void {
    this.toOverview();
    this.gains.clear();
  }

  // ---- the two faces ----

  private toOverview(): void {
    const { boxIcon, boxLink, boxList } = this;
    for (const part of [boxIcon, boxLink, boxList]) Tween.removeTweens(part);
    Object.assign(boxIcon, EMBLEM.overview);
    for (const face of [boxLink, boxList])
      Object.assign(face, { alpha: 1, height: FACE_HEIGHT, visible: face === boxLink });
    this.btnDo.visible = true;
  }
  private toChoice(): void {
    const { boxIcon, boxLink, boxList } = this;
    Object.assign(boxList, { visible: true, alpha: 0 });
    this.btnDo.visible = false;
    Tween.get(boxLink).to({ alpha: 0, height: 0 }, CHANGE);
    Tween.get(boxList)
      .wait(100)
      .to({ alpha: 1 }, 200)
      .call(() => (boxLink.visible = false));
    Tween.get(boxIcon).to(EMBLEM.choice, CHANGE);
  }

  // ---- drawing ----

  private showAll(): void {
    const { level, exp, maxLvl } = recycleModel;
    const isTop = level >= maxLvl;
    this.selection = new RecycleSelection(recycleModel.getRecycleItems());
    this.lstItem.setDataArr(this.selection.rows);
    this.boxEmpty.visible = !this.selection.rows.length;
    this.showChoice();
    this.txtLvl.text = levelText(level);
    this.expBar.setValue(exp, expOfLevel(isTop ? level : level + 1));
    this.proList.setDataArr(propsUpTo(level + 1));
  }

  /** What the chosen pieces would bring. */
  private showChoice(): void {
    const { level, maxLvl } = recycleModel;
    const { exp } = this.selection;
    const reached = recycleModel.reach(exp);
    const target = Math.min(reached.level + 1, maxLvl);
    const need = expOfLevel(target);
    const gathered = Math.min(reached.rest, need);
    const isTop = level >= maxLvl;
    const combat = PropUtil.getCombat(propsOfLevel(level));
    this.imgArrow.visible = this.lblNextLv.visible = !isTop;
    this.lblCurLv.text = isTop ? `${levelText(level)}(${lanTxt.k_78})` : levelText(target - 1);
    this.lblNextLv.text = levelText(target);
    this.imgProgress.width = need && (BAR_WIDTH * gathered) / need;
    this.imgProgress.visible = gathered > 0;
    this.lblProgress.textFlow = fill(lanTxt.k_4, gathered, need);
    this.lstProp.setDataArr(propsUpTo(target, { nextValueLayout: { x: GAIN_X } }));
    this.fntCombat.text = powerText(combat);
    this.btnUp.showEffect = exp > 0;
    this.gains.show(exp);
  }

  // ---- choosing and recycling ----

  /** The piece that reaches the top level is the last one that is taken. */
  private stepped({ data: isMore, target }: GameEvent<boolean>): void {
    const cell = target as GridCountItemView;
    if (!isMore || !this.selection.reachesTop(cell.data as RecycleRow)) return this.showChoice();
    cell.subCount();
    ui.showMsg(lanTxt.k_12);
  }

  private chooseMany(): void {
    const { selection, lstItem } = this;
    if (selection.reachesTop()) return ui.showMsg(lanTxt.k_12);
    const before = selection.exp;
    selection.fill();
    if (selection.exp === before) return;
    selection.rows.forEach((_, i) => (lstItem.rowAt(i) as GridCountItemView).updateSelectCount());
    this.showChoice();
  }

  private recycle(): void {
    const { chosen } = this.selection;
    if (!chosen.length) return;
    // Sent again before the answer, a choice would take as many items once more.
    purchase(1713).c_1712(
      chosen.map(({ itemInfo }) => itemInfo.itemId),
      chosen.map(({ selectCount }) => selectCount),
    );
  }
}
