/*
 * Leads a player without pets to the first one, in two states that depend on `firstPet.hasEgg`.
 * Without the egg the view offers the boss fight and waits for the egg; with it the view counts
 * down until the egg can be woken. Waking claims the pet module first if it isn't open yet, and
 * then opens the egg.
 */
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { CDUtil, lanTxt, MovieClip, observer } from '#pub';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { UNLOCK_TASKS_CHANGED } from '#core/events';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { View } from '#core/views/View';
import { PETS_UNLOCKED } from './events.ts';
import { petModel } from './PetModel.ts';

/**
 * The egg starts 280 above its resting place and falls there in 300 ms.
 */
const EGG = { y: -120, from: -400, falls: 300 };

/** The way to the first pet: the boss who holds its egg, then the wait until the egg opens. */
export class PetNoneView extends View('PetNoneSkin') {
  override onOpen(eggFalls = false): void {
    const hasEgg = petModel.firstPet.hasEgg;
    const scene = hasEgg ? 'jx' : 'qzrw';
    this.imgBg0.source = `zc_bg_${scene}_1_1_jpg`;
    this.imgBg.source = `zc_bg_${scene}_1_jpg`;
    this.grpGet.visible = this.btnGet.showEffect = !hasEgg;
    this.grpTm.visible = hasEgg;
    this.btnGet.clk(() => petModel.fightBoss(), this);
    this.btnWeak.clk(this.wake, this);
    // Without the egg, progress of the unlock tasks may bring it; the view then opens again in its
    // other state.
    if (hasEgg) this.showWait(eggFalls);
    else observer.on(UNLOCK_TASKS_CHANGED, () => petModel.firstPet.hasEgg && this.open(), this);
  }
  override destroy(): void {
    CDUtil.ins.remove(this.lblTm);
    Tween.removeTweens(this.grpEgg);
    this.btnGet.showEffect = this.btnWeak.showEffect = false;
  }

  private showWait(eggFalls: boolean): void {
    // Rounds up, so 1500 ms left show as 2 seconds and the egg isn't ready early.
    const seconds = Math.ceil((petModel.countDownTime - svrTmModel.serverTime) / 1000);
    this.showEgg(seconds <= 0, eggFalls);
    if (seconds > 0)
      CDUtil.ins.addTxt(this.lblTm, seconds, () => this.showEgg(true), this, lanTxt.petEggWakesIn);
  }

  private showEgg(isReady: boolean, falls = false): void {
    const { grpEgg, btnWeak } = this;
    const quality = config.item.get(petModel.firstPet.task?.reward?.[0]?.key)?.quality ?? 1;
    this.grpCD.visible = !isReady;
    btnWeak.visible = btnWeak.showEffect = isReady;
    const url = `zc_${isReady ? 'klq' : 'zzfh'}_${quality}`;
    MovieClip.addDisplayMc(this.grpEggClip, { url, pos: { x: 0, y: 0 }, scale: 2 }, true);
    // Stops a fall that is still running, which would otherwise go on moving the egg.
    Tween.removeTweens(grpEgg);
    grpEgg.y = falls ? EGG.from : EGG.y;
    if (falls) Tween.get(grpEgg).to({ y: EGG.y }, EGG.falls);
  }

  private wake(): void {
    if (moduleTaskModel.moduleIsInOpenList(Module.pet)) return this.openEgg();
    // Listens before it claims, so that the answer can't come unheard.
    observer.once(PETS_UNLOCKED, this.openEgg, this);
    moduleTaskModel.claimModule(Module.pet);
  }
  private openEgg(eggItem?: number): void {
    petModel.actFirstPet(this.grpEgg.localToGlobal(0, 0), eggItem);
  }
}
