/*
 * Shows one wraith of one ring at its present and its next level, and sends the request that
 * raises it. Opening stores the ring and the wraith, and each lookup of a level or a row starts
 * from these two, so no level is kept here. A tap on the button changes nothing on the panel by
 * itself: the redraw waits for `WRAITHS_CHANGED`, which the model posts after it has stored the
 * new levels.
 */
import { fill, lanTxt, markup, MovieClip, observer, purchase } from '#pub';
import type { RingWraithInfo } from '#protocol/ring';
import { Sections } from '#common/tips/Sections';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { WRAITHS_CHANGED } from './events.ts';
import { playLevelEffect } from './levelEffect.ts';
import { ringModel, RingRed } from './RingModel.ts';
import { bonusOf, ringWraithsModel } from './RingWraithsModel.ts';
import { type RingWraithRow, wraithRow } from './tables.ts';

/** Two templates with "&" between them: how far the wraith can rise, and what the ring needs for more. */
const LIMIT_TEXT = 80_002;
const EDGE = 30;

/**
 * Bonuses count parts of 10,000, so 500 becomes "5%". A row without a bonus reads "0%".
 */
const percent = (bonus = 0): string => `${bonus / 100}%`;

/** One wraith of a ring: what it gives, and its next level. */
export class RingWarithsView extends View('RingWarithsSkin') {
  private readonly sections = new Sections(this.boxUnused);
  private ringType = 0;
  private type = 1;

  override onOpen(ringType = 0, type = 1): void {
    this.ringType = ringType;
    this.type = type;
    observer.on(WRAITHS_CHANGED, this.wraithsChanged, this);
    this.btnUp.clk(this.raise, this);
    this.bindRedCtrl(RingRed.wraith, { ctrl: this.btnUp, eff: true }, ringType, type);
    this.imgBg.source = `jz_panel_bg${type}_png`;
    this.imgName.source = `jz_txt_${type}_png`;
    MovieClip.addDisplayMc(this.grpEff, { url: `role_jzbg${type}` }, true);
    this.showWraith();
  }

  private get level(): number {
    return ringWraithsModel.levelOf(this.ringType, this.type);
  }
  private rowAt(level: number): RingWraithRow | undefined {
    return wraithRow(this.ringType, this.type, level);
  }
  private get ringName(): string {
    return ringModel.titleDes[this.ringType] ?? '';
  }

  /** Whether the panel is open for this wraith. */
  shows({ ringType, type }: RingWraithInfo): boolean {
    return !!this.stage && ringType === this.ringType && type === this.type;
  }

  /**
   * `risen` is missing when an answer holds no level above the known ones. The panel is then
   * redrawn without the effect.
   */
  private wraithsChanged(risen?: RingWraithInfo): void {
    this.showWraith();
    if (risen && this.shows(risen)) playLevelEffect(this, risen.level);
  }

  private showWraith(): void {
    const { level, sections } = this;
    const [now, next] = [this.rowAt(level), this.rowAt(level + 1)];
    // At level 0 there is no present row, so power and description come from the row of level 1.
    // At the top level there is no next row, and the present one is used.
    const shown = now ?? next;
    const props = now?.prop ?? PropUtil.switchPropValueZero(PropUtil.getPropKvDatas(next?.prop));
    this.lbLvl.textFlow = fill(lanTxt.k_81, level);
    this.combatTipsView.setCombat(PropUtil.getCombat(shown?.prop));
    this.lstPro0.setDataArr(PropUtil.getPropVos(props, next?.prop));
    this.showBonus(now, next);
    this.lblDesc.textFlow = markup(shown?.desc);
    this.btnUp.label = now ? lanTxt.k_23 : lanTxt.k_167;
    this.btnUp.visible = this.costItem.visible = !!next;
    this.lblMax.visible = !next;
    this.costItem.setData(next?.cost);
    this.showLimit();
    sections.show(this.box1, !!shown);
    sections.show(this.box2, bonusOf(shown) !== undefined);
    sections.show(this.box4, !!shown?.desc);
    sections.show(this.box5, !!next);
    // Comes last, because the group's height is read after the sections have been shown or hidden.
    this.height = this.grp.y + this.grp.height + EDGE;
  }

  private showBonus(now?: RingWraithRow, next?: RingWraithRow): void {
    const coming = bonusOf(next);
    this.lblProp.textFlow = fill(lanTxt.k_1633, this.ringName);
    this.lblCur.text = percent(bonusOf(now));
    this.lblNxt.text = percent(coming);
    this.lblNxt.visible = this.imgJianTou.visible = coming !== undefined;
    this.lblPropName1.text = coming === undefined ? lanTxt.ringBonus : lanTxt.k_1634;
  }

  /**
   * A `limt` of 0 means that no row asks for more than the ring has, so the single line replaces
   * the box with two. A ring of level 1 whose next row asks for level 5 gets the box, with 5 in
   * its second line.
   */
  private showLimit(): void {
    const { maxLvl, limt } = ringWraithsModel.getMaxActLvl(this.ringType, this.type);
    const [reach = '', need = ''] = config.sysMSG.get(LIMIT_TEXT)?.des.split('&') ?? [];
    this.grpBox.visible = limt > 0;
    this.txtMax.visible = !limt;
    this.txtOne.textFlow = fill(reach, maxLvl);
    this.txtTwo.textFlow = fill(need, limt, this.ringName);
    this.txtMax.textFlow = fill(lanTxt.k_1638, maxLvl);
  }

  private raise(): void {
    const { ringType, type } = this;
    const next = this.rowAt(this.level + 1);
    if (!next) return;
    // Comes before the cost, so that nobody buys an item that he can't use yet.
    if (ringModel.levelOf(ringType) < next.limit) return ui.showMsg(this.ringName + lanTxt.k_5);
    if (!ComUtil.checkItemIsEnough(next.cost)) return;
    // Set before the request goes out, so that the flag is already down when the answer arrives.
    ringWraithsModel.isWraithsFirst = false;
    purchase(4612).c_4613(ringType, type);
  }
}
