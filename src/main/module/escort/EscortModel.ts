import { Module } from '#core/jumps/modules';
import { getTimer } from '#engine';
import { ColorUtil, coloured, fill, lanTxt, type Markup, netSender, observer, request } from '#pub';
import type { Dart, RobLog } from '#protocol/escort';
import type { Msg } from '#protocol/wire';
import { showDuelResult } from '#battle/result/duelResult';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { Card, monthCardModel, RmbCardType } from '#module/vip/MonthCardModel';
import {
  DARTS_ASKED,
  DARTS_CHANGED,
  DRAGON_CHANGED,
  ESCORT_CHANGED,
  ESCORT_DOUBLE_CHANGED,
  ESCORT_ENDED,
  ROB_LOGS_CHANGED,
} from './events.ts';
import { type DragonGameRow, ESCORT_RED, EscortCommon, EscortState } from './tables.ts';

export { ESCORT_RED } from './tables.ts';

/** The counters of a day: races, and robberies. */
export const EscortCntType = { csCnt: 1, ldCnt: 2 } as const;

/** Milliseconds between two requests for other dragons. */
const REFRESH_WAIT = 10_000;

/** The dragon race: the player's own dragon, and those of others that he can rob. */
export class EscortModel extends BaseModel {
  /** The player's dragon, as a row of `dragonGame`. */
  dartId = 0;
  /** One of `EscortState`. */
  state: number = EscortState.waits;
  endTime = 0;
  raceCount = 0;
  robberyCount = 0;
  /** Robberies bought today. */
  buyTimes = 0;
  freeCalls = 0;
  isDouble = false;
  /** The robberies that the present dragon has suffered. */
  robLogs: readonly RobLog[] | null = null;
  logs: readonly RobLog[] = [];
  /** The name of the robber on whom the player can take revenge; empty if there is none. */
  enemy = '';
  /** All dragons on the race field, including the player's own. */
  darts: readonly Dart[] = [];
  /** Tells the server that the player has skipped the replay of a robbery. */
  readonly skip = 1;
  private refreshAt = 0;

  constructor() {
    super();
    observer.on(DARTS_ASKED, () => (this.refreshAt = getTimer() + REFRESH_WAIT), this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(ESCORT_RED, [ESCORT_CHANGED, CONDITIONS_CHANGED], () => {
      const canRace = this.state === EscortState.waits && this.raceCount > 0;
      return (
        ModuleOpenUtil.checkModuleOpenById(Module.escort) && (canRace || this.state === EscortState.back)
      );
    });
  }

  get dragon(): DragonGameRow | undefined {
    return config.dragonGame.get(this.dartId);
  }
  getDartsArr(): Dart[] {
    return this.darts.filter(({ playerId }) => playerId !== userModel.playerid);
  }

  /** Whole seconds until other dragons can be asked for. */
  get lastTime(): number {
    return Math.max(0, Math.ceil((this.refreshAt - getTimer()) / 1000));
  }
  get gapBo(): boolean {
    return !this.lastTime;
  }

  /** A counter of the day, such as "2/3". The month card adds to both. */
  cnt(kind: number): Markup {
    const isRace = kind === EscortCntType.csCnt;
    const left = isRace ? this.raceCount : this.robberyCount;
    const usual = commonNum(isRace ? EscortCommon.races : EscortCommon.robberies);
    const ofToday =
      usual + monthCardModel.getAddCount(RmbCardType.DragonMax, Card.month) + (isRace ? 0 : this.buyTimes);
    // There are more if some of those that were bought on other days are left.
    const most = Math.max(left, ofToday);
    return fill(lanTxt.k_4, coloured(left, left > 0 ? ColorUtil.GREEN : ColorUtil.RED), most);
  }

  strikeBack(): void {
    if (this.enemy) request(1206).c_3118();
    else ui.showMsg(lanTxt.escortNoEnemy);
  }

  n_3101(info: Msg<3101>): void {
    const { dartId, isDouble, state } = this;
    const { dartId: newId, state: newState, endTime, raceCount, robberyCount, freeCalls, buyTimes } = info;
    Object.assign(this, {
      dartId: newId,
      state: newState,
      endTime,
      raceCount,
      robberyCount,
      freeCalls,
      buyTimes,
    });
    this.isDouble = !!info.isDouble;
    observer.post(ESCORT_CHANGED);
    if (dartId !== newId) observer.post(DRAGON_CHANGED);
    if (isDouble !== this.isDouble) observer.post(ESCORT_DOUBLE_CHANGED);
    if (state === EscortState.flies && newState === EscortState.back) observer.post(ESCORT_ENDED);
  }
  n_3103({ darts }: Msg<3103>): void {
    this.darts = darts ?? [];
    observer.post(DARTS_CHANGED);
  }
  n_3105({ robLogs, logs, enemy }: Msg<3105>): void {
    this.robLogs = robLogs;
    this.logs = logs ?? [];
    this.enemy = enemy;
    observer.post(ROB_LOGS_CHANGED);
  }
  n_3111(result: Msg<3111>): void {
    // After a skipped robbery the player is in neither of the two plays.
    const play = userModel.playsType === Play.escortFight ? Play.escortFight : Play.escortRobbery;
    showDuelResult(play, result, { name: result.name });
  }

  /** Tells the server that the player has watched or skipped the replay of a robbery. */
  robberyEnds(reportId: number, isSkip: boolean): void {
    netSender.c_3116(reportId, isSkip ? this.skip : 0);
  }
}

export const escortModel = new EscortModel();
