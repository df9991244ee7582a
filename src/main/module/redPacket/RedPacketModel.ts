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

const Operation = { grab: 0, claimExtra: 1 } as const;

/** The present round of red packets. While the player can grab one, a red packet falls onto the main screen. */
export class RedPacketModel extends BaseModel {
  /** The last round of which the player has opened the page. */
  private seenRound = 0;
  private isMainScreenReady = false;

  constructor() {
    super();
    observer.on(ACTIVITY_CHANGED, this.activityChanged, this);
    observer.on(HALL_TABS_CHANGED, this.postChanges, this);
    observer.on(MAIN_VIEW_READY, this.screenReady, this);
    for (const event of [PLAY_CHANGED, CONDITIONS_CHANGED]) observer.on(event, this.updateTip, this);
  }
  private activityChanged(activity: DataActivity): void {
    if (activity instanceof DataRedBag) this.postChanges();
  }
  private postChanges(): void {
    observer.post(RED_PACKETS_CHANGED);
    observer.post(RED_PACKETS_GRABBED);
    this.updateTip();
  }
  private screenReady(): void {
    this.isMainScreenReady = true;
    this.updateTip();
  }

  // ---- the round ----

  get redData(): DataRedBag | undefined {
    return activityModel.getDataByType<DataRedBag>('redBag');
  }
  /** Whether the activity runs. */
  get isShowPanel(): boolean {
    return !!this.redData?.visible;
  }
  /** 0 while the player can grab a packet, 1 after that, -1 without a round. */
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
  /** The table's rows repeat after the last one. */
  get currentNode(): ActivityNode | undefined {
    const rows = this.redData?.children ?? [];
    return this.currentRoundId > 0 ? rows[(this.currentRoundId - 1) % rows.length] : undefined;
  }

  grab(): void {
    this.operate(Operation.grab);
  }
  takeExtra(): void {
    this.operate(Operation.claimExtra);
  }
  private operate(operation: number): void {
    const { currentNode } = this;
    if (currentNode) request(...currentNode.parent.answers).c_4202(currentNode.activityId, operation, 0);
  }

  // ---- the packet on the main screen ----

  /** The player has opened the page: no packet falls for this round any more. */
  dismissTip(): void {
    this.seenRound = this.currentRoundId;
    this.updateTip();
  }
  private updateTip(): void {
    if (!this.isMainScreenReady) return;
    const isOn = this.isShowPanel && this.panelState === 0 && this.currentRoundId !== this.seenRound;
    const fits = IdleTypes.includes(userModel.playsType);
    const falls = isOn && fits && ModuleOpenUtil.checkModuleOpenById(Module.redPacket);
    const shown = !!ui.getViewByName(RedPacketTipView)?.stage;
    if (falls && !shown) ui.addTo(RedPacketTipView, null, LAYER.mainTip);
    else if (!falls && shown) ui.closeByName(RedPacketTipView);
  }
}

export const redPacketModel = new RedPacketModel();
