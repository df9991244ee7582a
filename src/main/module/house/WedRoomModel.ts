import { Module } from '#core/jumps/modules';
import type { ChatMsg } from '#protocol/chat';
import type { FriendInfo } from '#protocol/friend';
import type {
  FurnitureLog,
  FurnitureRequest,
  HouseInfo,
  HouseItem,
  HousePlayer,
  HouseVisit,
} from '#protocol/house';
import type { Msg } from '#protocol/wire';
import { lanTxt, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import {
  CURRENCY_CHANGED,
  ITEMS_CHANGED,
  MODULE_CLAIMED,
  PLAY_CHANGED,
  UNLOCK_TASK_PROGRESS,
  UNLOCK_TASKS_CHANGED,
} from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { type Look, looks } from '#core/player/looks';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { MathUtil } from '#core/util/MathUtil';
import { openNamed } from '#core/views/openNamed';
import { gfModel } from '#module/friend/GoodFriendModel';
import { GODDESS_ADDED, GODDESSES_RECEIVED } from '#module/goddess/events';
import { goddessModel } from '#module/goddess/GoddessModel';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import { wedModel } from '#module/marriage/WedModel';
import { ui } from '#core/views/UIMgr';
import {
  FURNITURE_PLACED,
  HOUSE_CHANGED,
  HOUSE_FURNISHED,
  HOUSE_PANEL_WANTED,
  HOUSE_SHOWN,
  KEEPER_RAISED,
  NEW_PIECES_SEEN,
  OWN_HOUSE_ARRIVED,
  REQUESTS_CHANGED,
  SHOWN_FURNITURE_CHANGED,
  VISITORS_CHANGED,
} from './events.ts';
import { housePlan } from './housePlan.ts';
import { HouseTravel } from './HouseTravel.ts';
import { OwnFurniture } from './OwnFurniture.ts';
import {
  GIFT_TIP,
  GiftRecord,
  type HomeRow,
  HouseRed,
  HouseStyle,
  KeeperLine,
  REQUEST_NOTICE,
} from './tables.ts';

export type { HomeTab } from './OwnFurniture.ts';
export type { FootprintRow, HomeLevelRow, HomeRow, KeeperLevelRow } from './tables.ts';
export {
  GIFT_TIP,
  GiftRecord,
  HOUSE_MONEY,
  HouseConst,
  HouseRed,
  HouseStyle,
  REQUEST_NOTICE,
} from './tables.ts';

/** The house that is shown on the map. */
export interface ShownHouse extends Readonly<HouseInfo> {
  /** Its owner. */
  readonly playerId: number;
  readonly housePlayers: readonly HousePlayer[];
  /** It stands on another server. */
  readonly isCross: boolean;
}

const GODDESS_TASK = 3;
const HAND_IN = 1;
/** A shop's dot is for what is paid with the money of the house. */
const EVERYDAY_MONEY: readonly number[] = [1, 2];

/** The couple's house: what the player owns there, and which house the map shows. */
export class WedRoomModel extends OwnFurniture {
  readonly mapId = housePlan.mapId;
  readonly myRolePoint = housePlan.myRolePoint;
  readonly keeperPoint = housePlan.keeperPoint;
  readonly typeIds = housePlan.typeIds;
  readonly typesNums = housePlan.typesNums;
  readonly topIds = housePlan.topIds;
  readonly walkCenter = housePlan.walkCenter;
  readonly initPoint = housePlan.initPoint;

  // ---- the own house ----

  /** The level that the decoration has reached, a row of `marriageHomeLevel`. */
  level = 0;
  activeLevels: readonly number[] = [];
  notReadGiftRecord = 0;
  giftAskRequest: readonly FurnitureRequest[] = [];
  giftLogs: readonly FurnitureLog[] = [];
  visitLogs: readonly HouseVisit[] = [];
  /** Ids of the partner's furniture. */
  otherIds: readonly number[] = [];
  /** Gifts to the partner are allowed. */
  isOpen = true;

  // ---- its screen ----

  /** The first visit, with its ceremony. */
  isFirstOpenRoom = false;
  isWedRoomFirst = true;
  isDressClick = false;
  /** The placement screen was opened; it has just closed. */
  isOpenDressPal = false;
  isJustCloseDress = false;
  /** A panel opens once the house is there: `REQUEST_NOTICE` the partner's requests, others the placement screen. */
  mainClickGo = false;
  mainType = -1;

  // ---- the house that is shown ----

  visitInfo: ShownHouse | null = null;
  lastVisitorInfo: ShownHouse | null = null;
  isVisitOther = false;
  readonly travel = new HouseTravel(() => this.visitInfo?.playerId);

  constructor() {
    super();
    observer.on(PLAY_CHANGED, this.playChanged, this);
  }
  /** Drops the wanted panel of a visit that didn't come about, for example after a lost connection. */
  private playChanged(): void {
    if (userModel.playsType !== Play.house) this.mainClickGo = false;
  }

  // ---- red dots ----

  override bindRedCheck(): void {
    const { house, gate, logs, requests, newPieces, shop, keepers } = HouseRed;
    // Some of these keys are declared by other features that live in the house.
    redMgr.bindCheck(
      house,
      Object.values(HouseRed).filter((key) => key !== house),
    );
    redMgr.bindCheck(logs, [OWN_HOUSE_ARRIVED, HOUSE_FURNISHED], () => this.getRoomRed());
    redMgr.bindCheck(requests, [OWN_HOUSE_ARRIVED, REQUESTS_CHANGED], () => this.getSuoYao());
    redMgr.bindCheck(newPieces, [HOUSE_FURNISHED, NEW_PIECES_SEEN], () => this.getSendRed());
    const progress = [UNLOCK_TASKS_CHANGED, UNLOCK_TASK_PROGRESS, MODULE_CLAIMED];
    const goddesses = [GODDESSES_RECEIVED, GODDESS_ADDED];
    redMgr.bindCheck(gate, [...goddesses, CURRENCY_CHANGED, ...progress], () => this.getWedRoomRed());
    const prices = [ITEMS_CHANGED, 'marriageHome.cost'] as const;
    const bought = [OWN_HOUSE_ARRIVED, HOUSE_FURNISHED, CURRENCY_CHANGED];
    redMgr.bindCheck(shop, [prices, ...bought], () => this.checkShopRed());
    const upgrades = [ITEMS_CHANGED, 'housekeeperLevel.item'] as const;
    redMgr.bindCheck(keepers, [upgrades, KEEPER_RAISED, HOUSE_FURNISHED], (id?: number) =>
      this.checkKeeperRed(id),
    );
  }

  getRoomRed(): boolean {
    return this.notReadGiftRecord > 0;
  }
  getSuoYao(): boolean {
    return this.giftAskRequest.length > 0;
  }
  private get isUnlocked(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.house);
  }
  /** The player has opened his house. */
  get hasHouse(): boolean {
    return moduleTaskModel.moduleIsInOpenList(Module.house);
  }
  /** The first task's items can be handed in. */
  taskBtnRed(): boolean {
    const rows = moduleTaskModel.tasksOf(Module.house);
    if (!this.isUnlocked || !rows[0] || moduleTaskModel.taskIsComplete(rows[0].id)) return false;
    const { target = 0, param } = rows.findLast(({ taskType }) => taskType === HAND_IN) ?? rows[0];
    return itemModel.getCountById(target) >= param;
  }
  /** The house can be opened, or its first task be done. */
  getWedRoomRed(): boolean {
    if (!this.isUnlocked || this.hasHouse) return false;
    const rows = moduleTaskModel.tasksOf(Module.house);
    const isDone = (id = 0): boolean => moduleTaskModel.taskIsComplete(id);
    if (!isDone(rows[0]?.id)) return this.taskBtnRed();
    const goddesses = rows.findLast(({ taskType }) => taskType === GODDESS_TASK);
    return !!goddesses && isDone(goddesses.id) && goddessModel.actGodDess.length >= goddesses.param;
  }
  /** A piece can be bought with the money of the house; without an id one that has no other price. */
  checkShopRed(id = -1): boolean {
    if (!this.isUnlocked || !this.hasHouse) return false;
    const isFitting = ({ id: own, cost: [price] }: HomeRow): boolean =>
      !!price &&
      !EVERYDAY_MONEY.includes(Number(price.key)) &&
      !this.hasFurniture(own) &&
      ComUtil.checkItemIsEnough([price], false);
    const row = config.marriageHome.get(id);
    if (id !== -1) return !!row && isFitting(row);
    return config.marriageHome.list.some(
      (one) => one.style === HouseStyle.furniture && !one.cost1.length && isFitting(one),
    );
  }

  // ---- what the house is worth ----

  /** The combat power that the house adds. */
  getTotalFight(): number {
    const level = this.level ? config.marriageHomeLevel.get(this.level)?.prop : null;
    const sources = [
      this.getFurnitureProp(HouseStyle.furniture),
      this.getFurnitureProp(HouseStyle.keeper),
      level,
    ];
    return sources.reduce<number>((sum, source) => sum + PropUtil.getCombat(source), 0);
  }
  /** How many items the ring takes at once: no more than it needs for its last level. */
  getMaxItemNum(): number {
    const { ringLevel = 0, ringStage = 0 } = wedModel.ring ?? {};
    const levels = config.marriageringLevel.list.filter(({ level }) => level >= ringLevel);
    return Math.max(0, levels.reduce((sum, { cost }) => sum + (cost || 0), 0) - ringStage);
  }

  // ---- what is placed ----

  /** The piece of a type in the own house, or in the one that is shown. */
  getDresId(type: number, ofShown = false): HomeRow | undefined {
    return this.placedAmong(this.placedIn(ofShown), type);
  }
  getKeeperCfg(ofShown = false): HomeRow | undefined {
    return this.rowAmong(this.placedIn(ofShown), ({ style }) => style === HouseStyle.keeper);
  }
  private placedIn(shown: boolean): readonly number[] {
    return shown ? (this.visitInfo?.wears ?? []) : this.wearFurnitIds;
  }
  /** The furniture of the other house, while one is shown. */
  getOthehrIds(): readonly number[] {
    return this.isVisitOther ? this.placedIn(true) : [];
  }

  // ---- who is there ----

  getOtherBodyRes(player: HousePlayer): Look {
    return looks.of(player, false, false);
  }
  getTargetVoInfo(): { readonly id: number } {
    return { id: this.visitInfo?.playerId ?? 0 };
  }
  /** The player's friends: the partner first, then the strongest. */
  get friends(): FriendInfo[] {
    return [...gfModel.friendList].sort((a, b) => b.mate - a.mate || b.power - a.power);
  }
  /** Index of the shown house's owner among the friends with an open house; -1 if he isn't one. */
  checkVisityMyFriend(): number {
    const open = gfModel.friendList.filter(({ isOpenHouse }) => isOpenHouse);
    return open.findIndex(({ id }) => id === this.visitInfo?.playerId);
  }
  /** Whether a notice is about a player whom this one has blocked: the chat drops it. */
  isPbBlackFriendSys({ notice }: ChatMsg): boolean {
    return !!notice?.ids?.some((id) => gfModel.checkIsPb(id));
  }
  /** A line for the housekeeper, a row of `sysMSG`. */
  getMsgId(): number {
    return KeeperLine.first + MathUtil.random(0, KeeperLine.count - 1);
  }

  // ---- from house to house ----

  /** Enters the own house. */
  toSvrGetWedInfo(): void {
    this.travel.visit(userModel.playerid);
  }
  get isVisitFriend(): boolean {
    return this.travel.isVisitFriend;
  }

  /** Leads to what a notice tells of: 13 the partner's requests, 12 a gift. */
  showGiftPal(type: number): void {
    this.mainClickGo = true;
    this.mainType = type;
    if (userModel.playsType === Play.house) this.checkOpenOtherPanel();
    else this.toSvrGetWedInfo();
  }
  /** The house is there: the panel that was wanted opens. */
  checkOpenOtherPanel(): void {
    if (this.mainClickGo) observer.post(HOUSE_PANEL_WANTED);
  }

  // ---- messages ----

  n_9102({ level, furniture, wearIds, activeLevels, notReadGiftRecord, giftAskRequest }: Msg<9102>): void {
    this.suoyaoIds = [];
    this.level = level;
    this.actFurnitVo = furniture ?? [];
    this.setFurnitIds(this.actFurnitVo);
    this.wearFurnitIds = wearIds;
    this.activeLevels = activeLevels;
    this.notReadGiftRecord = notReadGiftRecord;
    this.giftAskRequest = giftAskRequest ?? [];
    this.tellOfRequests();
    observer.post(OWN_HOUSE_ARRIVED);
    observer.post(HOUSE_CHANGED);
  }

  n_9109({ housePlayers, ...house }: Msg<9109>): void {
    const before = this.visitInfo?.playerId ?? 0;
    const isNew = house.playerId !== userModel.playerid && house.playerId !== before;
    if (isNew) ui.showMsg(lanTxt.k_2451, [house.name]);
    this.showHouse({ ...house, housePlayers: housePlayers ?? [], isCross: false });
  }
  /** Another house, or the same one anew, stands on the map. */
  showHouse(house: ShownHouse): void {
    this.travel.isOnTheWay = false;
    this.lastVisitorInfo = this.visitInfo;
    this.visitInfo = house;
    this.isVisitOther = house.playerId !== userModel.playerid;
    if (this.isVisitOther) this.isFirstOpenRoom = false;
    observer.post(HOUSE_SHOWN);
  }
  n_9110({ playerId, housePlayers }: Msg<9110>): void {
    if (this.visitInfo?.playerId !== playerId) return;
    this.visitInfo = { ...this.visitInfo, housePlayers: housePlayers ?? [] };
    observer.post(VISITORS_CHANGED);
  }
  n_9111({ playerId, wears }: Msg<9111>): void {
    if (this.visitInfo?.playerId !== playerId) return;
    this.visitInfo = { ...this.visitInfo, wears };
    observer.post(SHOWN_FURNITURE_CHANGED);
  }

  n_9113({ wearIds }: Msg<9113>): void {
    const placed = wearIds.filter((id) => !this.wearFurnitIds.includes(id));
    this.wearFurnitIds = wearIds;
    for (const id of placed) this.deleteSendIds(id);
    observer.post(FURNITURE_PLACED);
  }
  n_9115({ furniture, level }: Msg<9115>): void {
    if (!furniture) return;
    const { id } = furniture;
    this.own([furniture]);
    this.level = level;
    this.markNew([id]);
    observer.post(HOUSE_FURNISHED);
    observer.post(HOUSE_CHANGED);
    this.newBuyIds = id;
    const layoutOffset = { horizontalCenter: 0, top: 180 };
    openNamed('WedAlertRwdGetView', { params: [id], layoutOffset, hideCloseImg: true });
  }
  n_9119({ notReadGiftRecord, level, records, furnitureIds }: Msg<9119>): void {
    this.notReadGiftRecord = notReadGiftRecord;
    this.level = level;
    this.giftLogs = records ?? [];
    if (furnitureIds.length) {
      const missing = furnitureIds.filter((id) => !this.hasFurniture(id));
      this.own(missing.map((id) => ({ id, level: 0, exp: 0 })));
      this.markNew(furnitureIds);
    }
    this.updateMinInfo(this.giftLogs);
    observer.post(HOUSE_FURNISHED);
    observer.post(HOUSE_CHANGED);
  }
  private own(items: readonly HouseItem[]): void {
    const isKnown = ({ id }: HouseItem): boolean => items.some((item) => item.id === id);
    this.actFurnitVo = [...this.actFurnitVo.filter((item) => !isKnown(item)), ...items];
    this.setFurnitIds(this.actFurnitVo);
  }
  /** Shows a tip on the main screen while the player hasn't read of a gift. The log also has the partner's refusals. */
  updateMinInfo(records: readonly FurnitureLog[]): void {
    const news = records
      .filter(({ type }) => type === GiftRecord.received || type === GiftRecord.wasRefused)
      .sort((a, b) => b.time - a.time)
      .slice(0, this.notReadGiftRecord);
    const hasGift = news.some(({ type }) => type === GiftRecord.received);
    observer.post(hasGift ? LITTLE_TIP_ADD : LITTLE_TIP_REMOVE, GIFT_TIP, { type: GIFT_TIP });
  }

  n_9104({ visits }: Msg<9104>): void {
    this.visitLogs = visits ?? [];
  }
  n_9117({ giftAskRequest }: Msg<9117>): void {
    this.giftAskRequest = giftAskRequest ?? [];
    this.tellOfRequests();
    observer.post(REQUESTS_CHANGED);
  }
  /** Shows a tip for the partner's requests. In the house a button tells of them. */
  private tellOfRequests(): void {
    const isNews = this.giftAskRequest.length > 0 && userModel.playsType !== Play.house;
    observer.post(isNews ? LITTLE_TIP_ADD : LITTLE_TIP_REMOVE, GIFT_TIP, { type: REQUEST_NOTICE });
  }
  n_9187({ furnitureId }: Msg<9187>): void {
    this.suoyaoIds.push(furnitureId);
    ui.showMsg(lanTxt.furnitureAsked);
  }
  n_9125({ furnitureIds }: Msg<9125>): void {
    this.otherIds = furnitureIds;
  }
  n_9161({ furniture }: Msg<9161>): void {
    if (!furniture) return;
    this.own([furniture]);
    observer.post(KEEPER_RAISED);
  }
}

export const wedRoom = new WedRoomModel();
