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
import type { Point } from '#engine';
import { lanTxt, observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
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
import { Play } from '#core/play/playTypes';
import { type Look, looks } from '#core/player/looks';
import { type PropDict, PropUtil, type PropVo } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { formula } from '#core/tables/Formula';
import { ComUtil } from '#core/util/ComUtil';
import { MathUtil } from '#core/util/MathUtil';
import { openNamed } from '#core/views/openNamed';
import { gfModel } from '#module/friend/GoodFriendModel';
import { GODDESS_ADDED, GODDESSES_RECEIVED } from '#module/goddess/events';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import { wedModel } from '#module/marriage/WedModel';
import { ui } from '#core/views/UIMgr';
import { MoveUtil } from '#scene/move/MoveUtil';
import { myPlayer } from '#scene/world';
import {
  FURNITURE_PLACED,
  FURNITURE_PREVIEWED,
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
import { canActAtGate, canHandIn } from './gateTasks.ts';
import { HomeCatalog, type HomeGroups, type HomeTab, orderGoods } from './HomeCatalog.ts';
import { housePlan } from './housePlan.ts';
import { HouseTravel } from './HouseTravel.ts';
import { NewPieces } from './NewPieces.ts';
import {
  GIFT_TIP,
  GiftRecord,
  type HomeRow,
  HouseRed,
  HouseStyle,
  type KeeperLevelRow,
  KeeperLine,
  REQUEST_NOTICE,
} from './tables.ts';

export type { HomeTab } from './HomeCatalog.ts';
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
  /** The owner. */
  readonly playerId: number;
  readonly housePlayers: readonly HousePlayer[];
  /** Whether the house stands on another server. */
  readonly isCross: boolean;
}

/** Diamonds and coins. The shop's red dot is only for goods that are paid with the money of the house. */
const COMMON_MONEY: readonly number[] = [1, 2];

/** The couple's house: what the player owns there, and which house the map shows. */
export class WedRoomModel extends BaseModel {
  readonly mapId = housePlan.mapId;
  readonly myRolePoint = housePlan.myRolePoint;
  readonly keeperPoint = housePlan.keeperPoint;
  readonly typeIds = housePlan.typeIds;
  readonly typesNums = housePlan.typesNums;
  readonly topIds = housePlan.topIds;
  readonly walkCenter = housePlan.walkCenter;
  readonly initPoint = housePlan.initPoint;

  // ---- the own house ----

  /** The player's furniture and housekeepers. */
  actFurnitVo: HouseItem[] = [];
  /** The ids of `actFurnitVo`. */
  actFurniture: number[] = [];
  /** The placed furniture, and the housekeeper at work. */
  wearFurnitIds: readonly number[] = [];
  private readonly catalog = new HomeCatalog();
  private readonly newPieces = new NewPieces();
  /** The id of the piece that was bought last: it can be placed with one tap. */
  newBuyIds = 0;
  /** The level that the decoration has reached, a row of `marriageHomeLevel`. */
  level = 0;
  activeLevels: readonly number[] = [];
  notReadGiftRecord = 0;
  giftAskRequest: readonly FurnitureRequest[] = [];
  giftLogs: readonly FurnitureLog[] = [];
  visitLogs: readonly HouseVisit[] = [];
  /** Pieces for which the player has asked his partner. */
  suoyaoIds: number[] = [];
  /** The partner's furniture. */
  otherIds: readonly number[] = [];
  /** Whether gifts to the partner are allowed. */
  isOpen = true;

  // ---- the screen of the house ----

  /** Whether this is the first visit, which begins with a ceremony. */
  isFirstOpenRoom = false;
  isWedRoomFirst = true;
  isDressClick = false;
  /** 1 while the placement screen is open. */
  tabType = 0;
  /** The placement screen was opened. */
  isOpenDressPal = false;
  /** The placement screen has just closed. */
  isJustCloseDress = false;
  private previewed: HomeRow | null = null;
  /** A panel has to open once the player is in the house. */
  mainClickGo = false;
  /** The panel to open: `REQUEST_NOTICE` for the partner's requests, any other value for the placement screen. */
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
  /** Whether the player has opened his house. */
  get hasHouse(): boolean {
    return moduleTaskModel.moduleIsInOpenList(Module.house);
  }
  taskBtnRed(): boolean {
    return this.isUnlocked && canHandIn();
  }
  getWedRoomRed(): boolean {
    return this.isUnlocked && !this.hasHouse && canActAtGate();
  }
  /**
   * Whether a piece can be bought with the money of the house. Without an id, any furniture counts that has no other
   * price besides.
   */
  checkShopRed(id = -1): boolean {
    if (!this.isUnlocked || !this.hasHouse) return false;
    const isFitting = ({ id: own, cost: [price] }: HomeRow): boolean =>
      !!price &&
      !COMMON_MONEY.includes(Number(price.key)) &&
      !this.hasFurniture(own) &&
      ComUtil.checkItemIsEnough([price], false);
    const row = config.marriageHome.get(id);
    if (id !== -1) return !!row && isFitting(row);
    return config.marriageHome.list.some(
      (one) => one.style === HouseStyle.furniture && !one.cost1.length && isFitting(one),
    );
  }

  getSendRed(): boolean {
    return this.newPieces.hasFurniture;
  }
  /** Whether a housekeeper can be upgraded: the one with the id, or any of the player's. */
  checkKeeperRed(id?: number): boolean {
    if (id !== undefined) return this.getSingleKeeperRed(id);
    return this.ownedRows.some((row) => row.style === HouseStyle.keeper && this.getSingleKeeperRed(row.id));
  }
  getSingleKeeperRed(id: number): boolean {
    const FURNITURE_LV = this.getFurnInfo(id)?.level;
    const row = FURNITURE_LV === undefined ? undefined : this.getKeeperUpCfg(FURNITURE_LV);
    return (
      !!row &&
      ComUtil.checkItemIsEnough(row.item, 1, false) &&
      this.getDecorationNum() >= formula.run(row.needDecoration, { FURNITURE_LV })
    );
  }

  // ---- the catalog ----

  get furnCfgs(): HomeGroups {
    return this.catalog.furniture;
  }
  get keeperCfgs(): HomeGroups {
    return this.catalog.keepers;
  }
  initFurnitureCfg(): void {
    this.catalog.load();
  }
  getShopTabs(style: number): HomeTab[] {
    return this.catalog.tabsOf(style);
  }
  /** The goods of a group: see `orderGoods` for their order. */
  getShopVoByIdx(
    group: number,
    style: number,
    missingFirst: number | boolean = 0,
    newFirst = false,
  ): HomeRow[] {
    const owned = {
      isPlaced: (id: number) => this.wearFurnitIds.includes(id),
      isOwned: (id: number) => this.hasFurniture(id),
      isNew: (id: number) => this.sendIds.includes(id),
    };
    return orderGoods(this.catalog.goodsOf(group, style), owned, !!missingFirst, newFirst);
  }
  /** The housekeepers of a group, in the order of the table. */
  getKeepers(group: number): HomeRow[] {
    return this.catalog.goodsOf(group, HouseStyle.keeper);
  }
  /** The pieces that the shop recommends. */
  getNewByShop(): HomeRow[] {
    return config.marriageHome.list.filter(({ id, isNew }) => isNew && !this.hasFurniture(id));
  }
  getKeeperUpCfg(level: number): KeeperLevelRow | undefined {
    return config.housekeeperLevel.get(level);
  }

  // ---- the player's pieces ----

  hasFurniture(id: number): boolean {
    return this.actFurniture.includes(id);
  }
  getFurnInfo(id: number): HouseItem | undefined {
    return this.actFurnitVo.find((item) => item.id === id);
  }
  setFurnitIds(items: readonly HouseItem[]): void {
    this.actFurniture = items.map(({ id }) => id);
  }
  private get ownedRows(): HomeRow[] {
    return this.actFurniture.flatMap((id) => config.marriageHome.get(id) ?? []);
  }
  /** The decoration of all pieces, placed or not. */
  getDecorationNum(): number {
    return this.ownedRows.reduce((sum, { decoration }) => sum + decoration, 0);
  }
  getDecorateProp(id: number): PropVo[] {
    return PropUtil.getPropVos(config.marriageHome.get(id)?.prop);
  }
  /** The sum of the attributes of all furniture, or of all housekeepers. */
  getFurnitureProp(style: number): PropDict {
    const sums: PropDict = {};
    for (const { id, prop } of this.ownedRows.filter((row) => row.style === style)) {
      const FURNITURE_LV = this.getFurnInfo(id)?.level ?? 0;
      for (const [key, value] of Object.entries(PropUtil.getPropDict(prop, { FURNITURE_LV })))
        sums[Number(key)] = (sums[Number(key)] ?? 0) + value;
    }
    return sums;
  }
  /** Ends the offer to place the last purchase, once that piece was placed or bought again. */
  checkNewBuyIds(id: number): void {
    if (this.newBuyIds === id) this.newBuyIds = 0;
  }

  get sendIds(): readonly number[] {
    return this.newPieces.ids;
  }
  get sendTabIds(): readonly number[] {
    return this.newPieces.latest;
  }
  get tabStatus(): Record<number, boolean> {
    return this.newPieces.groups;
  }
  set tabStatus(groups: Record<number, boolean>) {
    this.newPieces.groups = groups;
  }
  setTabIdxRed(): void {
    this.newPieces.markGroups();
  }
  deleteSendIds(id: number): void {
    this.newPieces.remove(id);
  }

  /** The power that the house adds at a level. */
  getTotalFight(level = this.level): number {
    const sources = [
      this.getFurnitureProp(HouseStyle.furniture),
      this.getFurnitureProp(HouseStyle.keeper),
      level ? config.marriageHomeLevel.get(level)?.prop : null,
    ];
    return sources.reduce<number>((sum, source) => sum + PropUtil.getCombat(source), 0);
  }
  /** The most items that one upgrade of the wedding ring can use: those that its screen shows for the next level. */
  getMaxItemNum(): number {
    const { ringLevel = 0, ringStage = 0 } = wedModel.ring ?? {};
    const { cost } = config.marriageringLevel.getCfgByProp('level', ringLevel) ?? {};
    return Math.max(0, (cost || 0) - ringStage);
  }

  // ---- the places in the house ----

  /** The piece that the placement screen shows for a try. */
  get dressInfo(): HomeRow | null {
    return this.previewed;
  }
  set dressInfo(row: HomeRow | null) {
    if (row === this.previewed) return;
    this.previewed = row;
    observer.post(FURNITURE_PREVIEWED);
  }
  /** Whether a piece of the type is placed in the own house. */
  checkWear(type: number): boolean {
    return !!this.getDresId(type);
  }
  /** The placed piece of a type: in the own house, or in the shown one. */
  getDresId(type: number, ofShown = false): HomeRow | undefined {
    return this.findPlaced(ofShown, (row) => row.style === HouseStyle.furniture && row.type === type);
  }
  getKeeperCfg(ofShown = false): HomeRow | undefined {
    return this.findPlaced(ofShown, ({ style }) => style === HouseStyle.keeper);
  }
  private placedIn(shown: boolean): readonly number[] {
    return shown ? (this.visitInfo?.wears ?? []) : this.wearFurnitIds;
  }
  private findPlaced(ofShown: boolean, fits: (row: HomeRow) => boolean): HomeRow | undefined {
    return this.placedIn(ofShown)
      .map((id) => config.marriageHome.get(id))
      .find((row) => row && fits(row));
  }
  /** A point from which the hero looks at an empty place. */
  getWalkPoint(type: number): Point | undefined {
    const place = housePlan.walkCenter[type];
    if (!place) return undefined;
    return (myPlayer && MoveUtil.getTargetAroundPoint(myPlayer, place, 120)) ?? { ...place };
  }
  /** The placed furniture of another player's house, while one is shown. */
  getOthehrIds(): readonly number[] {
    return this.isVisitOther ? this.placedIn(true) : [];
  }

  // ---- visitors and friends ----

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

  /** Opens the panel that a notice is about: 13 for the partner's requests, 12 for a gift. */
  showGiftPal(type: number): void {
    this.mainClickGo = true;
    this.mainType = type;
    if (userModel.playsType === Play.house) this.checkOpenOtherPanel();
    else this.toSvrGetWedInfo();
  }
  /** Opens the panel that a notice has asked for. */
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
    this.showRequestTip();
    observer.post(OWN_HOUSE_ARRIVED);
    observer.post(HOUSE_CHANGED);
  }

  n_9109({ housePlayers, ...house }: Msg<9109>): void {
    const before = this.visitInfo?.playerId ?? 0;
    const isNew = house.playerId !== userModel.playerid && house.playerId !== before;
    if (isNew) ui.showMsg(lanTxt.k_2451, [house.name]);
    this.showHouse({ ...house, housePlayers: housePlayers ?? [], isCross: false });
  }
  /** Shows a house on the map, or updates the shown one. */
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
    this.addPieces([furniture]);
    this.level = level;
    this.newPieces.add([id]);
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
      this.addPieces(missing.map((id) => ({ id, level: 0, exp: 0 })));
      this.newPieces.add(furnitureIds);
    }
    this.updateMinInfo(this.giftLogs);
    observer.post(HOUSE_FURNISHED);
    observer.post(HOUSE_CHANGED);
  }
  private addPieces(items: readonly HouseItem[]): void {
    const isKnown = ({ id }: HouseItem): boolean => items.some((item) => item.id === id);
    this.actFurnitVo = [...this.actFurnitVo.filter((item) => !isKnown(item)), ...items];
    this.setFurnitIds(this.actFurnitVo);
  }
  /** Shows a tip on the main screen while the log has an unread gift. Refusals of the partner don't count. */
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
    this.showRequestTip();
    observer.post(REQUESTS_CHANGED);
  }
  /** Shows a tip on the main screen for the partner's requests. In the house they have a button instead. */
  private showRequestTip(): void {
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
    this.addPieces([furniture]);
    observer.post(KEEPER_RAISED);
  }
}

export const wedRoom = new WedRoomModel();
