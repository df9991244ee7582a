import { netSender, observer } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { CLONE_CHANCES, cloneModel } from './CloneModel.ts';

/** Raises a clone, and has the essences that give it the experience for it. */
export class RoleCloneUpView extends View('RoleCloneUpSkin') {
  private type = 0;

  override onOpen(type: number): void {
    this.type = type;
    this.btnUp.clk(() => netSender.c_9358(type), this);
    for (const event of CLONE_CHANCES) observer.on(event, this.showClone, this);
    this.showClone();
  }
  override destroy(): void {
    this.btnUp.showEffect = false;
  }

  private showClone(): void {
    const { type, btnUp, expBar } = this;
    const row = cloneModel.rowOf(type);
    if (!row) return;
    const next = cloneModel.nextRowOf(type);
    this.currentState = next ? '' : 'max';
    this.lblName.text = `${row.name} ${row.level}级`;
    this.lstPro.setDataArr(PropUtil.getPropVos(row.prop, next?.prop));
    expBar.maximum = row.exp;
    expBar.value = Math.min(row.exp, cloneModel.expOf(type));
    btnUp.enabled = btnUp.showEffect = cloneModel.canRaise(type);
    this.lstItem.setDataArr(next ? cloneModel.essencesOf(type) : []);
  }
}
