/*
 * Runs the race screen, where the player sends off, changes and hurries his dragon, claims its
 * reward and finds others to rob. The data comes from `escortModel`, and each of its events
 * redraws one part: the field, the player's own dragon or the double mark. The buttons act by the
 * model's state and send requests or open popups, so the screen changes when the next event
 * arrives. The clouds and the countdown run on their own, which is why `destroy` has to stop them.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type Group, Tween } from '#engine';
import { CDUtil, fill, lanTxt, observer, request } from '#pub';
import { ROBBERY_SKIPPED } from '#battle/events';
import { Pointing } from '#common/controls/lists/HintArrowView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { firstCost } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { common, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { MINUTE } from '#core/time/durations';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CARDS_CHANGED } from '#module/vip/events';
import { dragonColour, dragonName } from './dragons.ts';
import { EscortChooseView } from './EscortChooseView.ts';
import { EscortLogView } from './EscortLogView.ts';
import { EscortCntType, escortModel } from './EscortModel.ts';
import { EscortRewardView } from './EscortRewardView.ts';
import { EscortToRobView } from './EscortToRobView.ts';
import { EscortView } from './EscortView.ts';
import { DARTS_CHANGED, ESCORT_CHANGED, ESCORT_DOUBLE_CHANGED } from './events.ts';
import { buyRobbery } from './robDragon.ts';
import { startRace } from './startRace.ts';
import { EscortCommon, EscortState } from './tables.ts';

/**
 * The width by which the clouds drift, and twice the scroll position at which the arrow turns
 * round.
 */
const SCREEN = 640;
/** Milliseconds in which the clouds drift by a screen; the near ones are faster. */
const DRIFT = { far: 60_000, near: 30_000 };

/** The race field, and all that the player does there. */
export class EscortMainView extends View('EscortMainSkin') {
  override moduleId = Module.escort;

  override onOpen(): void {
    this.btnExplain.clk(
      () => ui.popup(EscortView, { bgAlpha: 0, hideCloseImg: true, closeOnClick: false }),
      this,
    );
    this.btnFight.clk(this.fight, this);
    this.btnRefrsh.clk(this.choose, this);
    this.btnLog.clk(() => ui.popup(EscortLogView), this);
    this.btnRevenge.clk(() => escortModel.strikeBack(), this);
    this.btnToRob.clk(() => ui.popup(EscortToRobView), this);
    this.btnEndCD.clk(this.hurry, this);
    for (const part of [this.btnAdd, this.img_ld]) part.clk(buyRobbery, this);
    observer.on(DARTS_CHANGED, this.showDarts, this, true);
    observer.on(ESCORT_CHANGED, this.showOwn, this, true);
    observer.on(ESCORT_DOUBLE_CHANGED, this.showDouble, this, true);
    // The month card raises the daily numbers, and a skipped robbery may change them, without
    // `ESCORT_CHANGED` being posted for it.
    for (const event of [CARDS_CHANGED, ROBBERY_SKIPPED]) observer.on(event, this.showCounts, this);
    this.scroll_field.on(Ev.CHANGE, this.showArrow, this);
    this.drift(this.grpB, DRIFT.far);
    this.drift(this.grpC, DRIFT.near);
  }
  override destroy(): void {
    // A looping tween doesn't end by itself and would keep moving clouds that are gone.
    for (const part of [this.grpB, this.grpC]) Tween.removeTweens(part);
    CDUtil.ins.remove(this.lblLeftTm);
  }

  private drift(clouds: Group, duration: number): void {
    clouds.x = 0;
    // Each round jumps from -640 back to 0, which goes unnoticed only if the picture repeats after
    // 640.
    Tween.get(clouds, { loop: true }).to({ x: -SCREEN }, duration);
  }

  // ---- the field ----

  private get places() {
    const { dragon0, dragon1, dragon2, dragon3, dragon4, dragon5, dragon6, dragon7, dragon8, dragon9 } = this;
    return [dragon0, dragon1, dragon2, dragon3, dragon4, dragon5, dragon6, dragon7, dragon8, dragon9];
  }
  private showDarts(): void {
    const { darts } = escortModel;
    // A place without a dragon gets `undefined` and empties itself. Dragons after the tenth aren't
    // shown.
    for (const [i, place] of this.places.entries()) place.setData(darts[i]);
    this.lblCalm.visible = !darts.length;
    this.showArrow();
  }
  /** Shows an arrow to the other half of the field if dragons fly there. */
  private showArrow(): void {
    // Past 320 the player counts as being in the right half.
    const isRight = this.scroll_field.viewport!.scrollH > SCREEN / 2;
    // From the right the arrow back is shown in any case. From the left it needs more than 5
    // dragons: the sixth is the first one in the other half.
    const hasMore = isRight || escortModel.darts.length > this.places.length / 2;
    this.arrowMore.horizontalCenter = isRight ? -296 : 296;
    this.arrowMore.setStatus(hasMore, isRight ? Pointing.left : Pointing.right);
  }

  // ---- the player's own dragon ----

  private showOwn(): void {
    const { state, dragon, endTime } = escortModel;
    const isFlying = state === EscortState.flies;
    this.lblDragon.text = dragon ? dragonName(dragon) : '';
    this.lblDragon.textColor = dragonColour(dragon);
    // The state is the index, so the labels must stand in the order of the numbers in
    // `EscortState`. Another state gives an empty label.
    this.btnFight.label = [lanTxt.k_911, lanTxt.k_912, lanTxt.escortClaim][state] ?? '';
    this.btnFight.enabled = !isFlying;
    this.btnFight.showEffect = state === EscortState.back;
    this.leftTmGrp.visible = isFlying;
    // The end of the countdown just hides the time. The button stays disabled until the server
    // reports the new state.
    if (isFlying) countDownTo(this.lblLeftTm, endTime, '', () => (this.leftTmGrp.visible = false));
    else CDUtil.ins.remove(this.lblLeftTm);
    // The counters come with the same message as the dragon, so they are redrawn together.
    this.showCounts();
  }
  private showCounts(): void {
    this.lblCS.textFlow = escortModel.cnt(EscortCntType.csCnt);
    this.lblLD.textFlow = escortModel.cnt(EscortCntType.ldCnt);
  }
  private showDouble(): void {
    this.imgDouble.visible = escortModel.isDouble;
  }

  private fight(): void {
    // The button is disabled during the flight, so what remains for `startRace` is a waiting
    // dragon.
    if (escortModel.state === EscortState.back) ui.popup(EscortRewardView);
    else void startRace();
  }
  private choose(): void {
    if (escortModel.state === EscortState.waits) ui.popup(EscortChooseView);
    else ui.showMsg(lanTxt.escortNotNow);
  }

  /**
   * Offers to end the flight for a price per minute, and sends the request after a yes if the
   * player can pay.
   */
  private async hurry(): Promise<void> {
    const price = firstCost(common(EscortCommon.minute));
    // A minute that has begun counts in full: with 90 seconds left and a price of 5, the cost is 2
    // * 5 = 10.
    const minutes = Math.ceil((escortModel.endTime - svrTmModel.serverTime) / MINUTE);
    // Without a price, or when the time is already up, there is nothing to ask.
    if (!price || minutes <= 0) return;
    const cost = { key: price.key, value: price.value * minutes };
    const question = fill(lanTxt.escortHurry, cost.value, config.item.get(cost.key)?.name ?? '');
    // The request carries no amount; `cost` serves for the question and for this check, which
    // waits for the yes.
    if ((await ui.ask(question)) && ComUtil.checkItemIsEnough(cost)) request(3101).c_3108();
  }
}

// Runs when the module is loaded, so this file must be imported before a link to the race can open
// the screen.
linkModel.register(Module.escort, { openView: EscortMainView });
