/*
 * Holds the gifts that the server reports and decides which of them the player can claim. Both
 * server messages update the stored gifts, then bring the chat lines up to date and post
 * SHARED_GIFTS_CHANGED, on which the views read the model again. One key made of type, sender and
 * time joins a gift to its chat line. The refusal check serves the views, the choice of the next
 * gift and the colour of the chat lines alike, so these can't disagree.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, loopMgr, type Markup, observer } from '#pub';
import type { SharedGift } from '#protocol/sharedGift';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { MINUTE } from '#core/time/durations';
import { ui } from '#core/views/UIMgr';
import { Channel, chatModel } from '#module/chat/ChatModel';
import { SHARED_GIFT_GONE, SHARED_GIFTS_CHANGED } from './events.ts';
import { announcement, chatLine } from './giftTexts.ts';
import { sharedGiftAsks } from './sharedGiftAsks.ts';
import { GiftRefusal, GiftType, Operate, type SpecialGiftRow } from './tables.ts';

export interface HelpGift {
  readonly type: number;
  readonly info: SharedGift;
}

/**
 * One sender can share several gifts, so his id alone is not enough. Type 1 from player 42 at time
 * 1000 gives `1_42_1000`.
 */
const keyOf = (type: number, { id, time }: Pick<SharedGift, 'id' | 'time'>): string =>
  `${type}_${id}_${time}`;
const message = (id: number, ...values: unknown[]): Markup => fill(config.sysMSG.get(id)?.des, ...values);

/** Gifts that a player shares with his guild, and their lines in the guild's chat. */
export class BigRGiftModel extends BaseModel {
  /**
   * A Map keeps the order of insertion, and a new value under an old key keeps its place. The
   * search for the oldest gift relies on this.
   */
  private readonly gifts = new Map<string, HelpGift>();
  /**
   * The chat's own id of the line for a gift. An entry here also means that the gift must not get
   * a second line.
   */
  private readonly chatIds = new Map<string, number>();
  /** How many gifts of each type the player has claimed. */
  private readonly claims = new Map<number, number>();
  /**
   * Until the first 11600 the claims are empty and would read as 0, so a used-up limit would look
   * free.
   */
  private isDataInit = false;

  private get moduleIsOpen(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.guild);
  }

  /**
   * Merges into what is known and clears nothing; lists that are null are skipped. It adds no chat
   * lines itself, but new claim counts can grey those that exist.
   */
  n_11600({ rewardTimes, giftInfo }: Msg<11600>): void {
    for (const { type, times } of rewardTimes ?? []) this.claims.set(type, times);
    for (const { type, giftVo } of giftInfo ?? []) {
      for (const info of giftVo ?? []) this.gifts.set(keyOf(type, info), { type, info });
    }
    this.isDataInit = true;
    this.checkChatMsg();
    observer.post(SHARED_GIFTS_CHANGED);
  }
  n_11601({ operate, type, giftVo: info }: Msg<11601>): void {
    if (!info) return;
    if (operate === Operate.added) this.addToChat(type, info);
    // The gift must be stored before `checkChatMsg` runs, because that drops the id of a line
    // whose gift it can't find.
    if (operate === Operate.withdrawn) this.withdraw(type, info);
    else this.gifts.set(keyOf(type, info), { type, info });
    this.checkChatMsg();
    observer.post(SHARED_GIFTS_CHANGED);
  }
  private withdraw(type: number, info: SharedGift): void {
    const key = keyOf(type, info);
    const chatId = this.chatIds.get(key);
    if (chatId !== undefined) chatModel.removeMsg(chatId, this.getChatMsg(type, info));
    this.chatIds.delete(key);
    this.gifts.delete(key);
  }

  // ---- gifts ----

  getFamilyZhuLiData(): HelpGift[] {
    return [...this.gifts.values()];
  }
  getGiftVo(type: number, id: number, time: number): HelpGift | undefined {
    return this.gifts.get(keyOf(type, { id, time }));
  }
  /** The oldest gift of the player's own guild that he can claim; none before his claims are known. */
  getOneCanGetGift(): HelpGift | undefined {
    if (!this.isDataInit || !this.moduleIsOpen) return undefined;
    return this.getFamilyZhuLiData().find(
      ({ type, info }) => isOfOwnGuild(info) && this.checkCanGet(type, info),
    );
  }
  /**
   * Gifts of type `sub` have a row for each `param1`; for the other types the type alone finds the
   * row.
   */
  rowOf({ type, info }: HelpGift): SpecialGiftRow | undefined {
    return type === GiftType.sub
      ? config.specialGift?.getCfgByProp(['id', 'type'], [info.param1, type])
      : config.specialGift?.getCfgByProp('type', type);
  }
  /**
   * With 10 shares and 3 claims this gives 7. It is 0 without a row, and never negative.
   */
  sharesLeft(gift: HelpGift): number {
    return Math.max(0, (this.rowOf(gift)?.giftNum ?? 0) - (gift.info.rewardInfo?.length ?? 0));
  }
  endOf(gift: HelpGift): number {
    return gift.info.time + (this.rowOf(gift)?.times ?? 0) * MINUTE;
  }
  checkIsGet({ info }: HelpGift): boolean {
    return !!info.rewardInfo?.some(({ id }) => id === userModel.playerid);
  }

  checkCanGet(type: number, info: SharedGift | undefined, showMsg = false): boolean {
    const refusal = this.refusalOf(info && { type, info });
    if (refusal && showMsg) ui.showMsg(refusal);
    return !refusal;
  }
  /**
   * Gives the first reason that applies, so the order decides what the player is told. A gift
   * whose end equals the server's time can still be claimed. With a limit of 5, a player with 4
   * claims passes and one with 5 is refused.
   */
  private refusalOf(gift: HelpGift | undefined): Markup | undefined {
    const row = gift && this.rowOf(gift);
    if (!gift || !row) return fill(lanTxt.k_1205);
    if (this.checkIsGet(gift)) return message(GiftRefusal.claimed);
    if (this.endOf(gift) < svrTmModel.serverTime) return message(GiftRefusal.over);
    if (!this.sharesLeft(gift)) return message(GiftRefusal.empty);
    return (this.claims.get(gift.type) ?? 0) < row.limit ? undefined : message(GiftRefusal.limit, row.name);
  }

  getItemDes(type: number, info: SharedGift): Markup | undefined {
    const row = this.rowOf({ type, info });
    return row && announcement(row, info);
  }

  // ---- chat lines ----

  getChatMsg(type: number, info: SharedGift): string {
    const row = this.rowOf({ type, info });
    return row ? chatLine(row, info, this.checkCanGet(type, info)) : '';
  }

  addToChat(type: number, info: SharedGift): void {
    const key = keyOf(type, info);
    const msg = this.getChatMsg(type, info);
    // An empty text means that the gift has no row.
    if (!msg || !this.moduleIsOpen || this.chatIds.has(key) || !isOfOwnGuild(info)) return;
    const {
      id: senderId,
      name: senderName,
      level: senderLevel,
      vipLv,
      sex,
      vipCard,
      head,
      headFrame,
      chatFrame,
    } = info;
    const sender = { senderId, senderName, senderLevel, vipLv, sex, vipCard, head, headFrame, chatFrame };
    const line = { ...sender, msg, familyOrder: 0, endTime: 0, channelId: '', blueDiamondInfo: null };
    this.chatIds.set(key, chatModel.addChatMsg(Channel.guild, line));
  }

  /** Greys the lines of gifts that can't be claimed any more, and runs again when the next gift's time is over. */
  checkChatMsg(): void {
    let soonest = Infinity;
    for (const [key, chatId] of this.chatIds) {
      const gift = this.gifts.get(key);
      // Deleting the current entry while going through a Map is allowed.
      if (!gift) this.chatIds.delete(key);
      else if (this.checkCanGet(gift.type, gift.info)) soonest = Math.min(soonest, this.endOf(gift));
      else {
        chatModel.changeMsg(chatId, this.getChatMsg(gift.type, gift.info));
        observer.post(SHARED_GIFT_GONE);
      }
    }
    // With lines that end in 2000 and 5000 ms the timer is set to 2000; that run greys the first
    // line and sets the timer for the other.
    if (soonest < Infinity) loopMgr.once(this.checkChatMsg, this, soonest - svrTmModel.serverTime);
    else loopMgr.clear(this.checkChatMsg, this);
  }
}

/**
 * The first test keeps a gift without a guild from matching a player who has none.
 */
const isOfOwnGuild = ({ familyId }: SharedGift): boolean =>
  !!familyId && familyId === sharedGiftAsks.guildId();

export const bigRGiftModel = new BigRGiftModel();
