import { findClass, type Point } from '#engine';
import { loopMgr, observer } from '#pub';
import type { FamilyBox, FamilyBoxLog, FamilyPacket } from '#protocol/guild';
import type { Msg } from '#protocol/wire';
import { CURRENCY_CHANGED, ITEMS_CHANGED, NEXT_DAY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import type { Component } from '#core/views/Component';
import type { ViewClass } from '#core/views/ShowOpt';
import { bigRGiftModel, type HelpGift } from '#module/sharedGift/BigRGiftModel';
import { SHARED_GIFT_GONE, SHARED_GIFTS_CHANGED } from '#module/sharedGift/events';
import {
  GUILD_APPLICATIONS_COUNTED,
  GUILD_BOX_GIVEN,
  GUILD_HOUSE_CHANGED,
  GUILD_INFO_CHANGED,
  GUILD_LEFT,
  GUILD_LIST_CHANGED,
  GUILD_MEMBERS_CHANGED,
  GUILD_SKILL_CHANGED,
  GUILD_SKILL_POINTS_CHANGED,
  PERSONAL_SKILL_CHANGED,
} from './events.ts';
import { FamilyActivityModel } from './FamilyActivityModel.ts';
import { FamilyBossModel } from './FamilyBossModel.ts';
import { FamilyDonateModel } from './FamilyDonateModel.ts';
import { FamilyTaskModel } from './FamilyTaskModel.ts';
import { GuildSkills } from './GuildSkills.ts';
import { GuildItem, GuildRed, HousePage } from './tables.ts';

export { SkillKind } from './GuildSkills.ts';
export * from './tables.ts';

/** In the order of `HousePage`. */
const HOUSE_PAGES = ['FamilyHuZhuView', 'FamilyHouseBoxView', 'FamilyHousePacketView', 'FamilyHouseLogView'];

/** The player's guild: its members, skills and house, and the models of what is played in it. */
export class FamilyModel extends GuildSkills {
  /** What a post may permit: to appoint, to answer applications, to kick out, to write the notice, to hand out boxes. */
  static readonly ORDER_1 = 1;
  static readonly ORDER_2 = 2;
  static readonly ORDER_3 = 3;
  static readonly ORDER_4 = 4;
  static readonly ORDER_7 = 7;

  readonly boss = new FamilyBossModel(this);
  readonly donate = new FamilyDonateModel(this);
  readonly activity = new FamilyActivityModel(this, this.donate);
  readonly task = new FamilyTaskModel(this);

  boxes: FamilyBox[] = [];
  /** The newest first. */
  boxLogs: FamilyBoxLog[] = [];
  packets: FamilyPacket[] = [];
  /** How many red packets the player may still hand out today. */
  packetsLeft = 0;
  /** The box that is chosen for handing out, and the receiver's head on the stage. */
  boxInfo: FamilyBox | null = null;
  rolePoint: Point | null = null;
  btnIdx = 0;

  constructor() {
    super();
    observer.on(NEXT_DAY, this.requestMasterGift, this);
  }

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

  // ---- the house ----

  getHousePanelClassByKey(index: number): ViewClass | undefined {
    return findClass(HOUSE_PAGES[index] ?? '') as ViewClass | undefined;
  }
  /** What members have shared with this guild. */
  getHelpGifts(): HelpGift[] {
    return bigRGiftModel.getFamilyZhuLiData().filter(({ info }) => info.familyId === this.familyId);
  }
  /** The oldest red packet from which the player can still take a share. */
  getOpenPacket(): FamilyPacket | undefined {
    return this.packets.find(({ left, taken }) => left > 0 && !taken);
  }
  /** Whether a page of the guild house has a red dot; without a page, whether any has. */
  getHousRedByType(page?: number): boolean {
    if (!this.familyInfo) return false;
    const reds: Record<number, boolean> = {
      [HousePage.help]: this.getHelpGifts().some(({ type, info }) => bigRGiftModel.checkCanGet(type, info)),
      [HousePage.boxes]: this.boxes.length > 0 && this.getSelfCanOrder(FamilyModel.ORDER_7),
      [HousePage.packets]: !!this.getOpenPacket(),
    };
    return page === undefined ? Object.values(reds).includes(true) : !!reds[page];
  }

  n_3236({ boxes, logs }: Msg<3236>): void {
    this.boxes = boxes ?? [];
    this.boxLogs = logs ?? [];
    this.boxInfo = this.boxes.find(({ id }) => id === this.boxInfo?.id) ?? null;
    observer.post(GUILD_HOUSE_CHANGED);
  }
  n_3238({ boxId }: Msg<3238>): void {
    observer.post(GUILD_BOX_GIVEN, boxId);
  }
  n_3243({ packets, sendsLeft }: Msg<3243>): void {
    this.packets = packets ?? [];
    this.packetsLeft = sendsLeft;
    observer.post(GUILD_HOUSE_CHANGED);
  }
}

export const familyModel = new FamilyModel();

function leadToGuilds(this: Component): void {
  this.close();
  linkModel.showGuildView();
}
/**
 * For the `onOpen` of views that only members may see, as jumps lead everybody there. True for a player without a guild:
 * the view closes, and he is shown the guilds that he can join.
 */
export function turnAwayGuildless(view: Component): boolean {
  if (familyModel.familyInfo) return false;
  loopMgr.doNextFrame(leadToGuilds, view);
  return true;
}
