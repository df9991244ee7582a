import { Module } from '#core/jumps/modules';
import { netSender, observer, request } from '#pub';
import type { MeetPlayer, PvpLogEntry } from '#protocol/pvp';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import { showDuelResult } from '#battle/result/duelResult';
import { ENCOUNTERS_CHANGED, PVP_LOG_CHANGED } from './events.ts';
import { PvpRed } from './tables.ts';

/** Encounters: players whom the hero meets on the field and can challenge. */
export class XsModel extends BaseModel {
  meetPlayers: readonly MeetPlayer[] = [];
  nextMeetTime = 0;
  /** How many searches the player has paid today. */
  findCount = 0;
  /** The points for won encounters. */
  pk = 0;
  rank = 0;
  /** When the ranking pays its rewards. */
  settleTime = 0;
  /** When encounters end for good; 0 if that isn't planned. */
  closeTime = 0;
  isDouble = false;
  /** The log that arrived last: of the arena or of encounters. */
  logs: readonly PvpLogEntry[] = [];

  override bindRedCheck(): void {
    redMgr.bindCheck(
      PvpRed.encounter,
      [ENCOUNTERS_CHANGED, CONDITIONS_CHANGED],
      () => ModuleOpenUtil.checkModuleOpenById(Module.encounter) && this.isReady,
    );
  }

  get isReady(): boolean {
    return this.meetPlayers.length > 0 && !this.checkXuanShangeCloseState();
  }
  checkXuanShangeCloseState(): boolean {
    return this.closeTime > 0 && this.closeTime <= svrTmModel.serverTime;
  }
  startFight({ id }: MeetPlayer): void {
    request(1206).c_3403(id);
  }
  reqXSInfo(): void {
    netSender.c_3402();
  }
  updateMeetTm(time: number): void {
    this.nextMeetTime = time;
  }

  n_3401({ meetPlayers, nextMeetTime, findCount, pk, rank, settleTime, closeTime, dbl }: Msg<3401>): void {
    this.nextMeetTime = nextMeetTime;
    this.findCount = findCount;
    this.pk = pk;
    this.rank = rank;
    this.settleTime = settleTime;
    this.closeTime = closeTime;
    this.isDouble = !!dbl;
    this.meetPlayers = meetPlayers ?? [];
    observer.post(ENCOUNTERS_CHANGED);
  }
  n_3405(result: Msg<3405>): void {
    this.updateMeetTm(result.nextMeetTime);
    showDuelResult(Play.encounter, result, { ...result, isDouble: result.dbl }, () => this.reqXSInfo());
  }
  n_3409({ logs }: Msg<3409>): void {
    this.logs = logs ?? [];
    observer.post(PVP_LOG_CHANGED);
  }
}

export const xsModel = new XsModel();
