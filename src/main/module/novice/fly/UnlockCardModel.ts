/*
 * Watches which modules are still locked and queues a card for those whose condition comes to
 * hold. noteLocks() takes the starting state when the main screen is ready, check() moves ids from
 * locked to waiting, and a timer runs showNext() until the queue is empty.
 */
import { getTimer } from '#engine';
import { loopMgr, observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, MAIN_VIEW_READY } from '#core/events';
import { leadsSomewhere } from '#core/mainScreen/buttons';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { CardType } from '../tables.ts';
import { PortNewOpenView } from './PortNewOpenView.ts';

const CHECK_MS = 500;
/** The least time between two cards. */
const GAP_MS = 10_000;
const QUIET_PLAYS: readonly number[] = [Play.novice, Play.stage];

const isEarned = (moduleId: number): boolean =>
  ModuleOpenUtil.checkOpenByCondition(config.menu?.get(moduleId)?.openParam);
const isThere = (moduleId: number): boolean =>
  leadsSomewhere(moduleId) && !ModuleOpenUtil.checkModuleShield(moduleId);

/**
 * Shows a card for each module that unlocks, once no other screen is open. Cards of modules that unlock together come
 * one by one, with some time to play in between.
 */
export class UnlockCardModel extends BaseModel {
  private locked: number[] = [];
  private readonly waiting: number[] = [];
  private nextAt = 0;

  constructor() {
    super();
    observer.on(MAIN_VIEW_READY, this.noteLocks, this);
    observer.on(CONDITIONS_CHANGED, this.check, this);
  }

  private noteLocks(): void {
    const rows = config.moduleOpen?.getCfgListByProp('type', CardType.module) ?? [];
    // Modules earned before now get no card, as check() looks at this list alone.
    this.locked = rows.map(({ menuId }) => menuId).filter((id) => !isEarned(id));
  }

  private check(): void {
    const opened = this.locked.filter(isEarned);
    if (!opened.length) return;
    // An id leaves the list even if it gets no card, so it is reported once per noteLocks().
    this.locked = this.locked.filter((id) => !opened.includes(id));
    this.waiting.push(...opened.filter(isThere));
    loopMgr.loop(this.showNext, this, CHECK_MS);
  }

  private showNext(): void {
    const isFree =
      getTimer() >= this.nextAt &&
      ui.isAllPnlClose() &&
      ui.mainLayer.visible &&
      QUIET_PLAYS.includes(userModel.playsType);
    const moduleId = isFree ? this.waiting.shift() : undefined;
    if (moduleId) void this.show(moduleId);
    if (!this.waiting.length) loopMgr.clear(this.showNext, this);
  }
  private async show(moduleId: number): Promise<void> {
    // nextAt moves on when the card is closed, so the rest counts from there: closed at 50,000 ms,
    // the next may come from 60,000 ms. While the card is up, isAllPnlClose() has to hold back the
    // others.
    await ui.popup(PortNewOpenView, { params: [moduleId, CardType.module], hideCloseImg: true }).waitClose();
    this.nextAt = getTimer() + GAP_MS;
  }
}

export const unlockCardModel = new UnlockCardModel();
