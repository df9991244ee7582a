import type { HouseItem } from '#protocol/house';
import type { Point } from '#engine';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { type PropDict, PropUtil, type PropVo } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { formula } from '#core/tables/Formula';
import { ComUtil } from '#core/util/ComUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import { myPlayer } from '#scene/world';
import { FURNITURE_PREVIEWED } from './events.ts';
import { housePlan } from './housePlan.ts';
import { type HomeRow, HouseRed, HouseStyle, type KeeperLevelRow } from './tables.ts';

/** A tab of the shop, of the placement screen or of the housekeepers. */
export interface HomeTab {
  /** The group that it lists. */
  readonly tabIdx: number;
  readonly tabName: string;
}

type Groups = Record<number, HomeRow[]>;

const hasPrice = ({ cost, cost1 }: HomeRow): boolean => cost.length > 0 || cost1.length > 0;

/** The furniture and the housekeepers of the own house, and what there is to buy. */
export abstract class OwnFurniture extends BaseModel {
  actFurnitVo: HouseItem[] = [];
  /** The ids of `actFurnitVo`. */
  actFurniture: number[] = [];
  /** What stands in the house, and the housekeeper at work. */
  wearFurnitIds: readonly number[] = [];

  /** Ids of new pieces that the player hasn't looked at, and of those that came last. */
  sendIds: number[] = [];
  sendTabIds: readonly number[] = [];
  /** The groups with a new piece. */
  tabStatus: Record<number, boolean> = {};
  /** 1 while the placement screen is open. */
  tabType = 0;
  /** Id of the piece that was bought last: it can be placed with one tap. */
  newBuyIds = 0;
  /** Pieces for which the partner has been asked. */
  suoyaoIds: number[] = [];

  furnCfgs: Groups = {};
  keeperCfgs: Groups = {};
  private known: unknown;
  private previewed: HomeRow | null = null;

  /** The piece that is tried in the placement screen. */
  get dressInfo(): HomeRow | null {
    return this.previewed;
  }
  set dressInfo(row: HomeRow | null) {
    if (row === this.previewed) return;
    this.previewed = row;
    observer.post(FURNITURE_PREVIEWED);
  }

  // ---- what there is ----

  initFurnitureCfg(): void {
    const { marriageHome } = config;
    if (this.known === marriageHome) return;
    this.known = marriageHome;
    this.furnCfgs = {};
    this.keeperCfgs = {};
    for (const [id, rows] of Object.entries(marriageHome.getCfgListMapByProp('styleId'))) {
      const isKeepers = rows[0]!.style === HouseStyle.keeper;
      if (isKeepers) rows.sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0));
      (isKeepers ? this.keeperCfgs : this.furnCfgs)[Number(id)] = rows;
    }
  }
  private groupsOf(style: number): Groups {
    this.initFurnitureCfg();
    return style === HouseStyle.keeper ? this.keeperCfgs : this.furnCfgs;
  }

  getShopTabs(style: number): HomeTab[] {
    return Object.entries(this.groupsOf(style)).map(([id, rows]) => ({
      tabIdx: Number(id),
      tabName: rows[0]!.styleName,
    }));
  }
  /** The goods of a group: owned pieces come first, or last with `missingFirst`. `sentFirst` puts new pieces before placed ones. */
  getShopVoByIdx(
    group: number,
    style: number,
    missingFirst: number | boolean = 0,
    sentFirst = false,
  ): HomeRow[] {
    const placed: HomeRow[] = [];
    const missing: HomeRow[] = [];
    const owned: HomeRow[] = [];
    for (const row of this.groupsOf(style)[group] ?? []) {
      if (!hasPrice(row)) continue;
      if (this.wearFurnitIds.includes(row.id)) placed.push(row);
      else (this.hasFurniture(row.id) ? owned : missing).push(row);
    }
    const isNew = ({ id }: HomeRow): boolean => sentFirst && this.sendIds.includes(id);
    const fresh = owned.filter(isNew);
    const rest = owned.filter((row) => !isNew(row));
    const all = sentFirst && owned.length ? [...fresh, ...placed, ...rest] : [...owned, ...placed];
    return missingFirst ? [...missing, ...all] : [...all, ...missing];
  }
  /** The housekeepers of a group, in the order of the table. */
  getKeepers(group: number): HomeRow[] {
    return (this.groupsOf(HouseStyle.keeper)[group] ?? []).filter(hasPrice);
  }
  /** What the shop recommends. */
  getNewByShop(): HomeRow[] {
    return config.marriageHome.list.filter(({ id, isNew }) => isNew && !this.hasFurniture(id));
  }
  getKeeperUpCfg(level: number): KeeperLevelRow | undefined {
    return config.housekeeperLevel.get(level);
  }

  // ---- what the player has ----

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
  /** Stored pieces count as much as placed ones. */
  getDecorationNum(): number {
    return this.ownedRows.reduce((sum, { decoration }) => sum + decoration, 0);
  }
  getDecorateProp(id: number): PropVo[] {
    return PropUtil.getPropVos(config.marriageHome.get(id)?.prop);
  }
  /** Attributes that all owned pieces or all housekeepers add up to. */
  getFurnitureProp(style: number): PropDict {
    const sums: PropDict = {};
    for (const { id, prop } of this.ownedRows.filter((row) => row.style === style)) {
      const FURNITURE_LV = this.getFurnInfo(id)?.level ?? 0;
      for (const [key, value] of Object.entries(PropUtil.getPropDict(prop, { FURNITURE_LV })))
        sums[Number(key)] = (sums[Number(key)] ?? 0) + value;
    }
    return sums;
  }

  // ---- where it stands ----

  checkWear(type: number): boolean {
    return !!this.placedAmong(this.wearFurnitIds, type);
  }
  protected placedAmong(ids: readonly number[], type: number): HomeRow | undefined {
    return this.rowAmong(ids, (row) => row.style === HouseStyle.furniture && row.type === type);
  }
  protected rowAmong(ids: readonly number[], fits: (row: HomeRow) => boolean): HomeRow | undefined {
    const id = ids.find((one) => {
      const row = config.marriageHome.get(one);
      return row && fits(row);
    });
    return config.marriageHome.get(id);
  }
  /** A point from which the hero looks at a place that is still empty. */
  getWalkPoint(type: number): Point | undefined {
    const place = housePlan.walkCenter[type];
    if (!place) return undefined;
    return (myPlayer && MoveUtil.getTargetAroundPoint(myPlayer, place, 120)) ?? { ...place };
  }

  // ---- what is new ----

  protected markNew(ids: readonly number[]): void {
    this.sendIds.push(...ids.filter((id) => !this.sendIds.includes(id)));
    this.sendTabIds = ids;
    this.setTabIdxRed();
  }
  setTabIdxRed(): void {
    for (const id of this.sendTabIds) {
      const row = config.marriageHome.get(id);
      if (row) this.tabStatus[row.styleId] = true;
    }
  }
  /** The player has looked at a piece, or placed it. */
  deleteSendIds(id: number): void {
    if (!this.sendIds.includes(id)) return;
    this.sendIds = this.sendIds.filter((one) => one !== id);
    const group = config.marriageHome.get(id)?.styleId;
    const isLast = !this.sendIds.some((one) => config.marriageHome.get(one)?.styleId === group);
    if (group !== undefined && isLast) this.tabStatus[group] = false;
    redMgr.resetRed(HouseRed.newPieces);
  }
  /** Ends the offer to place the last purchase, once that piece was placed or bought again. */
  checkNewBuyIds(id: number): void {
    if (this.newBuyIds === id) this.newBuyIds = 0;
  }

  // ---- red dots ----

  /** Housekeepers don't count: the dot leads to the placement screen, which doesn't list them. */
  getSendRed(): boolean {
    return this.sendIds.some((id) => config.marriageHome.get(id)?.style === HouseStyle.furniture);
  }
  checkKeeperRed(id?: number): boolean {
    const isKeeper = (one: number): boolean => config.marriageHome.get(one)?.style === HouseStyle.keeper;
    if (id !== undefined) return this.getSingleKeeperRed(id);
    return this.actFurniture.some((one) => isKeeper(one) && this.getSingleKeeperRed(one));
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
}
