/*
 * Shows the day's experience, the steps it can be exchanged for and the attributes claimed so far,
 * or a shut door while the eye isn't activated. The view asks for the experience at intervals and
 * draws itself again on events. `showDoor` sets either state at once, while `openDoor` plays the
 * way from shut to open. The visibility of `btnAct` tells the two apart.
 */
import { Module } from '#core/jumps/modules';
import { type DisplayObject, Tween } from '#engine';
import { lanTxt, loopMgr, markup, MovieClip, netSender, observer, request } from '#pub';
import { ScrollerListArrow } from '#common/controls/lists/ScrollerListArrow';
import { ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { common, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { WordExpEff } from '#scene/effect/WordExpEff';
import { EYE_ACTIVATED, EYE_EXP_GAINED, RINGS_CHANGED, RINGS_LOADED } from './events.ts';
import { expText } from './RingEyeRender.ts';
import { ringModel, RingRed } from './RingModel.ts';
import { Jewel } from './tables.ts';

const ACTIVATION_COST = 1701;
const EXPERIENCE_WAYS = 4;
/** The eye's index in the lists of `ringModel`. */
const EYE = 2;
/**
 * Milliseconds between two requests for the experience.
 */
const POLL = 5000;
/**
 * Shown before the first claim, so that the attributes appear with zeros instead of an empty list.
 */
const NOTHING = 'ATT:0,DEF:0,HP:0';
const STEP = { width: 160, gap: 20 };
const EYE_PLACE = { open: { y: 256, scale: 1 }, shut: { y: 290, scale: 0.7 } };

/** The eye gathers the day's experience, and gives attributes for it. Until it is activated it lies behind a door. */
export class RingEyeView extends View('RingEyeSkin') {
  private readonly arrows = new ScrollerListArrow(this.scroller);

  override onOpen(): void {
    this.askExp();
    loopMgr.loop(this.askExp, this, POLL);
    observer.on(EYE_EXP_GAINED, this.expGained, this);
    observer.on(RINGS_CHANGED, this.showEye, this);
    // Heard once per opening, as the door opens a single time.
    observer.once(EYE_ACTIVATED, this.openDoor, this);
    observer.on(ITEMS_CHANGED, this.checkDoor, this);
    ringModel.on(RINGS_LOADED, this.checkDoor, this);
    this.lblLinkStage.textFlow = markup(lanTxt.k_443);
    this.lblLinkTrial.textFlow = markup(lanTxt.k_444);
    this.lblLinkStage.clk(() => this.leaveFor(Module.stage), this);
    this.lblLinkTrial.clk(() => this.leaveFor(Module.goddessTrial), this);
    this.btnShortcut.label = lanTxt.k_2658;
    this.btnShortcut.clk(() => linkModel.doLinkTo(Module.stronger, false, [EXPERIENCE_WAYS]), this);
    this.btnAct.clk(this.activate, this);
    MovieClip.addDisplayMc(this.grpEye, { url: ringModel.getRingEff(EYE) }, true);
    // Also resets what an earlier opening animation has moved or faded.
    this.showDoor(!ringModel.isActivePendant);
    this.listLvl.scrollH = 0;
    this.showEye();
    this.arrows.bindList(this.listLvl, this.btnLeft, this.btnRight, STEP.width, STEP.gap, 'btnGet');
  }
  override destroy(): void {
    this.arrows.unBind();
    // Each part that `openDoor` animates has to be in `moving`, or its tween would outlive the
    // view.
    for (const part of this.moving) Tween.removeTweens(part);
  }

  private askExp(): void {
    netSender.c_4605();
  }
  /**
   * A gain of zero neither plays the words nor draws the list again.
   */
  private expGained({ exp }: { exp: number }): void {
    if (!exp) return;
    WordExpEff.play(exp, this.grpWord);
    this.showEye();
  }

  private showEye(): void {
    // Claimed steps are joined into one list: `ATT:5` and `HP:20` become `ATT:5,HP:20`. An id
    // without a row adds nothing.
    const claimed = ringModel.pendantRewardList.flatMap((id) => config.jewelry.get(id)?.prop ?? []);
    const props = claimed.join(',') || NOTHING;
    this.lblExp.text = expText(ringModel.todayAddExp);
    this.listProp.setDataArr(PropUtil.getPropVos(props));
    this.combatView.setCombat(PropUtil.getCombat(props));
    this.listLvl.setDataArr(ringModel.getFilterConfs(Jewel.eye));
    this.arrows.refushListBtnState();
  }

  private leaveFor(moduleId: number): void {
    linkModel.doLinkTo(moduleId);
    this.close();
  }

  // ---- the door ----

  private get moving(): DisplayObject[] {
    const { grpEye, grpExp, grpShortcut, imgWind, imgDoorLeft, imgDoorRight, rectDark } = this;
    return [grpEye, grpExp, grpShortcut, imgWind, imgDoorLeft, imgDoorRight, rectDark];
  }

  private showDoor(isShut: boolean): void {
    const { btnAct, grpExp, grpShortcut, imgDoorLeft } = this;
    this.grpDoor.visible = btnAct.visible = isShut;
    grpExp.visible = grpShortcut.visible = this.grpWord.visible = !isShut;
    // `openDoor` starts these two from an alpha of 0, so they are made opaque again here.
    grpExp.alpha = grpShortcut.alpha = 1;
    Object.assign(this.grpEye, isShut ? EYE_PLACE.shut : EYE_PLACE.open);
    // What follows concerns the door alone, which is hidden when open.
    if (!isShut) return;
    this.rectDark.alpha = imgDoorLeft.x = 0;
    // The halves lie side by side: the left one at 0, the right one where the left one ends.
    this.imgDoorRight.x = imgDoorLeft.width;
    Object.assign(this.imgWind, { rotation: 0, alpha: 1, scale: 1 });
    const isHeld = ComUtil.checkItemIsEnough(firstCost(common(ACTIVATION_COST)), false);
    btnAct.label = isHeld ? lanTxt.k_20 : lanTxt.k_1124;
    this.bindRedCtrl(RingRed.eye, { ctrl: btnAct, eff: true });
  }

  /** While the door is shut, draws it again: its button depends on whether the player has the item that opens it. */
  private checkDoor(): void {
    // `openDoor` hides the button first, so a change of items during the animation doesn't put the
    // door back.
    if (this.btnAct.visible) this.showDoor(!ringModel.isActivePendant);
  }

  private activate(): void {
    // Only sends the request; the door stays shut until `EYE_ACTIVATED` arrives.
    if (ComUtil.checkItemIsEnough(firstCost(common(ACTIVATION_COST)))) request(4609).c_4607(Jewel.eye);
  }

  /**
   * The wind sways for 400 ms, rests for 300 and then vanishes while the doors slide apart from
   * 700 to 1900 ms. From 1900 to 2200 the eye moves to its open place and the darkness lifts.
   */
  private openDoor(): void {
    const { btnAct, rectDark, imgDoorLeft, imgDoorRight } = this;
    const { width } = imgDoorLeft;
    this.rmvRedCtrl(btnAct);
    btnAct.visible = false;
    rectDark.alpha = 0.7;
    Tween.get(this.imgWind)
      .to({ rotation: 15 }, 200)
      .to({ rotation: 0 }, 200)
      .wait(300)
      .to({ alpha: 0, scale: 0 }, 1000);
    Tween.get(imgDoorLeft).wait(700).to({ x: -width }, 1200);
    // Both halves move outwards by one width: the left from 0 to `-width`, the right from `width`
    // to twice that.
    Tween.get(imgDoorRight)
      .wait(700)
      .to({ x: 2 * width }, 1200);
    Tween.get(this.grpEye).wait(1900).to(EYE_PLACE.open, 300);
    Tween.get(rectDark).wait(1900).to({ alpha: 0 }, 300);
    for (const group of [this.grpExp, this.grpShortcut]) {
      // Made visible but transparent, since a hidden group wouldn't be seen fading in. This fade
      // lasts until 5300 ms, well after the door has gone.
      Object.assign(group, { visible: true, alpha: 0 });
      Tween.get(group).wait(1900).to({ alpha: 1 }, 3400);
    }
    this.grpWord.visible = true;
    // 1900 + 300 ms: the door goes when the eye has arrived and the darkness has lifted.
    loopMgr.once(() => (this.grpDoor.visible = false), this, 2200);
  }
}

// Runs when the module is loaded; until then the link to the eye has no page from here.
linkModel.register(Module.ringEye, { openView: RingEyeView, openType: 1 });
