import { HtmlUtil, AppConfig, netSender, observer } from '#pub';
import type { BlockedPlayer, ChatInfo, ChatMsg, ChatNotice } from '#protocol/chat';
import type { PlayerDetails } from '#protocol/rank';
import type { Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { NoticeType } from '#common/notices/noticeRecords';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { CLIENT_READY, STATE_AGAIN } from '#core/events';
import { getLvstring } from '#core/player/levelText';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { svrTmModel } from '#core/time/SvrTmModel';
import { userModel } from '#core/player/UserModel';
import { answerMain } from '#core/mainScreen/asks';
import { FIRST_REAL_ID, PLAYER_DETAILS_ARRIVED } from '#module/rank/events';
import { chatAsks } from './chatAsks.ts';
import { ChatSender } from './ChatSender.ts';
import { expandReference, getNoticeMsg, getReplaceStrByCfgId, transRelpace } from './chatWords.ts';
import { BLOCKED_CHANGED, LINES_CHANGED, LINE_ARRIVED } from './events.ts';

export const Channel = {
  world: 1,
  guild: 2,
  /** A line of the world whose text is a row of `sysMSG`. */
  worldRow: 4,
  cross: 5,
  system: 11,
  guild2: 12,
  partner: 1001,
  team: 2000,
} as const;

/** Publishing channel whose players only talk among themselves. */
const MERKA_CHANNEL = '2032';
const MOST_LINES = 101;
const MOST_IN_ALL = 500;
const TEAM_CALL = 79_003;
const LEVEL_NOTICE = 20_001;
const ROBOT_LINE = 8;
const TIPS: readonly number[] = Object.values(NoticeType);

/** Who says what the tables have for a new server. */
const NOBODY = {
  senderId: 0,
  vipCard: 0,
  familyOrder: 0,
  head: 0,
  headFrame: 0,
  chatFrame: 0,
  endTime: 0,
  channelId: '',
  blueDiamondInfo: null,
};

/** Everything that was said and announced, by channel and in its order. */
export class ChatModel extends BaseModel {
  readonly allInfo: ChatMsg[] = [];
  pingBiList: readonly BlockedPlayer[] = [];
  private readonly lists = new Map<number, ChatMsg[]>();
  private readonly ends = new Map<number, number>();
  private readonly falseSpeakers = new Map<string, PlayerDetails>();
  private readonly sender = new ChatSender();
  private readonly arrivals = new WeakMap<ChatMsg, number>();
  private arrived = 0;
  /** From a reconnection until the server has told what was said meanwhile. */
  private lostSince: number | undefined;
  private lastOwnId = 0;

  constructor() {
    super();
    answerMain({ chatLines: () => this.allInfo, noticeText: getNoticeMsg });
    msgModel.noticeText = getNoticeMsg;
    observer.on(CLIENT_READY, this.start, this);
    observer.on(STATE_AGAIN, this.catchUp, this);
    observer.on(PLAYER_DETAILS_ARRIVED, this.cacheFalseChat, this);
  }
  private start(): void {
    this.robotChat();
    netSender.c_1027();
  }
  /** Asks for what was said while the connection was lost. */
  private catchUp(lostSince = 0): void {
    this.lostSince = lostSince;
    netSender.c_1027();
  }

  transRelpace = transRelpace;
  getReplaceStrByCfgId = getReplaceStrByCfgId;
  getNoticeMsg = getNoticeMsg;
  /** False when the player talks too fast. */
  sendChat(channel: number, text: string): boolean {
    return this.sender.send(channel, text);
  }

  // ---- what there is ----

  /** The player is on the channel that keeps to itself: he reads only its lines, and nobody else does. */
  get isShielded(): boolean {
    return ownChannel() === MERKA_CHANNEL;
  }
  linesOf(channel: number): readonly ChatMsg[] {
    return this.lists.get(channel) ?? [];
  }
  /** Both channels of the guild, in the order in which their lines came. */
  guildLines(): ChatMsg[] {
    const lines = [...this.linesOf(Channel.guild), ...this.linesOf(Channel.guild2)];
    return lines.sort((a, b) => this.arrivals.get(a)! - this.arrivals.get(b)!);
  }
  hasPingBi(playerId: number): boolean {
    return this.pingBiList.some((player) => player.playerId === playerId);
  }
  /** When the links of a line became void; nothing while they hold. */
  getInvalidChatInfoById(chatId: number): { type: 1; value: number } | undefined {
    const value = this.ends.get(chatId);
    return value && svrTmModel.serverTime >= value ? { type: 1, value } : undefined;
  }
  getCacheFlaseChat(name: string): PlayerDetails | undefined {
    return this.falseSpeakers.get(name);
  }
  /** Invented speakers share an id, so their details are kept by name. */
  cacheFalseChat(details: PlayerDetails): void {
    if (details.playerId < FIRST_REAL_ID) this.falseSpeakers.set(details.name, details);
  }

  // ---- from the server ----

  n_1024({ msg }: Msg<1024>): void {
    if (!msg || !this.accept(msg)) return;
    if (!msg.chat && TIPS.includes(config.sysMSG.get(msg.notice!.noticeId)?.type ?? 0)) {
      msgModel.showSystemTips(msg);
    }
    if (chatAsks.isHidden(msg)) return;
    this.keep(msg);
    observer.post(LINE_ARRIVED, msg);
  }
  n_1025({ msgs }: Msg<1025>): void {
    this.addChatChache(msgs ?? []);
    if (this.lostSince !== undefined) this.sender.lastWord.sayAgain(this.lostSince);
    this.lostSince = undefined;
  }
  n_7110({ players }: Msg<7110>): void {
    this.pingBiList = players ?? [];
    observer.post(BLOCKED_CHANGED);
  }
  n_8582(line: Msg<8582>): void {
    this.addMarrayChat(line);
  }

  /** What was said before the login. After a reconnection most of it is known. */
  addChatChache(lines: readonly ChatMsg[]): void {
    const known = new Set(this.kept().map(({ chatId }) => chatId));
    for (const line of lines) {
      if (!known.has(line.chatId) && this.accept(line) && !chatAsks.isHidden(line)) this.keep(line);
    }
    observer.post(LINES_CHANGED);
  }

  /** Makes a line ready to be shown: false for one that the player is not to see. */
  private accept(line: ChatMsg): boolean {
    const { chat, notice } = line;
    if (!chat && !notice?.noticeId) return false;
    if (notice && !this.takeNotice(notice)) return false;
    return chat ? this.takeChat(line, chat) : isForPlayer(notice!);
  }

  private takeNotice(notice: ChatNotice): boolean {
    const { noticeId, replaces } = notice;
    if (noticeId === TEAM_CALL && replaces?.length >= 4) {
      const { fightIndex, roomId } = chatAsks.teamRoom();
      if (Number(replaces[2]) !== fightIndex || Number(replaces[3]) !== roomId) return false;
    }
    if (!replaces) return true;
    // Without a row the first parameter is the text. The operators have written it, with tags of its own.
    const isOwnText = !config.sysMSG.get(noticeId);
    notice.replaces = isOwnText
      ? replaces.map((text) => expandReference(text) || text)
      : transRelpace(replaces);
    if (noticeId === LEVEL_NOTICE && replaces[3]) notice.replaces[3] = getLvstring(replaces[3], 1);
    return true;
  }

  private takeChat(line: ChatMsg, chat: ChatInfo): boolean {
    if (this.hasPingBi(chat.senderId)) return false;
    if ((chat.channelId === MERKA_CHANNEL) !== this.isShielded) return false;
    if (line.channel === Channel.worldRow) {
      line.channel = Channel.world;
      chat.msg = config.sysMSG.get(chat.msg)?.des ?? HtmlUtil.escape(chat.msg);
    } else if (line.notice && config.sysMSG.get(line.notice.noticeId)) {
      chat.msg = getNoticeMsg(line.notice);
    } else {
      chat.msg = HtmlUtil.escape(chat.msg);
    }
    if (chat.endTime) this.ends.set(line.chatId, chat.endTime);
    return true;
  }

  private keep(line: ChatMsg): void {
    if (line.chat?.senderId === userModel.playerid) this.sender.lastWord.arrived();
    const list = this.lists.get(line.channel);
    if (list) list.push(line);
    else this.lists.set(line.channel, [line]);
    this.allInfo.push(line);
    this.arrivals.set(line, ++this.arrived);
    if (list && list.length > MOST_LINES) this.forget(list.shift()!);
    if (this.allInfo.length > MOST_IN_ALL) this.allInfo.shift();
  }
  /** A quiet channel keeps lines that are long gone from `allInfo`. */
  private kept(): ChatMsg[] {
    return [this.allInfo, ...this.lists.values()].flat();
  }
  private forget({ chatId }: ChatMsg): void {
    this.ends.delete(chatId);
  }

  // ---- from the client itself ----

  /** Adds a line and returns its id. System notices are given by their row, all others by what is said, marked up. */
  addChatMsg(channel: number, data: number | ChatInfo): number {
    const notice = typeof data === 'number' ? { noticeId: data, ids: [], replaces: [] } : null;
    const chat = typeof data === 'number' ? null : data;
    const line: ChatMsg = { chatId: --this.lastOwnId, channel, chat, notice };
    this.keep(line);
    observer.post(LINE_ARRIVED, line);
    return line.chatId;
  }
  changeMsg(chatId: number, msg: string): void {
    const chat = this.kept().find((line) => line.chatId === chatId)?.chat;
    if (!chat) return;
    chat.msg = msg;
    observer.post(LINES_CHANGED);
  }
  removeMsg(chatId: number, _msg?: string): void {
    this.remove((line) => line.chatId === chatId);
  }
  /** The player has left his guild: what was said there is not for him any more. */
  removeFmChatByRoleId(playerId: number): void {
    if (playerId !== userModel.playerid) return;
    this.remove(({ channel }) => channel === Channel.guild || channel === Channel.guild2);
  }
  private remove(isGone: (line: ChatMsg) => boolean): void {
    for (const list of [this.allInfo, ...this.lists.values()]) {
      const kept = list.filter((line) => !isGone(line));
      if (kept.length < list.length) list.splice(0, list.length, ...kept);
    }
    observer.post(LINES_CHANGED);
  }

  /** The player and his partner talk with each other. */
  addMarrayChat({ playerId, msg }: { readonly playerId: number; readonly msg: string }): void {
    const partner = chatAsks.partner();
    if (!partner) return;
    const { name, level, vipLv, sex, blueInfo } = userModel;
    const own = {
      ...chatAsks.look(),
      vipCard: chatAsks.vipCard(),
      blueDiamondInfo: blueInfo,
      channelId: ownChannel(),
      familyOrder: chatAsks.guildPost(),
      name,
      level,
      vipLv,
      sex,
    };
    const { name: senderName, level: senderLevel, ...look } = playerId === userModel.playerid ? own : partner;
    const said = { senderId: playerId, endTime: 0, msg: HtmlUtil.escape(msg) };
    this.addChatMsg(Channel.partner, { ...look, senderName, senderLevel, ...said });
  }

  /** So that a new server isn't silent. */
  robotChat(): void {
    if (AppConfig.iosHide) return;
    for (const { type, des } of config.sysMSG.list) {
      if (type !== ROBOT_LINE) continue;
      const [senderName = '', sex, vipLv, senderLevel, ...msg] = des.split('&');
      if (!msg.length) continue;
      this.addChatMsg(Channel.world, {
        ...NOBODY,
        senderName,
        sex: Number(sex),
        vipLv: Number(vipLv),
        senderLevel: Number(senderLevel),
        msg: msg.join('&'),
      });
    }
  }
}

/** The publishing channel of this client. */
const ownChannel = (): string => String(js_gameVars.channel ?? '');

/** Notices of modules that the player can't enter yet are not for him. */
function isForPlayer({ noticeId }: ChatNotice): boolean {
  const row = config.sysMSG.get(noticeId);
  return !row || (!AppConfig.iosHide && (!row.menu || ModuleOpenUtil.checkModuleOpenById(row.menu)));
}

export const chatModel = new ChatModel();
