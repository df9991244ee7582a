import { Module } from '#core/jumps/modules';
import { loopMgr, netSender, observer } from '#pub';
import type { AssistantSetting } from '#protocol/assistant';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CLIENT_READY, PLAY_CHANGED, STATE_AGAIN } from '#core/events';
import { IdleTypes } from '#core/play/playTypes';
import { whenIdle } from '#core/play/whenIdle';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { assistantAsks } from './assistantAsks.ts';
import { ASSISTANT_ARRIVED, ASSISTANT_CHANGED } from './events.ts';
import { holds, type Ticked } from './plays/AssistedPlay.ts';
import { plays, PRIORITIES } from './plays/plays.ts';
import { type AfkHelperRow, PLAYED } from './tables.ts';

/** Milliseconds until the first check, and from the service's end to the notice of it. */
const FIRST_CHECK = 10_000;
const OVERDUE_DELAY = 1000;

/**
 * The idle assistant. While its service runs and the player rests, it enters the plays that he has switched on, one
 * after the other.
 */
export class AssistantModel extends BaseModel {
  baseInfo: { readonly isOpen: boolean; readonly endTime: number } | undefined;
  /** The texts of the options, by module. */
  readonly childMsgs = new Map<number, string[]>();
  readonly _loopTm = 15_000;
  private settings = new Map<number, AssistantSetting>();
  /** When each entry was last entered. */
  private readonly _assistantTms = new Map<number, number>();
  /** The modules whose play the assistant has entered, and the player hasn't left yet. */
  private readonly _isAssistants = new Set<number>();
  private _curId = 0;
  private _isStart = false;
  private isClientReady = false;

  constructor() {
    super();
    observer.on(CLIENT_READY, this.onClientReady, this);
    observer.on(PLAY_CHANGED, this.onPlaysChange, this);
    observer.on(STATE_AGAIN, this.ask, this);
  }

  n_9702({ isOpen, endTime, settings }: Msg<9702>): void {
    const isFirst = !this.baseInfo;
    this.baseInfo = { isOpen: !!isOpen, endTime };
    this.settings = new Map(settings?.map((setting) => [setting.id, setting]));
    this.updateCheckOpen();
    observer.post(isFirst ? ASSISTANT_ARRIVED : ASSISTANT_CHANGED);
  }

  /** The entries, in the order of the rotation. */
  get entries(): AfkHelperRow[] {
    return (config.afkHelper.getCfgListByProp('type', PLAYED) ?? []).toSorted(
      (a, b) => a.priority - b.priority,
    );
  }
  getAfkMenuVoById(id: number): AssistantSetting | undefined {
    return this.settings.get(id);
  }
  optionsOf({ id }: AfkHelperRow): Ticked {
    return (option) => this.settings.get(id)?.index[option] === 1;
  }
  /** Whether the assistant has entered this module's play, and the player is still there. */
  getAssistantingByModuleId(moduleId: number): boolean {
    return this._isAssistants.has(moduleId);
  }
  /** For a play's record: the module that opens after a fight. None after the assistant's fights or with `isSkip`. */
  backTo(moduleId: number) {
    return ({ isSkip }: { readonly isSkip?: boolean }): number | undefined =>
      isSkip || this.getAssistantingByModuleId(moduleId) ? undefined : moduleId;
  }
  /** Whether the service runs. */
  checkIsOpen(): boolean {
    return !!this.baseInfo?.isOpen && svrTmModel.serverTime < this.baseInfo.endTime;
  }

  onClientReady(): void {
    this.isClientReady = true;
    this._assistantTms.clear();
    this.childMsgs.clear();
    for (const { menuId, option } of config.afkHelper.getCfgListByProp('type', PLAYED) ?? [])
      this.childMsgs.set(menuId, [
        ...(this.childMsgs.get(menuId) ?? []),
        ...option.split(';').filter(Boolean),
      ]);
    this.ask();
  }
  /** The server tells of the service only when it is asked. */
  private ask(): void {
    if (ModuleOpenUtil.checkModuleOpenById(Module.assistant)) netSender.c_9701();
  }

  onPlaysChange(): void {
    const { playsType, oldPlaysType } = userModel;
    // Some plays begin their next fight by starting anew; the player hasn't left them then.
    if (playsType !== oldPlaysType) this.endPlays((types) => types.includes(oldPlaysType));
  }
  private endPlays(isOver: (types: readonly number[]) => boolean): void {
    for (const moduleId of this._isAssistants) {
      const play = plays[moduleId];
      if (!isOver(play?.types ?? [])) continue;
      this._isAssistants.delete(moduleId);
      play?.left?.();
    }
  }

  // ---- the checks ----

  updateCheckOpen(): void {
    loopMgr.clear(this.showOverdueView, this);
    if (!this.isClientReady || !this.checkIsOpen()) return this.endLoopTmCheck();
    loopMgr.once(this.showOverdueView, this, this.baseInfo!.endTime - svrTmModel.serverTime + OVERDUE_DELAY);
    if (this._isStart) return;
    this._isStart = true;
    loopMgr.once(this.firstCheck, this, FIRST_CHECK);
  }
  private firstCheck(): void {
    loopMgr.loop(this.loopTmCheck, this, this._loopTm, true);
  }
  endLoopTmCheck(): void {
    this._isStart = false;
    loopMgr.clear(this.firstCheck, this);
    loopMgr.clear(this.loopTmCheck, this);
  }
  private showOverdueView(): void {
    this.endLoopTmCheck();
    observer.post(ASSISTANT_CHANGED);
    whenIdle(() => this.checkIsOpen() || openNamed('AssistantOverdueView'));
  }

  loopTmCheck(): void {
    if (!IdleTypes.includes(userModel.playsType)) return;
    console.info('进入挂机小助手检测');
    // Forgets entries that have led into no play, such as sweeps, or entries that the server has refused.
    this.endPlays((types) => !types.includes(userModel.playsType));
    // The assistant may end a fight in the city to which it has led the player, but not the player's own.
    const isBusy = ui.isInUse || (assistantAsks.fightsInCity() && !this._isAssistants.size);
    if (!this.checkIsOpen() || isBusy) return;
    const { entries } = this;
    const ready = entries.filter(
      ({ id, Interval }) =>
        this.settings.get(id)?.isOpen &&
        svrTmModel.serverTime >= (this._assistantTms.get(id) ?? 0) + Interval * 1000,
    );
    this.playAssistant(
      entries.map(({ id }) => id),
      ready.map(({ id }) => id),
    );
  }

  /** Enters the first entry behind the last one chosen that is ready and can be played. */
  playAssistant(allIds: readonly number[], readyIds: readonly number[]): void {
    const next = allIds.indexOf(this._curId) + 1;
    const row = [...allIds.slice(next), ...allIds.slice(0, next)]
      .filter((id) => readyIds.includes(id))
      .map((id) => config.afkHelper.get(id)!)
      .find((entry) => this.checkModuleCanPlay(entry) && holds(entry.openParam));
    if (!row) return;
    this._curId = row.id;
    void this.checkEnterPlayModule(row);
  }

  checkModuleCanPlay(row: AfkHelperRow): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(row.menuId)) return false;
    return !!plays[row.menuId]?.canPlay(this.optionsOf(row)) && this.checkEnterPlay(row);
  }

  /** False while another entry goes first because its limited play runs. If several go first, they take turns. */
  checkEnterPlay(row: AfkHelperRow): boolean {
    const first = PRIORITIES.filter(({ menuId, limitedPlay, option }) => {
      const entry = this.entries.find((one) => one.menuId === menuId);
      const isWanted = !!entry && !!this.settings.get(entry.id)?.isOpen && this.optionsOf(entry)(option);
      return isWanted && limitPlayModel.isRunning(limitedPlay);
    });
    return !first.length || first.some(({ menuId }) => menuId === row.menuId);
  }

  // ---- entering ----

  /** Asks first, and goes on by itself after some seconds. A refused entry waits for its next turn. */
  private async checkEnterPlayModule(row: AfkHelperRow): Promise<void> {
    const notice = openNamed('AssistantNoticeView', {
      params: [row.menuId],
      hideCloseImg: true,
      closeOnClick: false,
    });
    const goesOn = !notice || (await notice.waitClose()).result === 2;
    if (!goesOn) this.updateAssistantTms(row);
    else if (IdleTypes.includes(userModel.playsType) && this.checkModuleCanPlay(row))
      this.sureEnterPlayModule(row);
  }

  sureEnterPlayModule(row: AfkHelperRow): void {
    plays[row.menuId]?.enter(this.optionsOf(row));
    console.info(`挂机助手进入玩法：${row.menuId}`);
    this._isAssistants.add(row.menuId);
    this.updateAssistantTms(row);
  }
  private updateAssistantTms({ id }: AfkHelperRow): void {
    this._assistantTms.set(id, svrTmModel.serverTime);
  }
}

export const assistantModel = new AssistantModel();
