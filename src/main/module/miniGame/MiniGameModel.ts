import { callPlt, netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { LEVEL_CHANGED, MAIN_VIEW_READY } from '#core/events';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { channelRewardModel } from '#module/channel/ChannelRewardModel';
import { CHANNEL_REWARD_CHANGED } from '#module/channel/events';
import { CHANNEL_POPUP_WANTED } from './events.ts';
import { inviteModel } from './InviteModel.ts';

const INVITE_RED = 318;

/** Where the mini game was opened from. */
export interface Launch {
  readonly scene?: number | string;
  readonly query?: { readonly orgin?: string; readonly playerid?: string } | null;
}
export const launchOf = (): Launch => (callPlt('launchParams') as Launch | null | undefined) ?? {};

/** What the channels of mini games have in common: rewards on the main screen, and friends who were invited. */
export abstract class MiniGameModel extends BaseModel {
  /** The main view is open. Before that there are no buttons, and nothing can be reported. */
  protected hasEntered = false;

  constructor() {
    super();
    observer.on(MAIN_VIEW_READY, this.mainViewReady, this);
    observer.on(CHANNEL_POPUP_WANTED, this.onPopView, this);
    observer.on(LEVEL_CHANGED, this.lvlChange, this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(INVITE_RED, [CHANNEL_REWARD_CHANGED], this.checkInviteFrdsRed, this);
  }
  checkInviteFrdsRed(): boolean {
    return inviteModel.isReady;
  }

  getRewardState(id: number): number {
    return channelRewardModel.getRewardState(id);
  }
  get inviteNum(): number {
    return inviteModel.inviteNum;
  }
  getLevelNum(level: number): number {
    return inviteModel.getLevelNum(level);
  }
  getRwdVo(rowId: number): ReturnType<typeof inviteModel.getRwdVo> {
    return inviteModel.getRwdVo(rowId);
  }
  getInviteStatue(rowId: number): number {
    return inviteModel.getInviteStatue(rowId);
  }

  private mainViewReady(): void {
    if (this.hasEntered) return;
    this.hasEntered = true;
    this.enterGame();
  }
  lvlChange(): void {
    this.rewardsChanged();
  }
  protected rewardsChanged(): void {
    if (this.hasEntered) this.checkModules();
  }

  protected abstract enterGame(): void;
  /** Shows the buttons of what can be had now. */
  protected abstract checkModules(): void;
  abstract onPopView(moduleId: number): void;

  protected showButton(moduleId: number, shows: boolean): void {
    observer.post(shows ? BUTTON_ADD : BUTTON_REMOVE, moduleId);
  }

  /** Reports the inviter of a new player. */
  protected reportInviter(): void {
    const { orgin, playerid } = launchOf().query ?? {};
    const inviter = Number(playerid);
    if (orgin && js_gameVars.isNewUser && inviter && Number.isSafeInteger(inviter))
      netSender.c_10851(inviter);
  }

  // ---- messages: other models have read them already ----

  n_8301(): void {
    this.rewardsChanged();
  }
  n_8303(_record: Msg<8303>): void {
    this.rewardsChanged();
  }
  n_8305(): void {
    this.rewardsChanged();
  }
  n_10850(): void {
    this.rewardsChanged();
  }
}
