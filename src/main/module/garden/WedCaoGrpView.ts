/*
 * Draws a flower bed on the house map from the shared state in `wedFlowerModel` and handles taps
 * on it. `setDataInfo` does a full redraw: it sets the pictures, then starts the countdown and
 * adds or removes the petals. When the countdown ends, `timeOver` clears the pictures and may ask
 * the server for the garden after a delay. A tap opens one of two popups, depending on whether the
 * flower has a holder.
 */
import { Module } from '#core/jumps/modules';
import { CDUtil, lanTxt, loopMgr, MovieClip, netSender } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { gfKfModel } from '#module/friend/GoodFriendKfModel';
import { answerHouse } from '#module/house/houseAsks';
import { wedRoom } from '#module/house/WedRoomModel';
import { WedCanPickView } from './WedCanPickView.ts';
import { wedFlowerModel } from './WedFlowerModel.ts';
import { WedPickRoleView } from './WedPickRoleView.ts';

/**
 * Where each bed shows the goddesses of the flower's owner, and the time. The near bed shows them above itself, since
 * it has the screen's buttons on both sides.
 */
const INFO = [
  { x: 38, y: -102 },
  { x: -11, y: 200 },
] as const;
const TILT = 30;
const REQUEST_DELAY_MS = 5000;
/** When the effect of this bed ends, the tour through the garden is over. */
const LAST_BED = 1;

/** A goddess who is picking the flower. */
export class WedCaoGrpRender extends Row('WedCaoGrpRenderSkin')<number> {
  protected override dataChanged(): void {
    this.imgGod.source = ResNameUtil.getItemIconByIcon(config.goddess.get(this.data)?.headPortraitRes);
  }
}

/** A flower bed on the map of the house. */
export class WedCaoGrpView extends View('WedCaoGrpSkin') {
  override anima = 0;
  private petals: MovieClip | null = null;

  override onOpen(): void {
    for (const part of [this.grpTimes, this.godList, this.grpTouch]) part.clk(this.tapped, this);
  }

  /**
   * With `isOpen` false the bed shows neither flower, time nor petals, even if the model holds a
   * flower. An `index` beyond `INFO` gets the place of bed 0.
   */
  setDataInfo(index: number, isOpen = true): void {
    const { state, holderInfo } = wedFlowerModel;
    const row = config.marriageFlower.get(state);
    this.touchEnabled = false;
    this.imgIcon.source = `home_flower${row?.typeNumber ?? state}_png`;
    this.imgIcon.visible = this.grpInfo.visible = isOpen;
    this.imgStaus.source = state ? 'hp_icn_gs_png' : 'hp_icn_xm_png';
    this.godList.setDataArr(holderInfo?.gods);
    Object.assign(this.grpInfo, INFO[index] ?? INFO[0]);
    this.grpTime.visible = false;
    const hasFlower = state > 0 && isOpen;
    if (hasFlower) this.countDown();
    this.showPetals(hasFlower);
  }
  private showPetals(shows: boolean): void {
    // Equal means that the petals are already as wanted, so a repeated redraw neither restarts the
    // effect nor adds a second clip.
    if (shows === !!this.petals) return;
    this.petals?.recoverMc();
    this.petals = shows ? MovieClip.get(true).playAndAdd('home_flower', 0, null, this.grpEff) : null;
    if (this.petals) this.petals.rotation = TILT;
  }

  // ---- time ----

  private countDown(): void {
    const { state, recordTime } = wedFlowerModel;
    this.grpTime.visible = true;
    if (recordTime <= svrTmModel.serverTime) this.lblTime.text = lanTxt.k_1999;
    else {
      // `state` can be 0 here only on the way through `timeOver`, as `setDataInfo` starts the
      // countdown just for a flower.
      const text = lanTxt.k_63 + (state ? lanTxt.k_197 : lanTxt.k_2277);
      countDownTo(this.lblTime, recordTime, text, () => this.timeOver());
    }
  }
  /**
   * The model is read afresh, as it may have changed during the countdown. If it has a later
   * `recordTime` by now, a new countdown starts and makes the time visible again after `empty` has
   * hidden it.
   */
  private timeOver(): void {
    const { holderInfo, state, recordTime } = wedFlowerModel;
    if (holderInfo && state) this.empty();
    if (gfKfModel.checkVisitorIsKf()) loopMgr.once(this.ask, this, REQUEST_DELAY_MS);
    if (recordTime <= svrTmModel.serverTime) this.lblTime.text = lanTxt.k_1999;
    else this.countDown();
  }
  /** Shows an empty bed until the server has sent the next state. */
  private empty(): void {
    this.imgIcon.source = 'home_flower0_png';
    this.grpTime.visible = false;
    this.imgStaus.source = 'hp_icn_xm_png';
    this.godList.setDataArr(null);
  }
  /**
   * Runs 5 seconds after the countdown has ended, so it reads the visited house at that moment. If
   * there is none by then, nothing is sent.
   */
  private ask(): void {
    if (wedRoom.visitInfo) netSender.c_11123(wedRoom.visitInfo.playerId);
  }

  // ---- taps, and the tour for newcomers ----

  private tapped(): void {
    const { isFlowerOpen, state, holderInfo } = wedFlowerModel;
    if (!isFlowerOpen || !ModuleOpenUtil.checkModuleOpenById(Module.garden, true)) return;
    if (!state) ui.showMsg(lanTxt.k_2338);
    else if (holderInfo) ui.popup(WedPickRoleView);
    else ui.popup(WedCanPickView);
  }
  showNpcEff(index: number): void {
    const clip = `home_flower_${wedFlowerModel.state ? 1 : 2}`;
    // The end of bed 0's effect sends nothing; only bed 1 reports to the server.
    const ended = (): void => void (index === LAST_BED && netSender.c_9178());
    MovieClip.get().playAndAdd(clip, 1, ended, this.grpFlowerEff);
  }

  override destroy(): void {
    // Without this the countdown could still end later and call `timeOver` on a removed bed.
    CDUtil.ins.remove(this.lblTime);
    this.showPetals(false);
    this.removeSelf();
  }
}

answerHouse({ flowerBed: () => new WedCaoGrpView() });
