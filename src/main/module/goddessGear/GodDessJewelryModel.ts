/*
 * Works out what the jewelry in a goddess's record gives, and whether the bag holds something
 * stronger. Answers to 1412 overwrite the record's `equipInfo`, and the event that follows makes
 * the red check run again. From there one path goes through `wornAt` and `betterPiece` to the red
 * dot; the other gathers pieces and sets in `getEquipAddLvProp`, whose `setProp` then raises level
 * attributes. The worn pieces stay in the goddess's record; this model keeps nothing but a cache
 * of powers.
 */
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import {
  GODDESS_ADDED,
  GODDESS_CHANGED,
  GODDESS_EXTRAS_CHANGED,
  GODDESSES_RECEIVED,
} from '#module/goddess/events';
import type { PropPair } from '#module/goddess/goddessAsks';
import { goddessModel } from '#module/goddess/GoddessModel';
import { JEWELRY_CHANGED, WORN_JEWELRY_CHANGED } from './events.ts';
import { godJewelryItemModel, type JewelryWearer, wornJewelryOf } from './GodJewelryItemModel.ts';
import { type JewelryRow, type JewelrySetRow, pairsIn } from './tables.ts';

export const JEWELRY_RED = 32;
export const JEWELRY_SLOTS = [1, 2, 3, 4] as const;

/** The jewelry of one goddess together. */
export interface WornStatistics {
  /** The attributes for the hero. */
  readonly roleProp: PropPair[];
  /** The attributes for the goddess. */
  readonly godProp: PropPair[];
  /** By how much the pieces and then their sets raise the attributes of the goddess's level, in parts of 10,000. */
  readonly setProp: PropPair[];
  /** The number of worn pieces by set. */
  readonly setNum: ReadonlyMap<number, number>;
}

/** The jewelry that goddesses wear. */
export class GodDessJewelryModel extends BaseModel {
  /**
   * Power by piece id, filled by `getCombat` and not cleared here, so it relies on a row's `prop`
   * staying the same.
   */
  private readonly powers = new Map<number, number>();

  override bindRedCheck(): void {
    const roster = [GODDESS_CHANGED, GODDESS_ADDED, GODDESSES_RECEIVED, GODDESS_EXTRAS_CHANGED];
    redMgr.bindCheck(
      JEWELRY_RED,
      [JEWELRY_CHANGED, WORN_JEWELRY_CHANGED, ...roster],
      this.getJewelryRed,
      this,
    );
  }

  /**
   * The record must be updated before the event, because listeners read the worn pieces from it.
   * For an unknown goddess nothing is stored, but the event still goes out.
   */
  n_1412({ goddessId, equipInfo }: Msg<1412>): void {
    const record = goddessModel.getGoddessByID(goddessId);
    if (record) record.equipInfo = equipInfo;
    observer.post(WORN_JEWELRY_CHANGED);
  }

  /**
   * Gives 0 for a missing record as well as for an empty slot, so callers need no check of their
   * own.
   */
  getEquipIdByPos(record: JewelryWearer, pos: number): number {
    return record?.equipInfo?.find((piece) => piece.pos === pos)?.id ?? 0;
  }
  wornAt(godId: number, pos: number): JewelryRow | undefined {
    return config.goddessJewelry?.get(this.getEquipIdByPos(goddessModel.getGoddessByID(godId), pos));
  }
  getEquipPosByName(pos: number): string {
    // Slots count from 1 and the array from 0. A slot outside 1 to 4 gives an empty name.
    return [lanTxt.k_1769, lanTxt.k_1770, lanTxt.k_1771, lanTxt.k_160][pos - 1] ?? '';
  }
  getSetRows(type: number): readonly JewelrySetRow[] {
    return config.goddessJewelrySet?.getCfgListByProp('type', type) ?? [];
  }

  getEquipAddLvProp(record: JewelryWearer): WornStatistics | undefined {
    if (!record?.equipInfo?.length) return undefined;
    const worn = wornJewelryOf(record);
    const setNum = new Map<number, number>();
    for (const { set } of worn) setNum.set(set, (setNum.get(set) ?? 0) + 1);
    // Only the row whose `number` equals the count applies; lower steps aren't added. With rows
    // for 2 and 4 pieces, 3 worn pieces give no set bonus, and 4 give just that of the second row.
    const sets = [...setNum].flatMap(
      ([type, count]) => this.getSetRows(type).find(({ number }) => number === count) ?? [],
    );
    return {
      roleProp: godJewelryItemModel.getGodJewelryProp(record),
      godProp: godJewelryItemModel.getGodJewelryGodProp(record),
      setProp: [...worn, ...sets].flatMap(({ goddessLevelUp }) => pairsIn(goddessLevelUp)),
      setNum,
    };
  }

  /** Raises the attributes of a goddess's level by her jewelry. */
  addEquipAddLvProp<P extends readonly PropPair[] | undefined>(
    record: JewelryWearer,
    props: P,
  ): P | PropPair[] {
    // Boosts with the same key are summed before the one rounding down: 1000 with boosts of 500
    // and 300 parts in 10,000 becomes 1000 + 80 = 1080. A boost whose key isn't in `props` adds
    // nothing. Without jewelry the caller gets its own array back, not a copy.
    const boosts = this.getEquipAddLvProp(record)?.setProp;
    if (!props || !boosts) return props;
    return props.map(({ key, value }) => {
      const boost = boosts.reduce((sum, one) => sum + (one.key === key ? one.value : 0), 0);
      return { key, value: value + Math.floor((value * boost) / WHOLE) };
    });
  }

  /** The power of the attributes that a piece gives the hero. */
  getCombat(row: JewelryRow | undefined): number {
    if (!row) return 0;
    if (!this.powers.has(row.id)) this.powers.set(row.id, PropUtil.getCombat(row.prop));
    return this.powers.get(row.id)!;
  }
  /** The strongest piece in the bag for a slot, if it beats the worn one. */
  betterPiece(godId: number, pos: number): JewelryRow | undefined {
    // Into an empty slot goes the best piece whatever its power, or undefined if the bag has none.
    // A worn piece gives way only to a greater power, so a tie raises no red dot.
    const worn = this.wornAt(godId, pos);
    const [best] = godJewelryItemModel.fitting(pos).sort((a, b) => this.getCombat(b) - this.getCombat(a));
    return !worn || this.getCombat(best) > this.getCombat(worn) ? best : undefined;
  }

  /**
   * Without `pos`, or with 0, one improvable slot out of the four is enough.
   */
  getJewelryRed(godId: number, pos?: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.jewelry) || !goddessModel.getGoddessByID(godId))
      return false;
    return (pos ? [pos] : JEWELRY_SLOTS).some((slot) => this.betterPiece(godId, slot));
  }
}

export const godDessJewelryModel = new GodDessJewelryModel();
