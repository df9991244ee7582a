import { getTimer } from '#engine';
import { lanTxt, loopMgr, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { Module } from '#core/jumps/modules';
import { BUTTON_ADD, BUTTON_REMOVE, BUTTON_TIME } from '#core/mainScreen/buttons';
import { MINUTE } from '#core/time/durations';
import { ui } from '#core/views/UIMgr';
import { ONLINE_GIFT_CHANGED } from './events.ts';
import { welfareRows } from './rows.ts';
import { type WelfareRow, welfType } from './tables.ts';

/** The gifts for today's time in the game, and their button on the main screen. */
export class OnlineGifts {
  /** Milliseconds in the game today, up to the server's last message. */
  timeAtMessage = 0;
  private messageAt = 0;
  /** Null until the server has sent them. */
  private claimedIds: readonly number[] | null = null;
  private hasRemovedButton = false;

  take(timeToday: number, claimedIds: readonly number[]): void {
    this.timeAtMessage = timeToday;
    this.messageAt = getTimer();
    this.claimedIds = claimedIds;
  }

  /** The first gift that the player hasn't claimed yet. The button is about this one. */
  get next(): WelfareRow | undefined {
    return welfareRows(welfType.Online).find(({ id }) => !this.isClaimed(id));
  }
  isClaimed(id: number): boolean {
    return !!this.claimedIds?.includes(id);
  }
  /** 0 once the gift can be claimed. */
  secondsUntil({ condition }: WelfareRow): number {
    const timeToday = this.timeAtMessage + getTimer() - this.messageAt;
    return Math.max(0, Math.floor((condition * MINUTE - timeToday) / 1000));
  }

  /** Lets the button count down to the next gift. False until the player has unlocked these gifts. */
  updateButton(updatesAtEnd: boolean): boolean {
    if (!this.claimedIds || !ModuleOpenUtil.checkModuleOpenById(Module.onlineGift)) return false;
    const { next } = this;
    if (next) this.countDown(next, updatesAtEnd);
    else this.removeButton();
    return true;
  }
  private countDown(gift: WelfareRow, updatesAtEnd: boolean): void {
    const tm = this.secondsUntil(gift);
    this.hasRemovedButton = false;
    observer.post(BUTTON_ADD, Module.onlineGift);
    observer.post(BUTTON_TIME, Module.onlineGift, { tm, endStr: lanTxt.k_195 });
    if (!updatesAtEnd) return;
    loopMgr.clear(this.countedDown, this);
    if (tm) loopMgr.once(this.countedDown, this, tm * 1000);
  }
  private countedDown(): void {
    this.updateButton(true);
    observer.post(ONLINE_GIFT_CHANGED);
  }
  /** Only once: later messages must not close the hub while the player uses it. */
  private removeButton(): void {
    if (this.hasRemovedButton) return;
    this.hasRemovedButton = true;
    observer.post(BUTTON_REMOVE, Module.onlineGift);
    for (const view of ['OnlineGiftView', 'WelfareView']) ui.closeByName(view);
  }
}
