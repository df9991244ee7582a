import { netSender, observer } from '#pub';
import type { FamilyApplicant, FamilyMember, FamilyRecord, FamilySummary } from '#protocol/guild';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import {
  FOUNDER_GIFT_CHANGED,
  GUILD_APPLICATION_REMOVED,
  GUILD_APPLICATIONS_CHANGED,
  GUILD_APPLICATIONS_COUNTED,
  GUILD_BADGE_CHANGED,
  GUILD_INFO_CHANGED,
  GUILD_JOINED,
  GUILD_LEFT,
  GUILD_LIST_CHANGED,
  GUILD_MEMBERS_ARRIVED,
  GUILD_MEMBERS_CHANGED,
  GUILD_REQUESTS_CHANGED,
} from './events.ts';
import { GuildItem, type GuildOrderRow, Post } from './tables.ts';

/** The player's guild, and what he is in it. */
export type OwnGuild = Omit<FamilyRecord, 'info'> &
  Pick<FamilyMember, 'wholeVote' | 'offer' | 'dailyVote' | 'joinTime'>;

/** A post that the player may give: how many hold it, and how many may; 0 for any number. */
export interface OfferVo {
  readonly id: number;
  readonly name: string;
  readonly hascount: number;
  readonly count: number;
  readonly canSelect: boolean;
}

function capOf({ count }: GuildOrderRow, level: number): number {
  const caps = count.split(',');
  return Number(caps[Math.min(level, caps.length) - 1]) || 0;
}

/** The part of the guild's model that knows who belongs to the guild, and in which post. */
export class Membership extends BaseModel {
  famMemberInfo: FamilyMember[] = [];
  /** Those who have applied to the player's guild. */
  otherMemberInfo: FamilyApplicant[] = [];
  familySimpleInfo: FamilySummary[] = [];
  /** The guilds to which the player has applied. */
  requestList: number[] = [];
  canJoinTime = 0;
  /** Until when founders get a gift, and how many more of them. */
  masterGift: { readonly endTime: number; readonly left: number } | null = null;
  private own: OwnGuild | null = null;

  /** Nothing while the player is in no guild. */
  get familyInfo(): Readonly<OwnGuild> | null {
    return this.own;
  }
  get familyId(): number {
    return this.own?.id ?? 0;
  }
  /** Which day in the guild it is; 0 without one. */
  getFDay(): number {
    return svrTmModel.passDay(this.own?.joinTime ?? 0);
  }
  /** How many members a guild of this level has room for. */
  roomAt(level: number): number {
    return config.guildLevel.get(level)?.memberCount ?? 0;
  }
  /** The fund, and the one at which the guild rises; at the top level the same. */
  getFundProgress(): [fund: number, need: number] {
    const { fund = 0, level = 0 } = this.own ?? {};
    return [fund, config.guildLevel.get(level)?.need || fund];
  }
  /** The server's guilds, the highest and richest first. */
  getRankedGuilds(): FamilySummary[] {
    return [...this.familySimpleInfo].sort((a, b) => b.level - a.level || b.familyFund - a.familyFund);
  }
  /** The members: who is online first, then by post and by what they have given. */
  getSortedMembers(): FamilyMember[] {
    const away = ({ logouttime }: FamilyMember): number => (logouttime ? 1 : 0);
    return [...this.famMemberInfo].sort((a, b) => away(a) - away(b) || b.offer - a.offer || b.fund - a.fund);
  }

  requestMasterGift(): void {
    netSender.c_3247();
  }

  // ---- posts ----

  /** The row of an offer value, and the offer value of a row: the one rises as the other falls. */
  getOfferId(offerOrRow: number): number {
    return Post.leader + 1 - offerOrRow;
  }
  getOfferName(offer: number): GuildOrderRow | undefined {
    return config.guildOrder.get(this.getOfferId(offer));
  }
  postNameOf(offer: number): string {
    return this.getOfferName(offer)?.name ?? '';
  }
  getOfferMembers(offer: number): FamilyMember[] {
    return this.famMemberInfo.filter((member) => member.offer === offer);
  }
  getOderCount(offer: number): number {
    return this.getOfferMembers(offer).length;
  }
  getSelfCanOrder(order: number): boolean {
    return !!this.own && !!this.getOfferName(this.own.offer)?.orders.includes(order);
  }

  /** The posts below the player's own, the highest first. */
  getSetOfferVos(): OfferVo[] {
    if (!this.own) return [];
    const { offer, level } = this.own;
    return config.guildOrder.list
      .map((row) => ({
        id: row.id,
        name: row.name,
        hascount: this.getOderCount(this.getOfferId(row.id)),
        count: capOf(row, level),
        canSelect: this.getOfferId(offer) < row.id,
      }))
      .filter(({ canSelect }) => canSelect)
      .sort((a, b) => a.id - b.id);
  }

  // ---- the guild ----

  setMyFamInfo({ info, ...guild }: FamilyRecord): void {
    const isNew = !this.own;
    if (isNew) this.requestMasterGift();
    const { wholeVote = 0, offer = Post.member, dailyVote = 0, joinTime = 0, vote = 0 } = info ?? {};
    const badgeChanges = offer !== this.own?.offer || guild.name !== this.own.name;
    this.own = { ...guild, wholeVote, offer, dailyVote, joinTime };
    userModel.setCurrencyInfo(GuildItem.contribution, vote);
    if (badgeChanges) observer.post(GUILD_BADGE_CHANGED);
    observer.post(GUILD_INFO_CHANGED);
    if (isNew) observer.post(GUILD_JOINED);
  }

  n_3201({ family }: Msg<3201>): void {
    // While the connection was down he was removed, and perhaps taken in elsewhere.
    if (this.own && this.own.id !== family?.id) this.leave();
    if (family) this.setMyFamInfo(family);
  }

  protected leave(): void {
    this.own = null;
    this.famMemberInfo = [];
    this.otherMemberInfo = [];
    ui.closeAllPopup();
    ui.closeAllModule();
    observer.post(GUILD_BADGE_CHANGED);
    observer.post(GUILD_LEFT);
  }

  n_3212({ familys }: Msg<3212>): void {
    this.familySimpleInfo = familys ?? [];
    observer.post(GUILD_LIST_CHANGED);
  }
  n_3203({ familyIds, canJoinTime }: Msg<3203>): void {
    this.requestList = familyIds;
    this.canJoinTime = canJoinTime;
    observer.post(GUILD_REQUESTS_CHANGED);
  }
  n_3248({ endTime, left }: Msg<3248>): void {
    this.masterGift = { endTime, left };
    observer.post(FOUNDER_GIFT_CHANGED);
  }

  // ---- members ----

  n_3223({ members }: Msg<3223>): void {
    this.famMemberInfo = members ?? [];
    observer.post(GUILD_MEMBERS_ARRIVED);
    observer.post(GUILD_MEMBERS_CHANGED);
  }

  n_3209({ memberId }: Msg<3209>): void {
    if (memberId === userModel.playerid) return this.leave();
    if (!this.famMemberInfo.length) return;
    this.famMemberInfo = this.famMemberInfo.filter(({ id }) => id !== memberId);
    observer.post(GUILD_MEMBERS_CHANGED);
  }

  n_3214({ info }: Msg<3214>): void {
    this.famMemberInfo = this.famMemberInfo.map((member) => (member.id === info?.id ? info : member));
    if (info?.id === userModel.playerid && this.own) {
      const { wholeVote, offer, dailyVote, vote } = info;
      this.own = { ...this.own, wholeVote, offer, dailyVote };
      observer.post(GUILD_BADGE_CHANGED);
      userModel.setCurrencyInfo(GuildItem.contribution, vote);
    }
    observer.post(GUILD_MEMBERS_CHANGED);
  }

  // ---- applications ----

  n_3205({ applies }: Msg<3205>): void {
    this.otherMemberInfo = applies ?? [];
    observer.post(GUILD_APPLICATIONS_CHANGED);
    observer.post(GUILD_APPLICATIONS_COUNTED);
  }

  n_3206({ playerId }: Msg<3206>): void {
    const answered = this.otherMemberInfo.find(({ id }) => id === playerId);
    if (!answered) return;
    this.otherMemberInfo = this.otherMemberInfo.filter((other) => other !== answered);
    observer.post(GUILD_APPLICATION_REMOVED, answered);
    observer.post(GUILD_APPLICATIONS_COUNTED);
  }
}
