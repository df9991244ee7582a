import { Module } from '#core/jumps/modules';
import type { TitleInfo } from '#protocol/title';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { AlertBigImgView } from '#common/appearance/AlertBigImgView';
import { ShowKind } from '#common/appearance/showcases';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CITY_FIGHT_CHANGED, CONDITIONS_CHANGED, ITEMS_CHANGED, PLAY_CHANGED } from '#core/events';
import { type CostSource, costs, type KVData } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { afterPopups } from '#core/play/afterPopups';
import { userModel } from '#core/player/UserModel';
import { redMgr, type RedTrigger } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { redrawHero } from '#scene/world';
import { STAGE_UPDATED } from '#module/stage/events';
import { TITLES_CHANGED, WORN_TITLE_CHANGED } from './events.ts';
import { CROSS_WAR_TITLES, TitleOp, TitleRed, type TitleRow, WAR_TITLES } from './tables.ts';
import { titleAsks } from './titleAsks.ts';

const hasItems = (source: CostSource): boolean => ComUtil.checkItemIsEnough(source, false);
const canPay = ({ cost }: TitleRow): boolean => !!cost?.length && hasItems(cost);

/** The player's titles, the one that he wears, and the pages on which all titles are listed. */
export class TitleModel extends BaseModel {
  private owned = new Map<number, TitleInfo>();
  private _curId = 0;
  /** The title that a hero shows who wears none of his own: see `lentUntil`. */
  private _showId = 0;
  private isNearCityBoss = false;
  /** A cache of the pages whose titles have met all their conditions. */
  private readonly _titleList = new Map<number, readonly TitleRow[]>();

  constructor() {
    super();
    observer.on(ITEMS_CHANGED, () => this._titleList.clear(), this);
  }

  override bindRedCheck(): void {
    const triggers: RedTrigger[] = [TITLES_CHANGED, CONDITIONS_CHANGED, [ITEMS_CHANGED, 'title.cost']];
    TitleRed.pages.forEach((key, tab) =>
      redMgr.bindCheck(key, triggers, () => this.checkTitleRed(this.getPageByIdx(tab))),
    );
    redMgr.bindCheck(TitleRed.one, triggers, this.checkTitleRed, this);
    redMgr.bindCheck(TitleRed.all, TitleRed.pages);
  }
  /** Whether the player can pay to activate a title; without an id, whether he can for any on the page. */
  checkTitleRed(page: number, id?: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.title)) return false;
    const isRed = (one: number): boolean =>
      this.opType(one) === TitleOp.activate && hasItems(config.title.get(one)!.cost);
    return id ? isRed(id) : this.titleList(page).some((row) => isRed(row.id));
  }

  // ---- messages ----

  n_1648({ titles }: Msg<1648>): void {
    this.owned = new Map(titles?.map((title) => [title.id, title]));
    this._titleList.clear();
    observer.post(TITLES_CHANGED);
  }
  n_1649({ titleId }: Msg<1649>): void {
    this._curId = titleId;
    this.checkShowId();
    observer.post(WORN_TITLE_CHANGED);
  }
  n_1650({ titleId }: Msg<1650>): void {
    if (config.title.get(titleId)) AlertBigImgView.show(ShowKind.title, { data: titleId });
  }
  n_1651(news: Msg<1651>): void {
    if (!config.title.get(news.rankTitle?.titleId)) return;
    // The titles of rankings change at midnight, when the player may be in the middle of a fight, and plays invite him.
    afterPopups(() => openNamed('TitleGetOrLoseView', { params: [news] }));
  }

  // ---- one title ----

  getTitleInfo(id: number): TitleInfo | undefined {
    return this.owned.get(id);
  }
  checkTitleBtnById(id: number): TitleRow | undefined {
    return config.title.get(id);
  }
  /** One of `TitleOp`. */
  opType(id: number): number {
    if (this.owned.has(id)) return id === this._curId ? TitleOp.takeOff : TitleOp.wear;
    return config.title.get(id)?.active === 1 ? TitleOp.activate : TitleOp.none;
  }
  getTitleBreckProp(id: number): KVData[] {
    return costs<KVData>(config.title.get(id)?.prop);
  }
  getActiviNum(): number {
    return this.owned.size;
  }
  getTotalProp(): KVData[] {
    return [...this.owned.keys()].flatMap((id) => this.getTitleBreckProp(id));
  }

  // ---- by the item that activates a title ----

  getcfgById(itemId: number): TitleRow | undefined {
    return config.title.getCfgByProp('itemId', itemId);
  }
  isTitleAct(itemId: number): boolean {
    return this.owned.has(this.getcfgById(itemId)?.id ?? 0);
  }
  getIndexById(itemId: number): { tab: number; index: number } {
    const row = this.getcfgById(itemId);
    const tab = (row?.page ?? 1) - 1;
    return { tab, index: Math.max(0, this.getTitleArrById(tab).indexOf(row!)) };
  }

  // ---- pages ----

  getPageByIdx(tab: number): number {
    return tab + 1;
  }
  titleList(page: number): readonly TitleRow[] {
    const kept = this._titleList.get(page);
    if (kept) return kept;
    const known = (config.title.getCfgListByProp('page', page) ?? []).filter(
      ({ id, mark, cost }) => !mark || this.owned.has(id) || (!!cost?.length && hasItems(cost[0])),
    );
    const rows = known.filter(({ openParam }) => !openParam?.length || hasItems(openParam));
    if (rows.length === known.length) this._titleList.set(page, rows);
    return rows;
  }
  /** The titles that the player can pay for first, then those that he has, then the rest. */
  getTitleArrById(tab: number): TitleRow[] {
    const outdated = titleAsks.crossWarIsOver() ? WAR_TITLES : CROSS_WAR_TITLES;
    const priority = (row: TitleRow): number => 2 * Number(canPay(row)) + Number(this.owned.has(row.id));
    return this.titleList(this.getPageByIdx(tab))
      .filter(({ id, display }) => display && !outdated.includes(id))
      .sort((a, b) => priority(b) - priority(a) || a.sortId - b.sortId);
  }

  // ---- over the hero's head ----

  /**
   * The title over the hero's head. A lent title only shows on the stage's field, and in the city away from its boss.
   */
  get showId(): number {
    if (this._curId > 0) return this._curId;
    const { playsType } = userModel;
    return playsType === Play.stage || (playsType === Play.city && !this.isNearCityBoss) ? this._showId : 0;
  }

  checkShowId(): void {
    // A hero who wears a title of his own doesn't show a lent one.
    const isLent = this._curId <= 0;
    if (isLent) this.watchLentTitle();
    else this.stopWatching();
    this._showId = isLent ? lentTitle() : 0;
    redrawHero();
  }
  private watchLentTitle(): void {
    observer.on(STAGE_UPDATED, this.updateShowId, this);
    observer.on(CONDITIONS_CHANGED, this.updateShowId, this);
    observer.on(PLAY_CHANGED, this.leaveCityFight, this);
    observer.on(CITY_FIGHT_CHANGED, this.onPalysChange, this);
  }
  private stopWatching(): void {
    observer.off(STAGE_UPDATED, this.updateShowId, this);
    observer.off(CONDITIONS_CHANGED, this.updateShowId, this);
    observer.off(PLAY_CHANGED, this.leaveCityFight, this);
    observer.off(CITY_FIGHT_CHANGED, this.onPalysChange, this);
  }
  private updateShowId(): void {
    const id = lentTitle();
    if (id === this._showId) return;
    this._showId = id;
    redrawHero();
  }
  private leaveCityFight(): void {
    this.onPalysChange(false);
  }
  private onPalysChange(isNearCityBoss?: boolean): void {
    this.isNearCityBoss = !!isNearCityBoss;
    if (this._showId) redrawHero();
  }
}

const lentTitle = (): number =>
  config.title.list.find(({ lentUntil }) => lentUntil && !hasItems(lentUntil))?.id ?? 0;

export const titleModel = new TitleModel();
