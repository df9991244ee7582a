import { Module } from '#core/jumps/modules';
import { fill, lanTxt, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { questions } from '#core/questions';
import { View } from '#core/views/View';
import { ASSIST_CHANGED } from '../events.ts';

export const ASSIST_RED = 168;

const assistFacts = {
  /** The text "1/2": goddesses who assist at a place, and how many can. `undefined` if no goddess can assist there. */
  countText: (_stage: number): string | undefined => undefined,
};
export const answerAssist = questions('assist', assistFacts);

/**
 * The button on a challenge's screen that leads to the borrowed goddesses. The screen passes its place to `setData`.
 */
export class AssistBtnView extends View('AssistBtnSkin') {
  private assistPlace = 0;

  override onOpen(): void {
    this.btnAssist.clk(
      () => this.assistPlace && linkModel.doLinkTo(Module.borrowedGoddess, false, [this.assistPlace]),
      this,
    );
    observer.on(ASSIST_CHANGED, this.refresh, this, true);
  }

  setData(stage: number): void {
    this.assistPlace = stage;
    this.refresh();
  }

  private refresh(): void {
    const { assistPlace: place, btnAssist } = this;
    if (!place) return;
    const count = assistFacts.countText(place);
    this.visible = ModuleOpenUtil.checkModuleOpenById(Module.borrowedGoddess);
    this.grp_Num.visible = ModuleOpenUtil.checkModuleOpenById(Module.guild);
    if (count) this.curNum.textFlow = fill(lanTxt.k_795, count);
    this.rmvRedCtrl(btnAssist);
    if (this.stage) this.bindRedCtrl(ASSIST_RED, { ctrl: btnAssist, pos: { right: 0, top: 30 } }, place);
  }
}
