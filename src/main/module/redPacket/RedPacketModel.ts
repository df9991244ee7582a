import { Module } from '#core/jumps/modules';
import { observer, request } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { ACTIVITY_CHANGED, HALL_TABS_CHANGED } from '#activity/events';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, MAIN_VIEW_READY, PLAY_CHANGED } from '#core/events';
import { IdleTypes } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { LAYER, ui } from '#core/views/UIMgr';
import { DataRedBag } from './DataRedBag.ts';
import { RED_PACKETS_CHANGED, RED_PACKETS_GRABBED } from './events.ts';
import { RedPacketTipView } from './RedPacketTipView.ts';

const GRAB = 0;
const EXTRA = 1;

/** The present round of the red packets. One falls onto the main screen while the player can grab. */
export class RedPacketModel extends BaseModel {
  /** The last round whose packet was tapped. */
  private seenRound = 0;
  private hasScreen = false;

  constructor() {
    super();
    observer.on(ACTIVITY_CHANGED, this.activityChanged, this);
    observer.on(HALL_TABS_CHANGED, this.changed, this);
    observer.on(MAIN_VIEW_READY, this.screenReady, this);
    for (const event of [PLAY_CHANGED, CONDITIONS_CHANGED]) observer.on(event, this.updateTip, this);
  }
  private activityChanged(activity: DataActivity): void {
    if (activity instanceof DataRedBag) this.changed();
  }
  private changed(): void {
    observer.post(RED_PACKETS_CHANGED);
    observer.post(RED_PACKETS_GRABBED);
    this.updateTip();
  }
  private screenReady(): void {
    this.hasScreen = true;
    this.updateTip();
  }

  // ---- the round ----

  get redData(): DataRedBag | undefined {
    return activityModel.getDataByType<DataRedBag>('redBag');
  }
  /** Whether there are red packets at all. */
  get isShowPanel(): boolean {
    return !!this.redData?.visible;
  }
  /** 0 while the player can grab, 1 after that; less when there is no round. */
  get panelState(): number {
    return this.redData?.round.panelState ?? -1;
  }
  get currentRoundId(): number {
    return this.redData?.round.roundId ?? 0;
  }
  get maxRoundId(): number {
    return this.redData?.round.maxRound ?? 0;
  }
  get nextTime(): number {
    return this.redData?.round.nextTime ?? 0;
  }
  get leftNum(): number {
    return this.redData?.round.leftNum ?? 0;
  }
  get currentRedValue(): number {
    return this.redData?.round.redValue ?? 0;
  }
  get extraRedValue(): number {
    return this.redData?.round.extraValue ?? 0;
  }
  get extraState(): number {
    return this.redData?.round.extraState ?? 0;
  }
  /** The rows of the rounds take turns. */
  get currentNode(): ActivityNode | undefined {
    const rows = this.redData?.children ?? [];
    return this.currentRoundId > 0 ? rows[(this.currentRoundId - 1) % rows.length] : undefined;
  }

  grab(): void {
    this.operate(GRAB);
  }
  takeExtra(): void {
    this.operate(EXTRA);
  }
  private operate(operation: number): void {
    const { currentNode } = this;
    if (currentNode) request(...currentNode.parent.answers).c_4202(currentNode.activityId, operation, 0);
  }

  // ---- the packet on the main screen ----

  /** The player knows of this round. */
  dismissTip(): void {
    this.seenRound = this.currentRoundId;
    this.updateTip();
  }
  private updateTip(): void {
    if (!this.hasScreen) return;
    const isOn = this.isShowPanel && this.panelState === 0 && this.currentRoundId !== this.seenRound;
    const fits = IdleTypes.includes(userModel.playsType);
    const falls = isOn && fits && ModuleOpenUtil.checkModuleOpenById(Module.redPacket);
    const shown = !!ui.getViewByName(RedPacketTipView)?.stage;
    if (falls && !shown) ui.addTo(RedPacketTipView, null, LAYER.mainTip);
    else if (!falls && shown) ui.closeByName(RedPacketTipView);
  }
}

export const redPacketModel = new RedPacketModel();
