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
import { MARRIAGE_ENDED } from '#module/marriage/events';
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

/** The publishing channel whose players talk only among themselves. */
const MERKA_CHANNEL = '2032';
const MAX_LINES_PER_CHANNEL = 101;
const MAX_LINES = 500;
/** The notice that calls players to a team's room. */
const TEAM_CALL = 79_003;
/** A notice whose fourth parameter is a level. */
const LEVEL_NOTICE = 20_001;
/** The type of `sysMSG` rows that invented speakers say on a new server. */
const INVENTED_LINE = 8;
/** Types of notices that also pop up outside the chat. */
const TIPS: readonly number[] = Object.values(NoticeType);

/** An invented speaker, as far as the table doesn't describe him. */
const INVENTED_SPEAKER = {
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

/** The chat's lines: what players say, and notices of the system. */
export class ChatModel extends BaseModel {
  /** The lines of all channels, the newest last. */
  readonly allInfo: ChatMsg[] = [];
  /** The players whom this player has blocked. */
  pingBiList: readonly BlockedPlayer[] = [];
  private readonly linesByChannel = new Map<number, ChatMsg[]>();
  /** When the links of a line become void, by the line's id. */
  private readonly linkEnds = new Map<number, number>();
  /** Details of speakers that exist only in the chat, by name: they share an id. */
  private readonly inventedSpeakers = new Map<string, PlayerDetails>();
  private readonly sender = new ChatSender();
  /** The order in which lines arrived, over all channels. */
  private readonly arrivals = new WeakMap<ChatMsg, number>();
  private arrivalCount = 0;
  /** When the connection was lost. Set from a reconnection until the missed lines have arrived. */
  private lostSince: number | undefined;
  /** The id of the last line that the client itself has added. These ids are negative. */
  private lastOwnId = 0;

  constructor() {
    super();
    answerMain({ chatLines: () => this.allInfo, noticeText: getNoticeMsg });
    msgModel.noticeText = getNoticeMsg;
    observer.on(CLIENT_READY, this.start, this);
    observer.on(STATE_AGAIN, this.catchUp, this);
    observer.on(PLAYER_DETAILS_ARRIVED, this.cacheFalseChat, this);
    observer.on(MARRIAGE_ENDED, this.forgetPartner, this);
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
  /** Returns false if the player has to wait after his last line. */
  sendChat(channel: number, text: string): boolean {
    return this.sender.send(channel, text);
  }

  // ---- questions ----

  /** Whether the player is on the publishing channel whose players talk only among themselves. */
  get isShielded(): boolean {
    return ownChannel() === MERKA_CHANNEL;
  }
  linesOf(channel: number): readonly ChatMsg[] {
    return this.linesByChannel.get(channel) ?? [];
  }
  /** The lines of both guild channels, in the order in which they arrived. */
  guildLines(): ChatMsg[] {
    const lines = [...this.linesOf(Channel.guild), ...this.linesOf(Channel.guild2)];
    return lines.sort((a, b) => this.arrivals.get(a)! - this.arrivals.get(b)!);
  }
  hasPingBi(playerId: number): boolean {
    return this.pingBiList.some((player) => player.playerId === playerId);
  }
  /** When the links of a line became void; `undefined` while they are valid. */
  getInvalidChatInfoById(chatId: number): { type: 1; value: number } | undefined {
    const value = this.linkEnds.get(chatId);
    return value && svrTmModel.serverTime >= value ? { type: 1, value } : undefined;
  }
  getCacheFlaseChat(name: string): PlayerDetails | undefined {
    return this.inventedSpeakers.get(name);
  }
  cacheFalseChat(details: PlayerDetails): void {
    if (details.playerId < FIRST_REAL_ID) this.inventedSpeakers.set(details.name, details);
  }

  // ---- lines from the server ----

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
    if (this.lostSince !== undefined) this.sender.lastMessage.resend(this.lostSince);
    this.lostSince = undefined;
  }
  n_7110({ players }: Msg<7110>): void {
    this.pingBiList = players ?? [];
    observer.post(BLOCKED_CHANGED);
  }
  n_8582(line: Msg<8582>): void {
    this.addMarrayChat(line);
  }

  /** Adds the lines from before the login. After a reconnection the client has most of them already. */
  addChatChache(lines: readonly ChatMsg[]): void {
    const known = new Set(this.allLines().map(({ chatId }) => chatId));
    for (const line of lines) {
      if (!known.has(line.chatId) && this.accept(line) && !chatAsks.isHidden(line)) this.keep(line);
    }
    observer.post(LINES_CHANGED);
  }

  /** Prepares a line for the screen. Returns false if this player mustn't see it. */
  private accept(line: ChatMsg): boolean {
    const { chat, notice } = line;
    if (!chat && !notice?.noticeId) return false;
    if (notice && !this.prepareNotice(notice)) return false;
    return chat ? this.prepareChat(line, chat) : isForPlayer(notice!);
  }

  private prepareNotice(notice: ChatNotice): boolean {
    const { noticeId, replaces } = notice;
    if (noticeId === TEAM_CALL && replaces?.length >= 4) {
      const { fightIndex, roomId } = chatAsks.teamRoom();
      if (Number(replaces[2]) !== fightIndex || Number(replaces[3]) !== roomId) return false;
    }
    if (!replaces) return true;
    // Without a row, the first parameter is the text. Operators write it, and its tags work.
    const isOwnText = !config.sysMSG.get(noticeId);
    notice.replaces = isOwnText
      ? replaces.map((text) => expandReference(text) || text)
      : transRelpace(replaces);
    if (noticeId === LEVEL_NOTICE && replaces[3]) notice.replaces[3] = getLvstring(replaces[3], 1);
    return true;
  }

  private prepareChat(line: ChatMsg, chat: ChatInfo): boolean {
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
    if (chat.endTime) this.linkEnds.set(line.chatId, chat.endTime);
    return true;
  }

  private keep(line: ChatMsg): void {
    if (line.chat?.senderId === userModel.playerid) this.sender.lastMessage.arrived();
    const list = this.linesByChannel.get(line.channel);
    if (list) list.push(line);
    else this.linesByChannel.set(line.channel, [line]);
    this.allInfo.push(line);
    this.arrivals.set(line, ++this.arrivalCount);
    if (list && list.length > MAX_LINES_PER_CHANNEL) this.forget(list.shift()!);
    if (this.allInfo.length > MAX_LINES) this.allInfo.shift();
  }
  /** All stored lines. Quiet channels still have lines that `allInfo` has dropped. */
  private allLines(): ChatMsg[] {
    return [this.allInfo, ...this.linesByChannel.values()].flat();
  }
  private forget({ chatId }: ChatMsg): void {
    this.linkEnds.delete(chatId);
  }

  // ---- lines of the client ----

  /** Adds a line and returns its id. `data` is a notice's row of `sysMSG`, or what somebody says, as markup. */
  addChatMsg(channel: number, data: number | ChatInfo): number {
    const notice = typeof data === 'number' ? { noticeId: data, ids: [], replaces: [] } : null;
    const chat = typeof data === 'number' ? null : data;
    const line: ChatMsg = { chatId: --this.lastOwnId, channel, chat, notice };
    this.keep(line);
    observer.post(LINE_ARRIVED, line);
    return line.chatId;
  }
  changeMsg(chatId: number, msg: string): void {
    const chat = this.allLines().find((line) => line.chatId === chatId)?.chat;
    if (!chat) return;
    chat.msg = msg;
    observer.post(LINES_CHANGED);
  }
  removeMsg(chatId: number, _msg?: string): void {
    this.remove((line) => line.chatId === chatId);
  }
  /** Removes the guild's lines when the player has left it. */
  removeFmChatByRoleId(playerId: number): void {
    if (playerId !== userModel.playerid) return;
    this.remove(({ channel }) => channel === Channel.guild || channel === Channel.guild2);
  }
  /** Removes the couple's lines after a divorce. Otherwise they would be there again with the next partner. */
  private forgetPartner(): void {
    this.remove(({ channel }) => channel === Channel.partner);
  }
  private remove(isGone: (line: ChatMsg) => boolean): void {
    for (const list of [this.allInfo, ...this.linesByChannel.values()]) {
      const kept = list.filter((line) => !isGone(line));
      if (kept.length < list.length) list.splice(0, list.length, ...kept);
    }
    observer.post(LINES_CHANGED);
  }

  /** Adds a line that the player or his partner has said to the other. */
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

  /** Adds lines of invented speakers, so that the chat of a new server isn't empty. */
  robotChat(): void {
    if (AppConfig.iosHide) return;
    for (const { type, des } of config.sysMSG.list) {
      if (type !== INVENTED_LINE) continue;
      const [senderName = '', sex, vipLv, senderLevel, ...msg] = des.split('&');
      if (!msg.length) continue;
      this.addChatMsg(Channel.world, {
        ...INVENTED_SPEAKER,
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

/** A notice about a module is only for players who have unlocked it. */
function isForPlayer({ noticeId }: ChatNotice): boolean {
  const row = config.sysMSG.get(noticeId);
  return !row || (!AppConfig.iosHide && (!row.menu || ModuleOpenUtil.checkModuleOpenById(row.menu)));
}

export const chatModel = new ChatModel();
