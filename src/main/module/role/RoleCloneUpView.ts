/*
 * Shows one clone's level, attributes, power and figure, with a button that has two uses.
 * `showClone` redraws everything from `roleModel` on each change of the clone and stores in
 * `canRaise` which use the button has. `raise` then either sends the request or opens the
 * essences, going by that stored flag, so the label and the action agree.
 */
import { fill, lanTxt, MovieClip, observer, purchase } from '#pub';
import { CLONE_MARKS_CHANGED } from '#common/events';
import { PropUtil } from '#core/player/PropUtil';
import { powerText } from '#core/player/powerText';
import { getLvstring } from '#core/player/levelText';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { showCloneFigure } from './cloneFigure.ts';
import { CLONE_CHANGED, CLONE_EXP_CHANGED, ESSENCE_USED } from './events.ts';
import { RoleCloneInjectionView } from './RoleCloneInjectionView.ts';
import { roleModel } from './RoleModel.ts';
import type { CloneRow } from './tables.ts';

const LEVEL_EFFECT = { playTp: 1, pos: { x: 273, y: 250 } };
/** The place of the back button, from the middle, while the other button stands beside it. */
const BACK_BESIDE_UP = -110;

/** Raises a clone, or leads to the essences while it lacks the experience for that. */
export class RoleCloneUpView extends View('RoleCloneUpSkin') {
  private type = 0;
  private canRaise = false;

  override onOpen(type: number): void {
    this.type = type;
    this.btnBack.clk(() => this.close(), this);
    this.btnUp.clk(this.raise, this);
    for (const event of [CLONE_CHANGED, CLONE_EXP_CHANGED, ESSENCE_USED])
      observer.on(event, this.showClone, this);
    // The marks also follow items and currencies, which don't redraw the clone, so they need an
    // event of their own.
    observer.on(CLONE_MARKS_CHANGED, this.showMark, this);
    this.showClone();
  }
  override destroy(): void {
    this.btnUp.showEffect = false;
    uiAvatarMgr.rmv(this.boxClone);
  }

  private showClone(): void {
    const { type } = this;
    const row = roleModel.clones.rowOf(type);
    if (!row) return;
    const next = roleModel.clones.nextRowOf(type);
    this.canRaise = roleModel.clones.canRaise(type);
    this.lblName.text = `${row.name} ${lanTxt.k_30}${row.level}`;
    this.expBar.setValue(roleModel.getCloneInfoByType(type)?.exp ?? 0, row.exp);
    this.btnUp.label = this.canRaise ? lanTxt.k_23 : lanTxt.k_2414;
    // At the last level there is no next row: the button box gives way to `maxView`, and the back
    // button moves to the middle.
    this.boxUp.visible = !!next;
    this.maxView.visible = !next;
    this.btnBack.horizontalCenter = next ? BACK_BESIDE_UP : 0;
    this.lstPro.setDataArr(PropUtil.getPropVos(row.prop, next?.prop));
    this.fntCombat.text = powerText(PropUtil.getCombat(row.prop));
    showCloneFigure(this.boxClone, type, 0.9);
    this.showMark();
    this.showNextCap(row);
  }
  private showMark(): void {
    this.btnUp.showEffect = roleModel.getCloneUpRedByType(this.type);
  }

  /** Tells from which level on the clone can wear better equipment. */
  private showNextCap({ type, equip }: CloneRow): void {
    // Takes the first row with a higher cap, so it relies on rows in rising order of level. If the
    // cap is 60 up to level 9 and 80 from level 10 on, a clone of level 4 gets the tip with 10, 60
    // and 80.
    const better = roleModel.clones.rowsOf(type).find((row) => row.equip > equip);
    this.lblTips.visible = this.imgTipsBg.visible = !!better;
    if (!better) return;
    const [now, then] = [equip, better.equip].map((level) => getLvstring(level, 1));
    this.lblTips.textFlow = fill(lanTxt.k_2270, better.level, now, then);
  }

  private raise(): void {
    const { type } = this;
    if (!this.canRaise) ui.popup(RoleCloneInjectionView, { params: [type] });
    else if (purchase(9351).c_9358(type)) {
      // Keeps a second tap from sending the request again before `showClone` works the flag out
      // anew.
      this.canRaise = false;
      MovieClip.playViewMc({ contianer: this, ...LEVEL_EFFECT });
    }
  }
}
