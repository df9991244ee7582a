import type { Point } from '#engine';
import { loopMgr, netSender, observer } from '#pub';
import type {
  FamilyApplicant,
  FamilyBox,
  FamilyMember,
  FamilyRecord,
  FamilySkill,
  FamilySummary,
} from '#protocol/guild';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { CURRENCY_CHANGED, ITEMS_CHANGED, NEXT_DAY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { common, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { classNamed } from '#core/views/classes';
import type { Component } from '#core/views/Component';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { bigRGiftModel } from '#module/sharedGift/BigRGiftModel';
import { SHARED_GIFT_GONE, SHARED_GIFTS_CHANGED } from '#module/sharedGift/events';
import {
  FOUNDER_GIFT_CHANGED,
  GUILD_APPLICATION_REMOVED,
  GUILD_APPLICATIONS_CHANGED,
  GUILD_APPLICATIONS_COUNTED,
  GUILD_BADGE_CHANGED,
  GUILD_HOUSE_CHANGED,
  GUILD_INFO_CHANGED,
  GUILD_JOINED,
  GUILD_LEFT,
  GUILD_LIST_CHANGED,
  GUILD_MEMBERS_ARRIVED,
  GUILD_MEMBERS_CHANGED,
  GUILD_REQUESTS_CHANGED,
  GUILD_SKILL_CHANGED,
  GUILD_SKILL_POINTS_CHANGED,
  PERSONAL_SKILL_CHANGED,
} from './events.ts';
import { FamilyActivityModel } from './FamilyActivityModel.ts';
import { FamilyBossModel } from './FamilyBossModel.ts';
import { FamilyDonateModel } from './FamilyDonateModel.ts';
import { FamilyTaskModel } from './FamilyTaskModel.ts';
import { GuildHouse } from './GuildHouse.ts';
import { GuildSkills } from './GuildSkills.ts';
import {
  GuildConstant,
  GuildItem,
  type GuildOrderRow,
  GuildRed,
  type GuildSkillRow,
  HousePage,
  Post,
} from './tables.ts';

export * from './tables.ts';

/** The player's guild, and what he is in it. */
export type OwnGuild = Omit<FamilyRecord, 'info'> &
  Pick<FamilyMember, 'wholeVote' | 'offer' | 'dailyVote' | 'joinTime'>;

/** A post that the player may give to others. */
export interface OfferVo {
  readonly id: number;
  readonly name: string;
  /** How many members hold the post. */
  readonly hascount: number;
  /** How many members may hold the post; 0 for any number. */
  readonly count: number;
  readonly canSelect: boolean;
}

/** The views of the guild house's pages, in the order of `HousePage`. */
const HOUSE_PAGES = [
  'FamilyHuZhuView',
  'FamilyHouseBoxView',
  'FamilyHousePacketView',
  'FamilyHouseLogView',
] as const;

/** How many members may hold a post in a guild of this level; 0 for any number. */
function postLimitAt(level: number, { count }: GuildOrderRow): number {
  const limits = count.split(',');
  return Number(limits[Math.min(level, limits.length) - 1]) || 0;
}
const canPay = (constant: number): boolean => ComUtil.checkItemIsEnough(common(constant), false);

/** The player's guild with its members, posts and applications. Skills, house and plays have models of their own. */
export class FamilyModel extends BaseModel {
  /** The permission to appoint members. */
  static readonly ORDER_1 = 1;
  /** The permission to answer applications. */
  static readonly ORDER_2 = 2;
  /** The permission to kick members out. */
  static readonly ORDER_3 = 3;
  /** The permission to write the notice. */
  static readonly ORDER_4 = 4;
  /** The permission to hand out boxes of the house. */
  static readonly ORDER_7 = 7;

  readonly boss = new FamilyBossModel(this);
  readonly donate = new FamilyDonateModel(this);
  readonly activity = new FamilyActivityModel(this, this.donate);
  readonly task = new FamilyTaskModel(this);
  readonly skills = new GuildSkills(() => this.familyInfo?.level ?? 0);
  readonly house = new GuildHouse(() => this.familyId);

  famMemberInfo: FamilyMember[] = [];
  /** Players who have applied to this guild. */
  otherMemberInfo: FamilyApplicant[] = [];
  /** All guilds of the server. */
  familySimpleInfo: FamilySummary[] = [];
  /** The guilds to which the player has applied. */
  requestList: number[] = [];
  canJoinTime = 0;
  /** The founders' gift: until when it can be won, and for how many more founders there is one. */
  masterGift: { readonly endTime: number; readonly left: number } | null = null;
  /** The place of a box's receiver on the stage. The box flies up from there. */
  rolePoint: Point | null = null;
  btnIdx = 0;
  private ownGuild: OwnGuild | null = null;

  constructor() {
    super();
    observer.on(NEXT_DAY, this.requestMasterGift, this);
  }

  /** `null` while the player is in no guild. */
  get familyInfo(): Readonly<OwnGuild> | null {
    return this.ownGuild;
  }
  get familyId(): number {
    return this.ownGuild?.id ?? 0;
  }
  /** The number of the player's day in the guild, from 1; 0 without a guild. */
  getFDay(): number {
    return svrTmModel.passDay(this.ownGuild?.joinTime ?? 0);
  }
  /** How many members a guild of this level has room for. */
  roomAt(level: number): number {
    return config.guildLevel.get(level)?.memberCount ?? 0;
  }
  /** The guild's fund, and the fund that raises its level. At the top level both are the same. */
  getFundProgress(): [fund: number, need: number] {
    const { fund = 0, level = 0 } = this.ownGuild ?? {};
    return [fund, config.guildLevel.get(level)?.need || fund];
  }
  /** The server's guilds, those with the highest level and fund first. */
  getRankedGuilds(): FamilySummary[] {
    return [...this.familySimpleInfo].sort((a, b) => b.level - a.level || b.familyFund - a.familyFund);
  }
  /** Members who are online come first, then it goes by post and by what they have given to the fund. */
  getSortedMembers(): FamilyMember[] {
    const away = ({ logouttime }: FamilyMember): number => (logouttime ? 1 : 0);
    return [...this.famMemberInfo].sort((a, b) => away(a) - away(b) || b.offer - a.offer || b.fund - a.fund);
  }

  requestMasterGift(): void {
    netSender.c_3247();
  }

  // ---- what the skills and the house hold ----

  get guldeSkills(): readonly FamilySkill[] {
    return this.skills.guild.list;
  }
  get personSkills(): readonly FamilySkill[] {
    return this.skills.personal.list;
  }
  get lastSkillLvl(): number {
    return this.skills.guild.previousLevel;
  }
  get lastPerLvl(): number {
    return this.skills.personal.previousLevel;
  }
  get guideSkillFirst(): boolean {
    return this.skills.guild.hasChanged;
  }
  get perSkillFirst(): boolean {
    return this.skills.personal.hasChanged;
  }
  /** `kind` is 1 for the guild's skills, 2 for the player's own. */
  getCurSkillInfo(skillId: number, kind: number): FamilySkill | undefined {
    return (kind === 1 ? this.skills.guild : this.skills.personal).find(skillId);
  }
  getFamilySkillVos(kinds?: readonly number[]): GuildSkillRow[] {
    return this.skills.getFamilySkillVos(kinds);
  }
  get boxInfo(): FamilyBox | null {
    return this.house.selectedBox;
  }
  set boxInfo(box: FamilyBox | null) {
    this.house.selectedBox = box;
  }
  getHousePanelClassByKey(index: number): ViewClass | undefined {
    const name = HOUSE_PAGES[index];
    return name && classNamed(name);
  }

  // ---- red dots ----

  override bindRedCheck(): void {
    const members = [GUILD_LEFT, GUILD_MEMBERS_CHANGED];
    const applications = [GUILD_LIST_CHANGED, GUILD_APPLICATIONS_COUNTED, ...members];
    const house = [GUILD_HOUSE_CHANGED, SHARED_GIFTS_CHANGED, SHARED_GIFT_GONE, ...members];
    const wealth = [GUILD_LEFT, GUILD_INFO_CHANGED, CURRENCY_CHANGED];
    const guild = [...wealth, GUILD_SKILL_CHANGED, [ITEMS_CHANGED, GuildItem.book] as const];
    const personal = [...wealth, PERSONAL_SKILL_CHANGED, [ITEMS_CHANGED, 'passiveskill.cost'] as const];
    const donated = [...guild, GUILD_SKILL_POINTS_CHANGED];
    redMgr.bindCheck(GuildRed.applications, applications, this.famInfoApplyRed, this);
    redMgr.bindCheck(GuildRed.house, house, this.getHousRedByType, this);
    redMgr.bindCheck(GuildRed.guildSkills, guild, this.updatePubRed, this);
    redMgr.bindCheck(GuildRed.personalSkills, personal, this.updatePerRed, this);
    redMgr.bindCheck(GuildRed.leftDonation, donated, this.checkLeftRed, this);
    redMgr.bindCheck(GuildRed.rightDonation, donated, this.checkRightRed, this);
    const { activities, tasks, boss, daily, skills, helpGifts, trial } = GuildRed;
    redMgr.bindCheck(daily, [activities, tasks, GuildRed.applications, boss]);
    redMgr.bindCheck(GuildRed.hallOfActivities, [activities, tasks, boss]);
    redMgr.bindCheck(skills, [GuildRed.guildSkills, GuildRed.personalSkills]);
    redMgr.bindCheck(GuildRed.all, [daily, skills, GuildRed.house, GuildRed.other, helpGifts, trial]);
  }

  famInfoApplyRed(): boolean {
    return this.otherMemberInfo.length > 0 && this.getSelfCanOrder(FamilyModel.ORDER_2);
  }
  /** Whether a page of the guild house has a red dot; without a page, whether any has. */
  getHousRedByType(page?: number): boolean {
    if (!this.familyInfo) return false;
    const { house } = this;
    const reds: Record<number, boolean> = {
      [HousePage.help]: house.getHelpGifts().some(({ type, info }) => bigRGiftModel.checkCanGet(type, info)),
      [HousePage.boxes]: house.boxes.length > 0 && this.getSelfCanOrder(FamilyModel.ORDER_7),
      [HousePage.packets]: !!house.getOpenPacket(),
    };
    return page === undefined ? Object.values(reds).includes(true) : !!reds[page];
  }
  /** Whether the player can donate contribution to this guild skill, or to any. */
  checkLeftRed(skillId?: number): boolean {
    return this.skills.votesLeft > 0 && this.skills.takesDonations(skillId) && canPay(GuildConstant.voteCost);
  }
  /** Whether the player can donate a book to this guild skill, or to any. */
  checkRightRed(skillId?: number): boolean {
    return this.skills.takesDonations(skillId) && canPay(GuildConstant.bookCost);
  }
  /** The red dot for the guild's skills. Only books switch it on, since contribution has other uses. */
  updatePubRed(skillId?: number): boolean {
    return this.checkRightRed(skillId);
  }
  /** Whether the player can raise this personal skill, or any. */
  updatePerRed(skillId?: number): boolean {
    if (!this.familyInfo) return false;
    return (skillId ? [skillId] : this.skills.getPersonalSkillIds()).some((id) => {
      const next = this.skills.nextPersonalSkill(id);
      return !!next && ComUtil.checkItemIsEnough(next.cost, false);
    });
  }

  // ---- posts ----

  /** Turns a post's offer value into its row's id, or back: the leader has offer 5 and row 1. */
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
  /**
   * Whether the player's post permits something: one of the `ORDER_…` above. Unless the table says otherwise, the
   * leader and his deputies may do everything.
   */
  getSelfCanOrder(order: number): boolean {
    if (!this.ownGuild) return false;
    const { offer } = this.ownGuild;
    return this.getOfferName(offer)?.orders?.includes(order) ?? offer >= Post.vice;
  }

  /** The posts below the player's own, the highest first. */
  getSetOfferVos(): OfferVo[] {
    if (!this.ownGuild) return [];
    const { offer, level } = this.ownGuild;
    return config.guildOrder.list
      .map((row) => ({
        id: row.id,
        name: row.name,
        hascount: this.getOderCount(this.getOfferId(row.id)),
        count: postLimitAt(level, row),
        canSelect: this.getOfferId(offer) < row.id,
      }))
      .filter(({ canSelect }) => canSelect)
      .sort((a, b) => a.id - b.id);
  }

  // ---- joining and leaving ----

  setMyFamInfo({ info, ...guild }: FamilyRecord): void {
    const isNew = !this.ownGuild;
    if (isNew) this.requestMasterGift();
    const { wholeVote = 0, offer = Post.member, dailyVote = 0, joinTime = 0, vote = 0 } = info ?? {};
    const badgeChanges = offer !== this.ownGuild?.offer || guild.name !== this.ownGuild.name;
    this.ownGuild = { ...guild, wholeVote, offer, dailyVote, joinTime };
    userModel.setCurrencyInfo(GuildItem.contribution, vote);
    if (badgeChanges) observer.post(GUILD_BADGE_CHANGED);
    observer.post(GUILD_INFO_CHANGED);
    if (isNew) observer.post(GUILD_JOINED);
  }

  n_3201({ family }: Msg<3201>): void {
    // While the connection was down the player may have been removed, and taken in by another guild.
    if (this.ownGuild && this.ownGuild.id !== family?.id) this.leave();
    if (family) this.setMyFamInfo(family);
  }

  private leave(): void {
    this.ownGuild = null;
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
    if (info?.id === userModel.playerid && this.ownGuild) {
      const { wholeVote, offer, dailyVote, vote } = info;
      this.ownGuild = { ...this.ownGuild, wholeVote, offer, dailyVote };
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

export const familyModel = new FamilyModel();

function leadToGuilds(this: Component): void {
  this.close();
  linkModel.showGuildView();
}
/**
 * For the `onOpen` of views that only members may see: a jump can lead anybody there. Returns true for a player without
 * a guild, after closing the view and showing him the guilds that he can join.
 */
export function turnAwayGuildless(view: Component): boolean {
  if (familyModel.familyInfo) return false;
  loopMgr.doNextFrame(leadToGuilds, view);
  return true;
}
