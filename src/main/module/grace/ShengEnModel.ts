import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { GraceInfo } from '#protocol/grace';
import type { Msg } from '#protocol/wire';
import type { GraceRow } from '#common/appearance/tables';
import { ItemActView } from '#common/tips/item/ItemActView';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ITEMS_CHANGED, LEVEL_CHANGED } from '#core/events';
import { type CostSource, firstCost, type KVData } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import type { ItemRow } from '#core/tables/rows';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { GRACE_CHANGED, GRACE_LOADED } from './events.ts';

export interface HolyGraceRow extends GraceRow {
  readonly equipPart: number;
  /** The cost of raising the piece by one level, which is the same at every level. */
  readonly upCost: CostSource;
  /** The attributes of an active piece, without those that its levels add. */
  readonly prop: string;
  readonly maxLevel: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    holyGrace: HolyGraceRow;
  }
}

export interface GracePiece {
  readonly cfg: HolyGraceRow;
  /** The item that activates the piece. */
  readonly itemCfg: ItemRow;
  /** The server's record, once the piece is active. */
  info?: GraceInfo;
}

export const GRACE_RED = 98;
/** The kind of item that the activation popup shows. */
const ACTIVATED_GRACE = 1;

export const levelOf = ({ info }: GracePiece): number => info?.level ?? 0;
export const isAtCap = (piece: GracePiece): boolean => levelOf(piece) >= piece.cfg.maxLevel;
/** The cost of the activation, or of the next level. */
export const costOf = ({ cfg, info }: GracePiece): CostSource => (info ? cfg.upCost : cfg.cost);
export const propsAt = ({ cfg }: GracePiece, level: number): KVData<string, number>[] =>
  PropUtil.getPropKvDatas(cfg.upProp).map(({ key, value }) => ({ key, value: value * level }));

/** The holy grace: a piece for each part of the equipment, activated with its own item and raised level by level. */
export class ShengEnModel extends BaseModel {
  private pieces: Record<number, GracePiece> | undefined;

  /** The pieces of grace, by part. */
  get seInfos(): Readonly<Record<number, GracePiece>> {
    return (this.pieces ??= Object.fromEntries(
      config.holyGrace.list.flatMap((cfg) => {
        const itemCfg = config.item.get(firstCost(cfg.cost)?.key);
        return itemCfg ? [[cfg.equipPart, { cfg, itemCfg }]] : [];
      }),
    ));
  }
  get activePieces(): GracePiece[] {
    return Object.values(this.seInfos).filter(({ info }) => info);
  }

  getFightTotal(): number {
    return PropUtil.getCombat(
      this.activePieces.flatMap((piece) => [
        ...propsAt(piece, levelOf(piece)),
        ...PropUtil.getPropKvDatas(piece.cfg.prop),
      ]),
    );
  }

  override bindRedCheck(): void {
    const items = [ITEMS_CHANGED, 'holyGrace.cost', 'holyGrace.upCost'] as const;
    redMgr.bindCheck(
      GRACE_RED,
      [LEVEL_CHANGED, items, GRACE_CHANGED, GRACE_LOADED],
      this.updateShengEnsRed,
      this,
    );
  }
  /** Whether this part can be raised; without a part, whether any can. */
  updateShengEnsRed(pos?: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.grace)) return false;
    return Object.values(this.seInfos).some(
      (piece) =>
        (!pos || piece.cfg.equipPart === pos) &&
        !isAtCap(piece) &&
        ComUtil.checkItemIsEnough(costOf(piece), false),
    );
  }

  n_3701({ graceEquips }: Msg<3701>): void {
    for (const info of graceEquips ?? []) this.keep(info);
    observer.post(GRACE_LOADED);
  }
  n_3702({ graceEquip, type }: Msg<3702>): void {
    if (!graceEquip?.pos) return;
    const piece = this.seInfos[graceEquip.pos];
    const wasActive = !!piece?.info;
    this.keep(graceEquip);
    observer.post(GRACE_CHANGED, type, graceEquip.pos);
    if (piece?.info && !wasActive)
      ui.popup(ItemActView, { params: [piece, ACTIVATED_GRACE], hideCloseImg: true });
  }
  private keep(info: GraceInfo): void {
    const piece = this.seInfos[info.pos];
    if (piece && info.level > 0) piece.info = info;
  }
}

export const seModel = new ShengEnModel();
