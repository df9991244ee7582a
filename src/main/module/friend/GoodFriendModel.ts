import { lanTxt, netSender, observer, request } from '#pub';
import type { FriendInfo, PrivateLine } from '#protocol/friend';
import type { Msg } from '#protocol/wire';
import { LastMessage } from '#common/players/chat/sending';
import { BaseModel } from '#core/BaseModel';
import { FRIENDS_CHANGED, STATE_AGAIN } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { classNamed } from '#core/views/classes';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { answerScene } from '#scene/asks';
import { answerChat } from '#module/chat/chatAsks';
import { chatModel } from '#module/chat/ChatModel';
import {
  CONVERSATIONS_CHANGED,
  PRIVATE_LINES_ARRIVED,
  RECOMMENDED_ARRIVED,
  RECOMMENDED_CHANGED,
  SEARCH_ARRIVED,
  UNREAD_CHANGED,
} from './events.ts';

const FRIEND_RED = 222;
/** The keys of the popup's pages. */
export const FriendPage = { friends: 0, add: 1, blocked: 2, chat: 3 } as const;
export const ListKind = { friends: 0, blocked: 1 } as const;
/** The screen from which the player has opened another player's details. */
export const LookedFrom = { nowhere: -1, friends: 0, elsewhere: 2 } as const;
/** The private chat's number for `getBtnRed`. */
export const CHAT_BUTTON = 4;

const PAGES = ['GoodFriendListView', 'GoodAddFriendView', 'GoodPbView', 'GoodChatView'] as const;
/** Rows of `common` with the longest length of each list, by `ListKind`. */
const LIMITS = [8700, 8701];
/** How long the player must wait before he can ask for other recommendations again. */
const REFRESH_PAUSE_MS = 10_000;
/** The age at which recommendations are renewed automatically. */
const MAX_AGE_MS = 120_000;
const MAX_LINES = 100;
/** How far the client's clock may be ahead of the server's. */
const CLOCK_ERROR_MS = 2000;

/** The other player in the conversation to which this message belongs. */
export const otherPartyOf = ({ sendId, receiveId }: PrivateLine): number =>
  sendId === userModel.playerid ? receiveId : sendId;

/** The player's friends, recommended players, and private messages. */
export class GoodFriendModel extends BaseModel {
  readonly titleImgs: readonly string[] = ['gz_title_gz', 'gz_title_tjgz', 'gz_title_hmd', 'gz_title_sl'];
  friendList: readonly FriendInfo[] = [];
  /** The recommended players. */
  focusFriend: readonly FriendInfo[] = [];
  searchFriend: readonly FriendInfo[] = [];
  /** The newest message of each conversation, by the other party. */
  readonly chatHead = new Map<number, PrivateLine>();
  /** The conversations in the order in which the private chat shows them. */
  chatList: PrivateLine[] = [];
  /** The friend to whom the player wants to write; `null` if he has opened the private chat without a friend. */
  privateChatVo: FriendInfo | null = null;
  gfType: number = LookedFrom.nowhere;
  /** The server time of the last automatic refresh; -1 before the first. */
  oldTime = -1;
  /** Whether the player has asked for other recommendations, and they haven't arrived yet. */
  clickChange = false;
  private refreshAllowedAt = 0;
  /** The messages of each conversation, by the other player. */
  private readonly lines = new Map<number, PrivateLine[]>();
  private unread = false;
  private readonly lastMessage = new LastMessage();
  /** When the player sent his last message. */
  private sentAt = 0;

  constructor() {
    super();
    observer.on(STATE_AGAIN, (lostSince?: number) => this.lastMessage.resend(lostSince), this);
    answerScene({
      isFriend: (id) => this.checkIsGoodFriend(id),
      friendsFull: () => this.getIsMax(ListKind.friends),
    });
    answerChat({ mostBlocked: () => this.getMaxNum(ListKind.blocked) });
  }
  override bindRedCheck(): void {
    redMgr.bindCheck(FRIEND_RED, [UNREAD_CHANGED], () => this.isRed);
  }

  // ---- questions ----

  getFriend(playerId: number): FriendInfo | undefined {
    return this.friendList.find(({ id }) => id === playerId);
  }
  checkIsGoodFriend(playerId: number): boolean {
    return !!this.getFriend(playerId);
  }
  checkIsPb(playerId: number): boolean {
    return chatModel.hasPingBi(playerId);
  }
  /** How many players a list can hold. If the table has no limit, only the server sets one. */
  getMaxNum(kind: number): number {
    return commonNum(LIMITS[kind]!) || Infinity;
  }
  /** The limit of a list, as the screens write it. */
  getMaxText(kind: number): number | string {
    const limit = this.getMaxNum(kind);
    return limit < Infinity ? limit : lanTxt.k_900;
  }
  getIsMax(kind: number): boolean {
    const { length } = kind === ListKind.friends ? this.friendList : chatModel.pingBiList;
    return length >= this.getMaxNum(kind);
  }
  getPanelClassByKe(key: number): ViewClass | undefined {
    const name = PAGES[key];
    return name && classNamed(name);
  }

  // ---- recommendations ----

  /** Seconds until the player can ask for other recommendations again. */
  get resushCd(): number {
    return Math.ceil((this.refreshAllowedAt - svrTmModel.serverTime) / 1000);
  }
  /** Renews old recommendations. Those that came with the login count as new when the player first looks at them. */
  refreshIfOld(): void {
    const now = svrTmModel.serverTime;
    const isFirst = this.oldTime < 0;
    if (!isFirst && now - this.oldTime <= MAX_AGE_MS) return;
    this.oldTime = now;
    if (!isFirst) netSender.c_8702();
  }
  refreshByHand(): void {
    if (!this.focusFriend.length) return ui.showMsg(lanTxt.k_1465);
    if (this.resushCd > 0) return ui.showMsg(lanTxt.k_1368, this.resushCd);
    this.clickChange = true;
    request(8703).c_8702();
  }

  // ---- private messages ----

  /** Whether there are unread private messages. */
  get isRed(): boolean {
    return this.unread;
  }
  set isRed(unread: boolean) {
    if (unread === this.unread) return;
    this.unread = unread;
    if (!unread) netSender.c_8715();
    observer.post(UNREAD_CHANGED);
  }
  /** Only the private chat has a red dot. */
  getBtnRed(button: number): boolean {
    return button === CHAT_BUTTON && this.isRed;
  }
  /** The index of the conversation with a player; -1 if there is none. */
  getSelectIdx(playerId: number): number {
    return [...this.chatHead.keys()].indexOf(playerId);
  }
  linesWith(playerId: number): readonly PrivateLine[] {
    return this.lines.get(playerId) ?? [];
  }
  say(playerId: number, text: string): void {
    this.sentAt = svrTmModel.serverTime;
    this.lastMessage.send(() => netSender.c_8704(playerId, text));
  }
  private keep(line: PrivateLine): void {
    const other = otherPartyOf(line);
    if (line.sendId === userModel.playerid && line.time > this.sentAt - CLOCK_ERROR_MS)
      this.lastMessage.arrived();
    this.lines.set(other, [...this.linesWith(other), line].slice(-MAX_LINES));
    this.chatHead.set(other, line);
  }
  private postLines(): void {
    observer.post(CONVERSATIONS_CHANGED);
    observer.post(PRIVATE_LINES_ARRIVED);
  }

  // ---- messages from the server ----

  n_8701({ friends }: Msg<8701>): void {
    this.setFriends(friends ?? []);
  }
  private setFriends(friends: readonly FriendInfo[]): void {
    this.friendList = friends;
    observer.post(FRIENDS_CHANGED);
  }
  n_8708({ friends }: Msg<8708>): void {
    if (!friends?.length) return;
    this.setFriends([...this.friendList, ...friends.filter(({ id }) => !this.checkIsGoodFriend(id))]);
    ui.showMsg(lanTxt.friendAdded);
    const strangers = this.focusFriend.filter(({ id }) => !this.checkIsGoodFriend(id));
    if (strangers.length === this.focusFriend.length) return;
    this.focusFriend = strangers;
    observer.post(RECOMMENDED_CHANGED);
  }
  n_8714({ playerId }: Msg<8714>): void {
    this.setFriends(this.friendList.filter(({ id }) => id !== playerId));
  }
  n_8703({ players }: Msg<8703>): void {
    this.focusFriend = players ?? [];
    if (this.clickChange) this.refreshAllowedAt = svrTmModel.serverTime + REFRESH_PAUSE_MS;
    this.clickChange = false;
    observer.post(RECOMMENDED_ARRIVED);
  }
  n_8710({ players }: Msg<8710>): void {
    this.searchFriend = players ?? [];
    observer.post(SEARCH_ARRIVED);
  }
  n_8705({ line }: Msg<8705>): void {
    if (!line || this.checkIsPb(line.sendId)) return;
    this.keep(line);
    if (line.sendId !== userModel.playerid) this.isRed = true;
    this.postLines();
  }
  n_8706({ lines, unread }: Msg<8706>): void {
    this.lines.clear();
    this.chatHead.clear();
    for (const line of lines ?? []) this.keep(line);
    this.unread = !!unread;
    observer.post(UNREAD_CHANGED);
    this.postLines();
  }
}

export const gfModel = new GoodFriendModel();
