import { isWaiting, observer } from '#pub';
import type { GoddessInfo, GodEquipInfo } from '#protocol/goddess';
import type { GodEquipVo } from '#protocol/goddessGear';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import type { PropPair } from '#module/goddess/goddessAsks';
import { goddessModel } from '#module/goddess/GoddessModel';
import { EQUIP_REFINED, EQUIPS_SPLIT, GODDESS_EQUIPS_CHANGED } from './events.ts';
import { type GodEquipRow, type GodEquipSetRow, pairsIn } from './tables.ts';

type Wearer = Pick<GoddessInfo, 'godEquipInfo'> | null | undefined;

/** A piece of equipment: in the slot `place` of the goddess `godId`, or with `godId` 0 at this place of the store. */
export interface OwnedEquip extends GodEquipVo {
  readonly row: GodEquipRow;
  readonly godId: number;
  readonly place: number;
}

/** The record for an item cell, with the piece's progress. */
export function cellOf({ id, godProgress }: GodEquipVo): GridVo | undefined {
  const vo = gridModel.getGridVo(id);
  return vo && Object.assign(vo, { param1: godProgress });
}

const wornOf = (record: Wearer) =>
  (record?.godEquipInfo ?? []).flatMap((piece) => {
    const row = config.goddessEquip?.get(piece.id);
    return row ? [{ ...piece, row }] : [];
  });

/** The goddesses' cast equipment: the store, the worn pieces and their attributes. */
export class GodEquipModel extends BaseModel {
  /** The store: the pieces that no goddess wears. */
  items: readonly GodEquipVo[] = [];

  n_1526({ items }: Msg<1526>): void {
    this.items = items ?? [];
    observer.post(GODDESS_EQUIPS_CHANGED);
  }
  n_1537({ success }: Msg<1537>): void {
    observer.post(EQUIP_REFINED, !!success);
  }
  n_1544({ rewards }: Msg<1544>): void {
    observer.post(EQUIPS_SPLIT, rewards ?? []);
  }

  /** All qualities of equipment, the lowest first. */
  get qualityColors(): number[] {
    return [...new Set(config.goddessEquip?.list.map(({ quality }) => quality))].sort((a, b) => a - b);
  }
  get maxProgress(): number {
    return config.goddessEquipRefine?.list.length ?? 0;
  }

  getGodEquipInfo(godId: number, pos: number): GodEquipInfo | undefined {
    return goddessModel.getGoddessByID(godId)?.godEquipInfo?.find((piece) => piece.pos === pos);
  }
  get stored(): OwnedEquip[] {
    return this.items.flatMap(({ id, godProgress }, place) => {
      const row = config.goddessEquip?.get(id);
      return row ? [{ id, godProgress, row, godId: 0, place }] : [];
    });
  }
  /**
   * Whether stored pieces may be about to move. Requests name these pieces by their places, and the two requests here
   * take pieces out of the store, so that all pieces behind them move.
   */
  get arePlacesMoving(): boolean {
    return isWaiting('c_1525') || isWaiting('c_1543');
  }
  get worn(): OwnedEquip[] {
    return goddessModel
      .getAllGoddess()
      .flatMap((god) => wornOf(god).map((piece) => ({ ...piece, godId: god.configId, place: piece.pos })));
  }

  // ---- attributes ----

  /** The power of a piece once it is fully refined. Pieces are compared by it. */
  getPower({ prop1, prop2, prop3 }: GodEquipRow): number {
    return [prop1, prop2, prop3].reduce((sum, prop) => sum + PropUtil.getCombat(prop), 0);
  }
  baseProps({ prop1, prop2 }: GodEquipRow): PropPair[] {
    return [...pairsIn(prop1), ...pairsIn(prop2)];
  }
  /** The attributes that refining has given so far. Each step gives an equal share of `prop3`. */
  refineProps({ prop3 }: GodEquipRow, progress: number): PropPair[] {
    const steps = this.maxProgress || 1;
    return pairsIn(prop3).map(({ key, value }) => ({ key, value: Math.floor((value * progress) / steps) }));
  }
  getSetRows(type: number | undefined): readonly GodEquipSetRow[] {
    return config.goddessEquipSet?.getCfgListByProp('type', type ?? 0) ?? [];
  }
  countOfSet(record: Wearer, type: number | undefined): number {
    return wornOf(record).filter(({ row }) => row.set === type).length;
  }

  getGodDressEquipBaseProp(record: Wearer): PropVo[] {
    return PropUtil.getPropVos(wornOf(record).flatMap(({ row }) => this.baseProps(row)));
  }
  getGodDressEquipSetProp(record: Wearer): PropVo[] {
    const reached = (config.goddessEquipSet?.list ?? []).filter(
      (row) => this.countOfSet(record, row.type) >= row.number,
    );
    return PropUtil.getPropVos(reached.flatMap(({ prop }) => pairsIn(prop)));
  }
  getGodDressEquipShenLianProp(record: Wearer): PropVo[] {
    const refined = wornOf(record).filter(({ godProgress }) => godProgress > 0);
    return PropUtil.getPropVos(refined.flatMap(({ row, godProgress }) => this.refineProps(row, godProgress)));
  }
}

export const godEquipModel = new GodEquipModel();
