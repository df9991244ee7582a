/*
 * Works out which equipment the player has the materials to cast and keeps the results for the red
 * marks. A change of the bag is first compared with the known material counts, and only a real
 * difference starts the main check. That check fills two maps and then posts an event, after which
 * the marks for single qualities and pieces just read the maps.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { config, CONFIG_READY } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { GODDESS_RED } from '#module/goddess/GoddessModel';
import { CASTING_MARKS_CHANGED, CASTING_MATERIALS_CHANGED, EQUIP_CAST } from './events.ts';
import { godEquipModel } from './GodEquipModel.ts';

/** `quality` has a quality as parameter, `piece` a piece's id. Both show the results of the latest check of `any`. */
export const CASTING_RED = { any: 228, quality: 229, piece: 230 } as const;

/** Knows which equipment the player can cast. */
export class GodEquipShenZhuModel extends BaseModel {
  /** The number of each material at the latest change of the bag. */
  private readonly materials = new Map<number, number>();
  /**
   * Filled by `checkCanShenZhu` and read by the checks for single marks, which calculate nothing
   * themselves.
   */
  private readonly qualities = new Map<number, boolean>();
  private readonly pieces = new Map<number, boolean>();

  constructor() {
    super();
    observer.on(ITEMS_CHANGED, this.watchMaterials, this);
    observer.once(CONFIG_READY, this.registerMaterials, this);
  }

  override bindRedCheck(): void {
    const { any, quality, piece } = CASTING_RED;
    redMgr.bindCheck(any, [CASTING_MATERIALS_CHANGED, CONDITIONS_CHANGED], this.checkCanShenZhu, this);
    redMgr.bindCheck(quality, [CASTING_MARKS_CHANGED], this.checkCanShenZhuByQuality, this);
    redMgr.bindCheck(piece, [CASTING_MARKS_CHANGED], this.checkCanShenZhuByItemId, this);
    // The mark on the goddess side has no check of its own here and depends on `any` alone.
    redMgr.bindCheck(GODDESS_RED.casting, [any]);
  }

  n_1532({ id }: Msg<1532>): void {
    observer.post(EQUIP_CAST, id);
  }

  /**
   * Each material starts at 0, so those already in the bag count as changed at the next
   * `ITEMS_CHANGED`.
   */
  private registerMaterials(): void {
    for (const { zblueprint, zformula } of config.goddessEquip?.list ?? [])
      for (const { key } of [...zblueprint, ...zformula]) this.materials.set(key, 0);
  }
  private watchMaterials(): void {
    const changed = [...this.materials].filter(([id, count]) => itemModel.getCountById(id) !== count);
    // The new counts are stored before the event is posted, so the same change is not reported
    // twice.
    for (const [id] of changed) this.materials.set(id, itemModel.getCountById(id));
    if (changed.length) observer.post(CASTING_MATERIALS_CHANGED);
  }

  checkCanShenZhu(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.casting)) return false;
    for (const quality of godEquipModel.qualityColors)
      this.qualities.set(quality, this.checkAllQuality(quality));
    // Must come after the loop, because the checks bound to this event read the maps it has
    // filled.
    observer.post(CASTING_MARKS_CHANGED);
    return [...this.qualities.values()].includes(true);
  }
  checkAllQuality(quality: number): boolean {
    const rows = config.goddessEquip?.getCfgListByProp('quality', quality) ?? [];
    // Goes through all the rows before the answer is formed. Stopping at the first piece that can
    // be cast would leave the others without a current mark.
    for (const { id, zblueprint, zformula } of rows)
      this.pieces.set(id, ComUtil.checkItemIsEnough([...zblueprint, ...zformula], false));
    return rows.some(({ id }) => this.pieces.get(id));
  }
  checkCanShenZhuByQuality(quality: number): boolean {
    return !!this.qualities.get(quality);
  }
  checkCanShenZhuByItemId(id: number): boolean {
    return !!this.pieces.get(id);
  }
}

export const godEquipShenZhuModel = new GodEquipShenZhuModel();
