import { Module } from '#core/jumps/modules';
import type { HouseBossHurt, HouseBossInfo, HouseBossInvitation } from '#protocol/houseBoss';
import type { Msg } from '#protocol/wire';
import { lanTxt, netSender, observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CURRENCY_CHANGED, PLAY_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { whenIdle } from '#core/play/whenIdle';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { common, commonNum, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { classNamed } from '#core/views/classes';
import { ui } from '#core/views/UIMgr';
import { HouseRed, wedRoom } from '#module/house/WedRoomModel';
import {
  HELPERS_INVITED,
  HOUSE_BOSS_CHANGED,
  HOUSE_BOSS_COUNTS_CHANGED,
  HOUSE_BOSS_HURT,
  HOUSE_BOSS_STRUCK,
  STRIKES_BOUGHT,
} from './events.ts';
import { BossConst } from './tables.ts';

/**
 * A little higher, a guild's call for help would cover the notice's button; a little lower, the notice would hide the
 * text of an open question.
 */
const NOTICE = { horizontalCenter: 0, top: 254 } as const;

/** The boss of the shown house. */
export class WedBossModel extends BaseModel {
  /** The owner of the house. */
  basePlayerId = 0;
  isBossOpen = false;
  bossHp = 0;
  /** The server time at which a defeated boss comes back. */
  bossAliveTime = 0;
  bossInfo: { readonly hurtInfo: readonly HouseBossHurt[] } = { hurtInfo: [] };

  // ---- the player ----

  /** Free strikes that are left. */
  attackTimes = 0;
  /** How often the player has bought strikes today. */
  buyTimes = 0;
  /** The time in which the player deals double damage. */
  doubleStartTime = 0;
  doubleEndTime = 0;
  /** The damage of the last strike. */
  damage = 0;
  /** Rewards that the player has got for final blows, and for places in rankings. */
  killTimes = 0;
  rankTimes = 0;
  /** Whether the player is on his way to the boss in the house of `linkPlayerId`. */
  linkIdx = false;
  linkPlayerId = 0;
  private invitations: readonly HouseBossInvitation[] = [];

  constructor() {
    super();
    observer.on(PLAY_CHANGED, this.playChanged, this);
  }
  /** Outside the houses the way to a boss ends, so that a later visit doesn't lead to it. */
  private playChanged(): void {
    if (userModel.playsType !== Play.house) this.linkIdx = false;
  }

  override bindRedCheck(): void {
    const events = [HOUSE_BOSS_CHANGED, HOUSE_BOSS_HURT, HOUSE_BOSS_STRUCK, CURRENCY_CHANGED];
    redMgr.bindCheck(HouseRed.boss, events, () => this.canStrikeOwn());
  }
  /** Whether the player's own boss is alive, and he can pay for a strike. */
  private canStrikeOwn(): boolean {
    const isOwn = this.basePlayerId === userModel.playerid;
    return isOwn && this.isBossOpen && this.bossHp > 0 && this.hasStrike();
  }

  get isDouble(): boolean {
    return this.doubleEndTime > svrTmModel.serverTime;
  }
  /** The boss's remaining hit points, from 0 to 1. */
  get lifeShare(): number {
    const full = commonNum(BossConst.fullHp);
    return full > 0 ? Math.min(1, Math.max(0, this.bossHp / full)) : 0;
  }
  get strikePrice(): Pair | undefined {
    return firstCost(common(BossConst.strike));
  }
  hasStrike(): boolean {
    const { key = 0, value = 0 } = this.strikePrice ?? {};
    return this.attackTimes + itemModel.getCountById(key) >= value;
  }
  checkIsShare(playerId: number, kind: number): boolean {
    return this.invitations.some((one) => one.playerId === playerId && one.kind === kind);
  }

  /** Leads to the player's own boss, wherever he is. */
  goToOwn(): void {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.houseBoss, true)) return;
    if (!wedRoom.hasHouse) return void linkModel.doLinkTo(Module.house);
    this.linkIdx = true;
    this.linkPlayerId = userModel.playerid;
    if (userModel.playsType !== Play.house) wedRoom.toSvrGetWedInfo();
    else if (wedRoom.isVisitOther) wedRoom.travel.goHome();
    else this.followLink();
  }
  /** Goes on to the boss once the house has arrived. */
  followLink(): void {
    const { linkIdx, linkPlayerId, bossHp } = this;
    if (!linkIdx || this.basePlayerId !== linkPlayerId) return;
    this.linkIdx = false;
    if (bossHp > 0) netSender.c_9168(linkPlayerId);
    else ui.showMsg(lanTxt.k_2309);
  }

  // ---- messages ----

  show(ownerId: number, { isBossOpen, bossHp, bossAliveTime }: HouseBossInfo): void {
    if (ownerId !== this.basePlayerId) this.bossInfo = { hurtInfo: [] };
    this.basePlayerId = ownerId;
    this.isBossOpen = isBossOpen === 1;
    Object.assign(this, { bossHp, bossAliveTime });
    observer.post(HOUSE_BOSS_CHANGED);
  }
  hurt({ bossHp, bossAliveTime }: Pick<HouseBossInfo, 'bossHp' | 'bossAliveTime'>): void {
    Object.assign(this, { bossHp, bossAliveTime });
    observer.post(HOUSE_BOSS_HURT);
  }

  n_9167({ ownerId, bossInfo, hurtInfo, attackTimes, doubleStartTime, doubleEndTime }: Msg<9167>): void {
    if (!bossInfo) return;
    this.basePlayerId = ownerId;
    this.bossInfo = { hurtInfo: hurtInfo ?? [] };
    Object.assign(this, { attackTimes, doubleStartTime, doubleEndTime });
    this.show(ownerId, bossInfo);
  }
  n_9169({ ownerId }: Msg<9169>): void {
    if (ownerId === this.basePlayerId) ui.show(classNamed('WedBossView'));
  }
  n_9171({ invitations }: Msg<9171>): void {
    this.invitations = invitations ?? [];
    observer.post(HELPERS_INVITED);
  }
  n_9173({ damage, attackTimes }: Msg<9173>): void {
    Object.assign(this, { damage, attackTimes });
    observer.post(HOUSE_BOSS_STRUCK);
  }
  n_9174({ ownerId, bossInfo, hurtInfo }: Msg<9174>): void {
    if (!bossInfo || ownerId !== this.basePlayerId) return;
    this.bossInfo = { hurtInfo: hurtInfo ?? [] };
    this.hurt(bossInfo);
  }
  n_9175({ killTimes, rankTimes }: Msg<9175>): void {
    Object.assign(this, { killTimes, rankTimes });
    observer.post(HOUSE_BOSS_COUNTS_CHANGED);
  }
  n_9177({ buyTimes }: Msg<9177>): void {
    this.buyTimes = buyTimes;
    observer.post(STRIKES_BOUGHT);
  }
  n_9186(friend: Msg<9186>): void {
    // With a container the notice gets no background, which would take the player's next tap.
    whenIdle(() =>
      openNamed('WedBossMsgView', { params: [friend], layoutOffset: NOTICE, container: ui.popLayer }),
    );
  }
}

export const wedBossModel = new WedBossModel();
