/*
 * Answers which attires a goddess has, which one she wears, what they give and whether another can
 * be activated. Nothing about ownership is stored here: each answer goes from the attire's row to
 * its goddess and on to her record. The red checks build on these answers, the one for a goddess
 * by asking the one for an attire about each of hers.
 */
import { Module } from '#core/jumps/modules';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { GODDESS_ADDED, GODDESS_CHANGED } from '#module/goddess/events';
import type { PropPair } from '#module/goddess/goddessAsks';
import { type GoddessAttireRow, goddessModel, type GoddessRecord } from '#module/goddess/GoddessModel';
import { pairsIn } from './tables.ts';

/** `goddess` can have a goddess's id as parameter, `attire` has an attire's id. */
export const ATTIRE_RED = { goddess: 33, attire: 34 } as const;

/** The attires of the goddesses. The goddess's record tells which ones she has and which one she wears. */
export class GodDressModel extends BaseModel {
  /**
   * Built by `itemId2GodId` on its first call, and kept from then on.
   */
  private byCostItem: Map<number, number> | undefined;

  override bindRedCheck(): void {
    const triggers = [
      GODDESS_ADDED,
      GODDESS_CHANGED,
      [ITEMS_CHANGED, 'goddessAttire.cost'],
      CONDITIONS_CHANGED,
    ] as const;
    redMgr.bindCheck(ATTIRE_RED.goddess, triggers, this.checkGodDressRedByGodId, this);
    redMgr.bindCheck(ATTIRE_RED.attire, triggers, this.checkGodDressRedByDressId, this);
  }

  attiresOf(godId: number): readonly GoddessAttireRow[] {
    return config.goddessAttire?.getCfgListByProp('goddessId', godId) ?? [];
  }
  /**
   * Undefined both for an unknown attire and for a goddess whom the player doesn't have. The
   * questions below then come out as false without a check of their own.
   */
  private ownerOf(attireId: number): GoddessRecord | undefined {
    const row = config.goddessAttire?.get(attireId);
    return row && goddessModel.getGoddessByID(row.goddessId);
  }

  getDressIsActive(attireId: number): boolean {
    return !!this.ownerOf(attireId)?.skins?.includes(attireId);
  }
  getDressIsDress(attireId: number): boolean {
    return this.ownerOf(attireId)?.skin === attireId;
  }
  /** The attire that an item activates. */
  itemId2GodId(itemId: number): number | undefined {
    // Only the first item of a cost becomes a key, and attires without a cost are left out. If two
    // attires cost the same item, the one later in the table wins.
    this.byCostItem ??= new Map(
      config.goddessAttire.list.flatMap(({ id, cost }) => (cost?.[0] ? [[cost[0].key, id] as const] : [])),
    );
    return this.byCostItem.get(itemId);
  }
  /** The attributes that all attires of a goddess give the hero. */
  getDressProp(godId: number): PropPair[] {
    // Each attire that she has counts, whether she wears it or not.
    const skins = goddessModel.getGoddessByID(godId)?.skins ?? [];
    return skins.flatMap((id) => pairsIn(config.goddessAttire?.get(id)?.prop));
  }

  checkGodDressRedByGodId(godId?: number): boolean {
    // Without an id, or with 0, the goddesses whom the player has are checked, and one hit is
    // enough.
    const godIds = godId ? [godId] : goddessModel.allActGodIds;
    return godIds.some((one) => this.attiresOf(one).some(({ id }) => this.checkGodDressRedByDressId(id)));
  }
  checkGodDressRedByDressId(attireId: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.goddessAttire)) return false;
    // An attire can be activated only for a goddess whom the player has, and only once. Passing
    // this line also proves that the row exists, which the `!` below relies on.
    if (!this.ownerOf(attireId) || this.getDressIsActive(attireId)) return false;
    return ComUtil.checkItemIsEnough(config.goddessAttire.get(attireId)!.cost, false);
  }
}

export const godDressModel = new GodDressModel();
