import { Tween } from '#engine';
import { lanTxt } from '#pub';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';

/** The arrows rise from this `y` to the one in `RISEN`. */
const LOW = 12;
const RISEN = { y: -8, alpha: 0.4 };
const [RISE_MS, FADE_MS, APART_MS] = [400, 200, 300];

/** Two pages that explain what goddesses do for the player. */
export class GodDesView extends View('GodDesSkin') {
  override onOpen(): void {
    this.img_left.clk(() => this.showPage(0), this);
    this.img_right.clk(() => this.showPage(1), this);
    this.showPage(0);
  }
  override destroy(): void {
    this.stopArrows();
  }

  private showPage(page: 0 | 1): void {
    const isFirst = page === 0;
    const picture = isFirst ? (userModel.sex === 1 ? 2 : 1) : 3;
    this.img_bg.source = `ns_bg_nssm0${picture}_jpg`;
    this.img_des.source = isFirst ? 'ns_txt_syns_png' : 'ns_txt_syns02_png';
    this.lbl_words.text = isFirst ? lanTxt.goddessPageOwn : lanTxt.goddessPageRaise;
    this.group_fight.visible = this.img_right.visible = isFirst;
    this.img_left.visible = !isFirst;
    this.stopArrows();
    if (isFirst) this.startArrows();
  }

  /** Two groups of arrows rise in turn, so that they look like a stream. */
  private startArrows(): void {
    const first = Object.assign(this.group_fightUp, { y: LOW, alpha: 1 });
    const second = Object.assign(this.group_fightUp1, { y: LOW, alpha: 0 });
    Tween.get(first, { loop: true }).to(RISEN, RISE_MS).to({ alpha: 0 }, FADE_MS).wait(APART_MS);
    Tween.get(second, { loop: true })
      .wait(APART_MS)
      .to({ alpha: 1 }, 0)
      .to(RISEN, RISE_MS)
      .to({ alpha: 0 }, FADE_MS);
  }
  private stopArrows(): void {
    Tween.removeTweens(this.group_fightUp);
    Tween.removeTweens(this.group_fightUp1);
  }
}
