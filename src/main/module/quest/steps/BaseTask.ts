import { Module } from '#core/jumps/modules';
import { dropOwner, Ev, newOwnerInfo } from '#engine';
import { lanTxt, loopMgr, netSender, request } from '#pub';
import type { BaseAI } from '#battle/ai/BaseAI';
import { fightMgr } from '#battle/FightModule';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { fillStoryMarkup } from '#core/util/storyTexts';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { map, myPlayer } from '#scene/world';
import { NpcDialogView } from '../dialog/NpcDialogView.ts';
import { type TaskRow, TaskStatus } from '../tables.ts';
import { taskModel, type TaskStep } from '../TaskModel.ts';
import { viewOfModule } from '../viewOfModule.ts';

/** The player looks around on a new map before the hero sets off. */
export const ARRIVAL_MS = 2000;
export const heroAI = (): BaseAI | undefined => fightMgr.curBattle?.getAIById(myPlayer?.onlyId);

/** Loads the present play anew; on the novice map that brings the map which the quest has come to. */
export function reloadPlay(): void {
  const { playsType } = userModel;
  userModel.playsType = playsType;
}

/**
 * Leads the player through one task, from `awake` to `sleep`. What a step listens to or times with itself as owner
 * ends with it.
 */
export class BaseTask implements TaskStep {
  readonly evtObInfo = newOwnerInfo();
  /** The row's dialog has been played. */
  protected _hasSay = false;
  /** False for steps that play the dialog at a time of their own. */
  protected _checkDialog = true;
  private isTalking = false;
  private hasReported = false;

  constructor(protected readonly _cfg: TaskRow) {}

  awake(): void {}
  sleep(): void {
    dropOwner(this);
    loopMgr.clearAll(this);
  }

  protected get isCurrent(): boolean {
    return this._cfg.id === taskModel.taskId;
  }
  protected get isRunning(): boolean {
    return this.isCurrent && taskModel.status === TaskStatus.running;
  }
  protected get target(): number {
    return this._cfg.target ?? 0;
  }
  protected get count(): number {
    return this.isCurrent ? taskModel.progress : 0;
  }

  // ---- the tracker ----

  getDes(): string {
    return fillStoryMarkup(this._cfg.name);
  }
  getProgress(): number | string {
    return this.count;
  }
  getTotal(): number | string {
    return this._cfg.need;
  }

  // ---- going on ----

  doTask(): void {
    const { dialog } = this._cfg;
    if (this.isTalking) return;
    if (!dialog || !this._checkDialog || this._hasSay) return this.doHandler();
    this._hasSay = this.isTalking = true;
    NpcDialogView.play(dialog, () => {
      this.isTalking = false;
      if (this.isCurrent) this.doHandler();
    });
  }

  doHandler(): void {
    this.openView();
    this.goToTask();
  }

  protected openView(): void {
    const { menuId } = this._cfg;
    if (menuId === Module.stage && userModel.playsType === Play.stageBoss) ui.showMsg(lanTxt.k_780);
    else if (menuId) linkModel.doLinkTo(menuId);
  }

  /** Takes the hero from the novice map to the task's map. */
  protected goToTask(): void {
    const group = taskModel.getTaskGroup(this._cfg);
    if (!group || userModel.playsType !== Play.novice) return;
    if (group.mapType !== Play.novice) request(1052).c_1051(group.mapType);
    else if (map.data.mapId !== taskModel.getTaskMapId(this._cfg)) reloadPlay();
  }

  // ---- for the kinds of steps ----

  /** Tells the server that the client's part is done. */
  protected report(): void {
    this.hasReported = true;
    this.sendReport();
  }
  protected sendReport(): void {
    netSender.c_1308(this._cfg.id);
  }
  /** Many steps can't be repeated by the player, such as a cut-scene, so a report that was lost is sent again. */
  reportAgain(): void {
    if (this.hasReported && this.isRunning) this.report();
  }

  /** Runs a method of the step when the view has closed, or at once when it isn't open. */
  protected afterClose(view: Component | undefined, then: (this: this) => void): void {
    if (view?.stage) view.once(Ev.REMOVED, then, this);
    else then.call(this);
  }

  /** Opens a module and waits for its close. A locked one tells the player why, and isn't waited for. */
  protected visitModule(moduleId: number | undefined, then: (this: this) => void): void {
    if (moduleId && ModuleOpenUtil.checkModuleOpenById(moduleId, true)) linkModel.doLinkTo(moduleId);
    this.afterClose(viewOfModule(moduleId), then);
  }
}
