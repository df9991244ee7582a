import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import type { FashionInfo } from '#protocol/dress';
import type { Msg } from '#protocol/wire';
import { AlertBigImgView } from '#common/appearance/AlertBigImgView';
import { ShowKind } from '#common/appearance/showcases';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import type { KVData } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { FASHION_GAINED, FashionChange, FASHIONS_CHANGED } from './events.ts';
import { DressType, type FashionRow } from './tables.ts';
import { TypeFashion } from './TypeFashion.ts';

export { DressType };
export type { FashionRow, TypeFashion };

/** `one` has a type and a fashion's id as parameters. `wing` and `wingSkin` are declared by the wings. */
export const DressRed = { all: 52, one: 53, wing: 23, wingSkin: 54, body: 55, weapon: 56 } as const;
/** What the player can do next with a fashion. */
export const DressStep = { none: 0, activate: 1, raise: 2 } as const;

/** The player's fashions for body and weapon. */
export class DressModel extends BaseModel {
  /** The player's fashions by id; `undefined` until the first one arrives. */
  private _dressDataMap: Map<number, FashionInfo> | undefined;
  /** A cache for `openFashionCfgs`, set once all rows are open. */
  private allOpenRows: readonly FashionRow[] | undefined;

  override bindRedCheck(): void {
    const { all, one, wing, wingSkin, body, weapon } = DressRed;
    const triggers = [FASHIONS_CHANGED, CONDITIONS_CHANGED, [ITEMS_CHANGED, 'fashionStar.cost']] as const;
    redMgr.bindCheck(one, triggers, this.checkRed, this);
    redMgr.bindCheck(body, triggers, () => this.checkTab(DressType.FASHION, Module.fashion));
    redMgr.bindCheck(weapon, triggers, () => this.checkTab(DressType.EQUIP, Module.weapon));
    redMgr.bindCheck(all, [wing, wingSkin, body, weapon]);
  }
  checkRed(type: number, id: number): boolean {
    const fashion = this.fashionOf(id);
    return fashion?.type === type && fashion.canPay;
  }
  private checkTab(type: number, moduleId: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(moduleId)) return false;
    return this.fashionCfgList.some((fashion) => fashion.type === type && fashion.canPay);
  }

  // ---- messages ----

  n_1612({ fashions }: Msg<1612>): void {
    this._dressDataMap?.clear();
    this.addDress(fashions ?? []);
    observer.post(FASHIONS_CHANGED, FashionChange.renewed);
  }

  n_1609({ changeType, fashions }: Msg<1609>): void {
    const { gained, ranOut, raised, renewed, taken } = FashionChange;
    const infos = fashions ?? [];
    if (changeType === gained) this.gain(infos);
    else if (changeType === ranOut || changeType === taken) this.delDress(infos);
    else if (changeType === raised || changeType === renewed) this.addDress(infos);
    observer.post(FASHIONS_CHANGED, changeType);
  }

  /** The first fashion of its type is put on at once. */
  private gain(infos: readonly FashionInfo[]): void {
    const [first] = infos;
    const row = config.fashion.get(first?.fashionId);
    this.addDress(infos);
    if (row) AlertBigImgView.show(ShowKind.fashion, { data: first });
    observer.post(FASHION_GAINED);
    if (row && this.ownedOf(row.type).length === 1) netSender.c_1611(row.id);
  }
  private addDress(infos: readonly FashionInfo[]): void {
    for (const info of infos) (this._dressDataMap ??= new Map()).set(info.fashionId, info);
  }
  private delDress(infos: readonly FashionInfo[]): void {
    for (const { fashionId } of infos) this._dressDataMap?.delete(fashionId);
  }

  // ---- the player's fashions ----

  getFashionInfo(id: number): FashionInfo | undefined {
    return this._dressDataMap?.get(id);
  }
  getMyFashionList(): FashionInfo[] {
    return [...(this._dressDataMap?.values() ?? [])];
  }
  private ownedOf(type: number): TypeFashion[] {
    const owned = this.getMyFashionList().flatMap(({ fashionId }) => this.fashionOf(fashionId) ?? []);
    return owned.filter((fashion) => fashion.type === type);
  }
  /** The attributes of all fashions of a type, not yet summed up; `undefined` before the first fashion has arrived. */
  getTotalProp(type: number): KVData<string, number>[] | undefined {
    return this._dressDataMap && this.ownedOf(type).flatMap((fashion) => fashion.propsAt(fashion.myLvl));
  }
  getTotalFashionLevel(): number {
    return this.getMyFashionList().reduce((sum, { fashionLv }) => sum + fashionLv, 0);
  }

  // ---- all fashions ----

  get openFashionCfgs(): readonly FashionRow[] {
    if (this.allOpenRows) return this.allOpenRows;
    const { list } = config.fashion;
    const open = list.filter(({ openParam }) => ModuleOpenUtil.checkOpenByCondition(openParam));
    if (open.length === list.length) this.allOpenRows = open;
    return open;
  }
  get fashionCfgList(): TypeFashion[] {
    return this.openFashionCfgs.map((row) => new TypeFashion(row, this));
  }
  get maxSortId(): number {
    return Math.max(0, ...config.fashion.list.map(({ sortId }) => sortId));
  }
  getFashionCfgByItemId(itemId: number): FashionRow | undefined {
    return config.fashion.getCfgByProp('itemId', itemId);
  }

  // ---- one fashion ----

  private fashionOf(id: number): TypeFashion | undefined {
    const row = config.fashion.get(id);
    return row && new TypeFashion(row, this);
  }
  opType(id: number): number {
    const fashion = this.fashionOf(id);
    if (!fashion?.hasActive) return DressStep.activate;
    return fashion.isMax ? DressStep.none : DressStep.raise;
  }
  getUpCost(id: number): Pair | undefined {
    return this.fashionOf(id)?.nextCost[0];
  }
  /** The power that a fashion gives the player; 0 until he has it. */
  getDressPower(id: number): number {
    const fashion = this.fashionOf(id);
    return fashion?.hasActive ? PropUtil.getCombat(fashion.propsAt(fashion.myLvl)) : 0;
  }
  /** The power that a fashion would give right after its activation. */
  getNoDressPower(id: number): number {
    return PropUtil.getCombat(this.fashionOf(id)?.propsAt(1));
  }
}

export const dressModel = new DressModel();
