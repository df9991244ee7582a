import { ClientLog, loopMgr, observer } from '#pub';
import type { LimitPlayInfo } from '#protocol/limitPlay';
import type { Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { LEVEL_CHANGED, PLAY_CHANGED, QUEST_CHANGED } from '#core/events';
import { answerMain, type LimitedPlay } from '#core/mainScreen/asks';
import { limitedDoors } from '#core/mainScreen/limitedEntries';
import { afterPopups } from '#core/play/afterPopups';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openByName } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { Channel, chatModel } from '#module/chat/ChatModel';
import {
  LIMITED_PLAY_ANNOUNCED,
  LIMITED_PLAY_REPLACED,
  LIMITED_PLAYS_CHANGED,
  LIMITED_RED_DUE,
  PLAY_BANNERS_CHANGED,
} from './events.ts';

export interface LimitPlayRow extends Row {
  readonly type: number;
  /** The play's group; only group 1 is listed. */
  readonly bigType: number;
  /** The module that has to be open. */
  readonly link: number;
  /** 0 for a play without a banner. */
  readonly banner: number;
  /** The row of `sysMSG` that announces its start; 0 for none. */
  readonly msgId: number;
  readonly uiSort: number;
  readonly desc: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    limitPlay: LimitPlayRow;
  }
}

export interface LimitPlay extends LimitPlayInfo {
  /** The play's place within its group. */
  sortId?: number;
}

/** The plays that the list shows and the red dot counts. */
export const LISTED_GROUP = 1;
const LIMITED_RED = 122;
const RUNNING = 1;
/** A play is announced, and has a banner, from this time before its start. */
const ANNOUNCED_MS = 600_000;

const isOpen = (moduleId: number): boolean => ModuleOpenUtil.checkModuleOpenById(moduleId);

/** The plays that run only at times which the server sets. */
export class LimitPlayModel extends BaseModel {
  /** The quizzes, which the full list leaves out. */
  readonly QuizLimitList: readonly number[] = [7, 8];
  private _limits: Record<number, LimitPlay> = {};
  /** The types of plays whose start was announced to the player. */
  private readonly _notices = new Set<number>();
  /** The types of running plays to which the player hasn't been invited yet. */
  private readonly invitations = new Set<number>();

  constructor() {
    super();
    answerMain({ limitedPlays: () => this.getLimitBannerInfos().map((play) => this.bannerOf(play)) });
  }
  override bindRedCheck(): void {
    const triggers = [PLAY_BANNERS_CHANGED, PLAY_CHANGED, LEVEL_CHANGED, QUEST_CHANGED, LIMITED_RED_DUE];
    redMgr.bindCheck(LIMITED_RED, triggers, () => this.checkRed());
  }

  // ---- what there is ----

  getLimitByType(type: number): LimitPlay | undefined {
    return this._limits[type];
  }
  isRunning(type: number): boolean {
    return this._limits[type]?.status === RUNNING;
  }
  rowOf(type: number): LimitPlayRow | undefined {
    return config.limitPlay.getCfgByProp('type', type);
  }
  /** The play's description as rich text. */
  describe(type: number): string {
    const desc = this.rowOf(type)?.desc ?? '';
    return desc.replace(/\\n/gi, '\r\n').replace(/#img#/gi, '#[align:center]icn_dia01_png# ');
  }

  /** The plays of a group, in the order in which they are shown. */
  getLimitPlays(bigType: number): LimitPlay[] {
    const plays = Object.values(this._limits);
    for (const play of plays) play.sortId = this.rowOf(play.type)?.uiSort;
    return plays
      .filter(({ type }) => this.rowOf(type)?.bigType === bigType)
      .sort((a, b) => a.sortId! - b.sortId!);
  }

  checkRed(): boolean {
    for (const play of Object.values(this._limits)) {
      const row = this.rowOf(play.type);
      if (!row) {
        ClientLog.sendError(`limitPlayModel checkRed Error${JSON.stringify(play)}`);
        return false;
      }
      if (row.bigType === LISTED_GROUP && isOpen(row.link) && play.status === RUNNING) return true;
    }
    return false;
  }

  // ---- banners ----

  /** The plays that run or start soon. Announces the latter, and has the banners chosen again when the next is due. */
  getLimitBannerInfos(): LimitPlay[] {
    const banners: LimitPlay[] = [];
    let next = Infinity;
    for (const play of Object.values(this._limits)) {
      const row = this.rowOf(play.type);
      if (!row?.banner || !isOpen(row.link)) continue;
      const left = play.time - svrTmModel.serverTime;
      if (play.status === RUNNING) banners.push(play);
      else if (left > ANNOUNCED_MS) next = Math.min(next, left - ANNOUNCED_MS);
      else if (left > 0) {
        banners.push(play);
        this.announce(row);
      }
    }
    if (next < Infinity) loopMgr.once(this.updateBannerChange, this, next);
    return banners;
  }
  updateBannerChange(): void {
    observer.post(PLAY_BANNERS_CHANGED);
  }

  private announce({ type, msgId }: LimitPlayRow): void {
    if (!msgId || this._notices.has(type)) return;
    this._notices.add(type);
    const notice = { noticeId: msgId, ids: [], replaces: [] };
    msgModel.showSystemTips({ chatId: 0, channel: Channel.system, notice });
    chatModel.addChatMsg(Channel.system, msgId);
  }
  private bannerOf({ type, status, time }: LimitPlay): LimitedPlay {
    const leftTm = Math.round((time - svrTmModel.serverTime) / 1000);
    return { type, play: this.rowOf(type)!.bigType, isOpen: status === RUNNING, leftTm };
  }

  // ---- from the server ----

  n_4450({ infos }: Msg<4450>): void {
    // Also closes the entry popups of plays that have ended while the connection was lost.
    const running = (infos ?? []).filter(({ status }) => status === RUNNING).map(({ type }) => type);
    for (const { type, time } of Object.values(this._limits))
      if (!running.includes(type)) this.updateCheckOpen({ type, status: 0, time });
    this._limits = {};
    for (const info of infos ?? [])
      if (!this.QuizLimitList.includes(info.type)) this._limits[info.type] = info;
    observer.post(PLAY_BANNERS_CHANGED);
    observer.post(LIMITED_PLAYS_CHANGED);
  }
  n_4451({ info }: Msg<4451>): void {
    if (!info) return;
    this.updateCheckOpen(info);
    this.updateBannelInnfo(info);
    observer.post(LIMITED_PLAY_ANNOUNCED);
  }

  /**
   * Opens the popup at the door of a play that starts with this record, once the player has left his fight and closed
   * other popups. Closes it where the play ends.
   */
  updateCheckOpen({ type, status, time }: LimitPlayInfo): void {
    const door = limitedDoors[type];
    const wasRunning = this.isRunning(type);
    if (!door || wasRunning === (status === RUNNING)) return;
    const [moduleId, view] = door;
    if (!wasRunning) {
      this.invitations.add(type);
      // By then the play may be over.
      afterPopups(() => {
        if (time > svrTmModel.serverTime && this.invitations.delete(type) && isOpen(moduleId))
          openByName(view, { params: [type] });
      });
      return;
    }
    this.invitations.delete(type);
    const invitation = ui.getViewByName(view);
    if (invitation?.showOpt.params?.[0] === type) invitation.close();
  }
  updateBannelInnfo(info: LimitPlayInfo): void {
    this._limits[info.type] = info;
    for (const event of [PLAY_BANNERS_CHANGED, LIMITED_PLAYS_CHANGED, LIMITED_PLAY_REPLACED])
      observer.post(event);
  }
}

export const limitPlayModel = new LimitPlayModel();
