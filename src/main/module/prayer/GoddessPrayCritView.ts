import { ATTACK_ENDED, DbCreateItem } from '#pub';
import { View } from '#core/views/View';

/** The gold that a prayer has given. The view closes when its effect ends, or at a tap. */
export class GoddessPrayCritView extends View('GoddessPrayCritSkin') {
  private effect: DbCreateItem | null = null;

  override onOpen(gold = 0, crit = 1): void {
    this.clk(() => this.close(), this);
    this.lblNum.text = gold;
    this.grpCrit.visible = this.grpCrit.inLayout = crit > 1;
    this.lblCrit.text = `+${Math.trunc(crit)}`;
    if (!DbCreateItem.isSupport) return;
    this.effect ??= DbCreateItem.get('heal');
    this.grpEff.addChild(this.effect);
    this.effect.on(ATTACK_ENDED, () => this.close(), this);
  }
  override destroy(): void {
    this.effect?.removeSelf();
    this.effect?.dispose();
    this.effect = null;
    this.grpEff.removeChildren();
  }
}
