/*
 * Lets the player choose materials, previews the star they would bring a worn piece to, and sends
 * them to the server. A `StarFeeding` holds the choice, and `updateExpStar` redraws the view from
 * its `reach()` after a step or a one-key fill. An answer to a feeding and a reload both go
 * through `begin`, which puts a new `StarFeeding` in place. The identity of that object therefore
 * tells `upgrade` whether the choice it started with is still the current one.
 */
import { type GameEvent, Label, Tween } from '#engine';
import { ColorUtil, fill, lanTxt, MovieClip, observer, purchase } from '#pub';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CHOSEN_STEP, GridCountItemView } from '#common/cells/GridCountItemView';
import { gainText, nameText } from '#common/attributes/rowTexts';
import { abyssEquip } from './AbyssEquipModel.ts';
import { ABYSS_LOADED, ABYSS_STAR_FED } from './events.ts';
import type { WornPiece } from './records.ts';
import { type MaterialRow, StarFeeding } from './StarFeeding.ts';
import { starRow } from './tables.ts';

/**
 * Width of the full progress bar; `updateExpStar` scales it by the share of the cost that is
 * covered.
 */
const BAR = 342;
/**
 * How long a gain label takes to rise and fade.
 */
const RISE = 800;

/** A material of which the player chooses some pieces. */
export class GridEquipCountRender extends GridCountItemView {
  constructor() {
    super();
    this.skinName = 'GridEquipCountRenderSkin';
  }
  protected override dataChanged(): void {
    super.dataChanged();
    const { gridItem } = this;
    gridItem.lblName.visible = false;
    // The count takes the lower edge, so the star of a piece moves up.
    if (gridItem.info?.star) gridItem.boxAbyss.abyssStarGrp.y = 44;
  }
  /** The choice outlasts a row that is scrolled out of sight. */
  override destroy(): void {}
}

export class AbyssLvlStarProRender extends Row('AbyssLvlStarProRenderSkin')<PropVo> {
  protected override dataChanged(): void {
    const { data, lblName, lblValue, lblAdd, grpAdd } = this;
    const { value, nextValue = 0, worldSize = 20, nextValueLayout: place } = data;
    for (const label of [lblName, lblValue, lblAdd]) label.size = worldSize;
    lblName.text = nameText(data);
    lblValue.textFlow = fill(lanTxt.k_380, `+${data.valueStr}`, ColorUtil.NORMAL_S);
    lblAdd.text = gainText(data);
    // A row without `nextValue` counts as 0 here, so a value of 0 or more hides the gain.
    grpAdd.visible = nextValue > value;
    // A place given with the row wins, its `left` before its `x`. Otherwise the gain stands 20 to
    // the right of the value, so the value's text has to be set before its width is read: a value
    // at x 100 that is 60 wide puts the gain at 180.
    grpAdd.x = place?.left ?? place?.x ?? lblValue.x + lblValue.width + 20;
  }
}

/** The player chooses materials, sees how far they carry the star, and feeds them. */
export class AbyssEquipStarOperateView extends View('AbyssEquipStarOperateSkin') {
  private feeding!: StarFeeding;
  /** The chosen experience at the last redraw. */
  private shownExp = 0;
  /**
   * Labels that have finished their rise and left the box. `playAddExpTips` takes from here before
   * it creates a new one.
   */
  private readonly idleGains: Label[] = [];

  override onOpen(piece: WornPiece): void {
    this.btnUp.clk(() => void this.upgrade(), this);
    this.btnKeyAdd.clk(this.addByOneKey, this);
    this.lstItem.on(CHOSEN_STEP, this.stepped, this);
    observer.on(ABYSS_STAR_FED, (rose: boolean) => this.begin(piece, rose), this);
    observer.on(ABYSS_LOADED, () => this.begin(piece, false), this);
    this.begin(piece, false);
  }

  /** Starts with the piece that the part wears now. The server may have sent a new record for it. */
  private begin(piece: WornPiece, rose: boolean): void {
    // The lookup goes by part, not by id, so a new record for the part is picked up. If nothing is
    // worn there now, the piece given on opening is used.
    const worn = abyssEquip.getWearEquipByPos(piece.pos) ?? piece;
    const row = config.equipHunting.get(worn.id);
    this.bgView.title = row?.name;
    this.imgIcon.source = row ? `${row.icon}_png` : null;
    this.lblMax.textFlow = fill(lanTxt.k_2622, abyssEquip.getJieMaxStar(worn.jie));
    this.feeding = new StarFeeding(worn);
    this.shownExp = 0;
    this.lstItem.setDataArr(this.feeding.rows);
    this.boxEmpty.visible = !this.feeding.rows.length;
    this.updateExpStar();
    if (rose) MovieClip.playViewMc({ contianer: this, playTp: 'us_up1' });
  }

  private stepped({ target, data: isAdded }: GameEvent): void {
    const row = target as GridEquipCountRender;
    // Only a step up can be superfluous. Such a step is taken back on the row with a message,
    // while a step down or a useful step up just redraws.
    if (!isAdded || !this.feeding.isSuperfluous(row.data as MaterialRow)) return this.updateExpStar();
    row.subCount();
    ui.showMsg(lanTxt.k_2623);
  }

  private addByOneKey(): void {
    const { feeding } = this;
    if (feeding.reach().coversAll) return ui.showMsg(lanTxt.k_2623);
    const before = feeding.added;
    feeding.fillNextStar();
    // `fillNextStar` returns nothing that is used here, so an unchanged total is the sign that it
    // found no material to add.
    if (feeding.added === before) return ui.showMsg(lanTxt.k_1753);
    this.lstItem.setDataArr([...feeding.rows]);
    this.updateExpStar();
  }

  private updateExpStar(): void {
    const { worn, isAtCap, added } = this.feeding;
    const { next, exp, cost, risesOnce } = this.feeding.reach();
    // At the cap both labels and both sides of the attribute list show the same star. Below it
    // they run from one star to the next: a `next` of 5 compares star 4 with star 5.
    const from = isAtCap ? next : next - 1;
    this.boxProgress.visible = !isAtCap;
    this.lblCurLv.textFlow = fill(lanTxt.k_315, from);
    this.lblNextLv.textFlow = fill(lanTxt.k_315, next);
    // Surplus experience is clamped to a full bar, and a cost of 0 gives an empty one instead of a
    // division by zero. With 150 of 200 the width is 342 * 0.75 = 256.5.
    this.imgProgress.width = cost ? BAR * Math.min(1, exp / cost) : 0;
    this.lblProgress.textFlow = fill(lanTxt.k_4, exp, cost);
    this.btnUp.showEffect = risesOnce;
    this.lstPro.setDataArr(PropUtil.getPropVos(starRow(worn.pos, from)?.prop, starRow(worn.pos, next)?.prop));
    // Only growth since the last redraw is announced. Going from 100 to 160 shows 60; going back
    // to 100 shows nothing but lowers the mark, so the next addition is counted from 100.
    if (added > this.shownExp) this.playAddExpTips(added - this.shownExp);
    this.shownExp = added;
  }

  /**
   * Lifts a label from the lower edge of the box to its top while it fades. Each call has a label
   * of its own, so quick additions overlap instead of cutting each other off.
   */
  private playAddExpTips(gain: number): void {
    const { boxAddExp } = this;
    const label =
      this.idleGains.pop() ?? Object.assign(new Label(), { size: 20, stroke: 1, textAlign: 'center' });
    // A reused label still has the y of 0 and the alpha of 0.1 at which its last rise ended, so
    // the start values must be set each time.
    Object.assign(label, { width: boxAddExp.width, y: boxAddExp.height, alpha: 1 });
    label.textFlow = fill(lanTxt.k_2624, gain);
    Tween.get(boxAddExp.addChild(label))
      .to({ y: 0, alpha: 0.1 }, RISE)
      .call(() => {
        label.text = '';
        label.removeSelf();
        this.idleGains.push(label);
      });
  }

  private async upgrade(): Promise<void> {
    const { feeding } = this;
    if (feeding.isAtCap) return ui.showMsg(lanTxt.k_2623);
    // Both are read before the question below. The first member of each is the list that tells
    // whether something was chosen; the remaining members travel along when the two are spread
    // into the request, pieces before items.
    const [pieces, items] = [feeding.chosen(false), feeding.chosen(true)];
    if (!pieces[0].length && !items[0].length) return ui.showMsg(lanTxt.k_1752);
    if (feeding.hasUpgrade && !(await ui.ask(lanTxt.usesUpPrecious))) return;
    // The materials may have changed while the question was open.
    if (feeding === this.feeding) purchase(11552).c_11553(feeding.worn.pos, ...pieces, ...items);
  }

  override destroy(): void {
    this.btnUp.showEffect = false;
  }
}
