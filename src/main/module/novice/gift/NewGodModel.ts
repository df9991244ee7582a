/*
 * Keeps the state of a timed goddess gift and decides when its button stands on the main screen.
 * The server's message sets the three times, and changeTime() derives the rest from them: it runs
 * on such a message, when the main screen is ready, when the time is up and when the module opens.
 * It ends by posting GIFT_CHANGED, on which the red dot and the gift's window rely.
 */
import { Module } from '#core/jumps/modules';
import { loopMgr, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, MAIN_VIEW_READY, PLAY_CHANGED } from '#core/events';
import { costs, type KVData } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { common, commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { FlyFunIconView } from '../fly/FlyFunIconView.ts';

export const GIFT_CHANGED = 717;
export const GIFT_RED = 45;
export const GiftConstant = { seconds: 2052, requirement: 2053, rewards: 2054 } as const;

const BUTTON = 'zev.MainView:boxAct:boxBtn:btn_181:imgIcon';
const AFTER_END = 1000;

/**
 * A goddess for a young account that meets a requirement in time. All times are server times; 0 means that a time isn't
 * set.
 */
export class NewGodModel extends BaseModel {
  private startTime = 0;
  private rewardTime = 0;
  private arrivalTime = 0;
  private hasButton = false;

  constructor() {
    super();
    observer.once(MAIN_VIEW_READY, this.changeTime, this);
  }

  override bindRedCheck(): void {
    const canClaim = (): boolean => this.startTime > 0 && !this.hasGetReward && this.isMet;
    redMgr.bindCheck(GIFT_RED, [GIFT_CHANGED, CONDITIONS_CHANGED], canClaim);
  }

  n_1314({ goddessStartTime, goddessRewardTime, goddessArrivalTime }: Msg<1314>): void {
    this.startTime = goddessStartTime;
    this.rewardTime = goddessRewardTime;
    this.arrivalTime = goddessArrivalTime;
    this.changeTime();
  }

  get requirement(): KVData[] {
    return costs<KVData>(common(GiftConstant.requirement));
  }
  get isMet(): boolean {
    return ComUtil.checkItemIsEnough(this.requirement, false);
  }
  get hasGetReward(): boolean {
    return this.rewardTime !== 0;
  }
  /** Milliseconds until the offer ends. */
  get lastTime(): number {
    return Math.max(0, this.endTime - svrTmModel.serverTime);
  }
  private get endTime(): number {
    // Without a start this is 0, which makes lastTime 0 and wasInTime false. A start at 1,000,000
    // with 600 seconds in the table ends at 1,600,000.
    return this.startTime && this.startTime + 1000 * commonNum(GiftConstant.seconds);
  }
  /** A player who has met the requirement in time may also claim the gift later. */
  get isOffered(): boolean {
    // An arrival exactly at the end is too late.
    const wasInTime = this.arrivalTime > 0 && this.arrivalTime < this.endTime;
    return !this.hasGetReward && (this.lastTime > 0 || wasInTime);
  }

  private changeTime(): void {
    const { isOffered, lastTime } = this;
    loopMgr.clear(this.changeTime, this);
    // The extra second puts the next look past the end, where lastTime is 0, so the button goes
    // unless the requirement was met in time.
    if (isOffered && lastTime > 0) loopMgr.once(this.changeTime, this, lastTime + AFTER_END);
    // The order counts: an ended or claimed offer loses its button even during a boss fight, while
    // a locked module or a boss fight merely puts the button off.
    if (!isOffered) this.showButton(false);
    else if (!ModuleOpenUtil.checkModuleOpenById(Module.newGoddessGift))
      observer.on(CONDITIONS_CHANGED, this.awaitModule, this);
    else if (userModel.playsType !== Play.stageBoss) this.showButton(true);
    // The server tells of the offer again after a lost connection, or when its requirement is met.
    else if (!this.hasButton) observer.once(PLAY_CHANGED, this.flyIn, this);
    observer.post(GIFT_CHANGED);
  }
  private showButton(shows: boolean): void {
    this.hasButton = shows;
    observer.post(shows ? BUTTON_ADD : BUTTON_REMOVE, Module.newGoddessGift);
  }

  /** The main screen takes no button of a locked module. */
  private awaitModule(): void {
    // Conditions change for other reasons too, so this keeps listening until the module is really
    // open.
    if (!ModuleOpenUtil.checkModuleOpenById(Module.newGoddessGift)) return;
    observer.off(CONDITIONS_CHANGED, this.awaitModule, this);
    this.changeTime();
  }

  private flyIn(): void {
    // The offer may have been claimed or have ended during the fight.
    if (!this.isOffered) return;
    // The button has to be there before the flight, which looks its icon up by path and lands on
    // it.
    this.showButton(true);
    FlyFunIconView.show(ResNameUtil.getBtnIconById(Module.newGoddessGift), BUTTON, '', () =>
      linkModel.doLinkTo(Module.newGoddessGift),
    );
  }
}

export const newGodModel = new NewGodModel();
