import { Module } from '#core/jumps/modules';
import { AppConfig, loopMgr, observer } from '#pub';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType } from '#activity/ActivityType';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import {
  ACTIVITIES_ARRIVED,
  CLOCK_TICK,
  COMBAT_CHANGED,
  LEVEL_CHANGED,
  MAIN_VIEW_READY,
  NEXT_DAY,
  PLAY_CHANGED,
} from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { GODDESS_ADDED } from '#module/goddess/events';
import { ActivityRequiteGiftHintView, RequiteGiftUIType } from './ActivityRequiteGiftHintView.ts';
import { type DataRequiteGift, type RequiteGiftNode, RequiteGiftType } from './RequiteGiftModel.ts';

const NONE = -1;
const DELAY_MS = 5000;

const isOnOffer = (row?: RequiteGiftNode): row is RequiteGiftNode =>
  !!row && row.state !== ActivityStateType.Complete && row.canBuy();

/** Announces a gift when the player has reached its goal. */
export class RequiteGiftCtrl extends ActivityBaseCtrl {
  declare static readonly ins: RequiteGiftCtrl;
  /** The kind of hint that the last check has found; -1 for none. */
  type: number = NONE;
  private readonly _showPlays: readonly number[] = [Play.city, Play.stage];
  /** Announced gifts, by row and kind of hint. Each is announced once. */
  private readonly _hasShowMap = new Set<string>();

  override start(): void {
    observer.once(MAIN_VIEW_READY, this.mainViewReady, this);
    observer.once(ACTIVITIES_ARRIVED, this.checkShowGiftTipView, this);
  }

  private mainViewReady(): void {
    for (const event of [GODDESS_ADDED, COMBAT_CHANGED, NEXT_DAY, CLOCK_TICK, PLAY_CHANGED])
      observer.on(event, this.checkShowGiftTipView, this);
    observer.on(LEVEL_CHANGED, this.lvlChange, this);
    this.checkShowGiftTipView();
  }
  /** A level may open the module. */
  private lvlChange(): void {
    this.checkShowGiftTipView();
  }

  checkShowGiftTipView(): void {
    if (AppConfig.hideWxIosRmb || !ModuleOpenUtil.checkModuleOpenById(Module.requiteGift)) return;
    observer.off(LEVEL_CHANGED, this.lvlChange, this);
    const activity = activityModel.findVisibleDataByType<DataRequiteGift>('requiteGift');
    if (activity) this.checkShowGift(activity);
  }

  /** Gifts for power come before gifts for goddesses. */
  checkShowGift(activity: DataRequiteGift): void {
    this.type = NONE;
    let row = activity.getCurrentNode(RequiteGiftType.Power);
    if (isOnOffer(row) && !row.isOpenPower) this.type = RequiteGiftUIType.Power;
    else {
      row = activity.getCurrentNode(RequiteGiftType.GoddessNum);
      if (isOnOffer(row)) this.type = RequiteGiftUIType.GoddessNum;
    }
    if (this.type > 0 && row?.cfg.tips === 1) this.showHintView(row);
  }

  /** The hint fills the screen, so it waits until no other view is open. */
  private canShow(): boolean {
    return this._showPlays.includes(userModel.playsType) && ui.isAllPnlClose();
  }
  private showHintView(row: RequiteGiftNode): void {
    const { type } = this;
    const key = `${row.subId} ${type}`;
    if (!this.canShow() || this._hasShowMap.has(key)) return;
    this._hasShowMap.add(key);
    loopMgr.once(() => this.delayShowGift(row, type, key), this, DELAY_MS);
  }
  private delayShowGift(row: RequiteGiftNode, type: number, key: string): void {
    if (!isOnOffer(row)) return;
    // Let the next check try again.
    if (!this.canShow()) return void this._hasShowMap.delete(key);
    // The view brings its own dimming.
    const showOpt = { closeOnClick: false, hideCloseImg: true, hideMask: true };
    ui.popup(ActivityRequiteGiftHintView, { params: [row, type], ...showOpt });
  }
}

activityModel.startCtrl(RequiteGiftCtrl.ins);
