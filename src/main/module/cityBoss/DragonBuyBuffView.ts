/*
 * Offers an explanation, the rewards and a paid healing. The healing goes through a chain of
 * checks, with a question to the player in the middle, and sends its request only at the end.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, purchase } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { firstCost } from '#core/items/costs';
import { common } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { myPlayer } from '#scene/world';
import { DragonRwdView } from './damageViews.ts';
import { HEALING } from './ids.ts';

const HEAL_QUESTION = 202;

/** A soldier of the city, who helps those who fight the dragon. */
export class DragonBuyBuffView extends View('DragonBuyBuffSkin') {
  override onOpen(): void {
    this.lblAdd.clk(() => ui.popup(ExplainPlayView, { params: [Module.blackDragon] }), this);
    this.lblGet.clk(() => ui.popup(DragonRwdView), this);
    this.lblSub.clk(() => this.heal(), this);
  }

  private async heal(): Promise<void> {
    const hero = myPlayer;
    // A missing or dead hero gets the same message as one with full life, and no question.
    if (!hero || hero.isDead || hero.curHp >= hero.maxHp) return ui.showMsg(lanTxt.dragonUnhurt);
    const price = common(HEALING);
    const question = fill(lanTxt.dragonHeal, firstCost(price)?.value);
    // The price is checked after the player has agreed, so it is compared with what he has at that
    // moment.
    if (!(await ui.ask(question, HEAL_QUESTION)) || !ComUtil.checkItemIsEnough(price)) return;
    purchase(4403).c_4402();
    // The view may have been closed while the question was waiting for its answer.
    if (this.stage) this.close();
  }
}
