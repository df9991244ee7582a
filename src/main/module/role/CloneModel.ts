import { observer } from '#pub';
import type { CloneInfo } from '#protocol/role';
import type { PlayerEquipInfo } from '#protocol/equip';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ComUtil } from '#core/util/ComUtil';
import { config, type Pair } from '#core/tables/config';
import type { Condition, KVData } from '#core/items/costs';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED, ITEMS_CHANGED, LEVEL_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import type { Row } from '#core/tables/Table';
import { userModel } from '#core/player/UserModel';

/** A clone at one of its levels. */
export interface CloneRow extends Row {
  readonly type: number;
  readonly level: number;
  readonly name: string;
  /** Experience that it takes to leave this level. */
  readonly exp: number;
  readonly prop: string;
  /** The highest level of equipment that it can wear. */
  readonly equip: number;
  /** Its figure, with {0} for the action and {1} for the direction. */
  readonly res: string;
  /** On the first level: what wins it, and how the player is told. */
  readonly condition?: readonly Condition[];
  readonly conditionDes?: string;
}
/** An essence that gives a clone experience. */
export interface CloneEssenceRow extends Row {
  readonly type: number;
  readonly item: number;
  /** Uses a day. */
  readonly limit: number;
  /** Values may be formulas of the clone's level. */
  readonly price?: readonly KVData<number>[];
  readonly exp: Pair;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    bilocation: CloneRow;
    bilocationShop: CloneEssenceRow;
  }
}

/** A clone was won or raised, or wears something else. */
export const CLONE_CHANGED = 859;
/** How often essences were used today. */
export const ESSENCE_USED = 861;
export const CLONE_MODULE = 187;
/** A clone can be won or raised. */
export const CLONE_RED = 378;
/** What may change that. */
export const CLONE_CHANCES = [
  CLONE_CHANGED,
  ESSENCE_USED,
  ITEMS_CHANGED,
  CURRENCY_CHANGED,
  LEVEL_CHANGED,
  CONDITIONS_CHANGED,
];
export const CLONES: readonly number[] = [1, 2, 3];

/** The currency that is the experience of the first clone; those of the others follow. */
const FIRST_EXP = 66;
const COINS = 2;

/** The character's other selves: figures with a level and equipment of their own. */
export class CloneModel extends BaseModel {
  private readonly clones = new Map<number, CloneInfo>();
  private readonly uses = new Map<number, number>();

  override bindRedCheck(): void {
    redMgr.bindCheck(CLONE_RED, CLONE_CHANCES, () => CLONES.some((type) => this.getCloneUpRedByType(type)));
  }

  n_9351({ clones }: Msg<9351>): void {
    for (const clone of clones ?? []) this.clones.set(clone.type, clone);
    observer.post(CLONE_CHANGED);
  }
  n_9352({ infos }: Msg<9352>): void {
    for (const { itemId, buyTimes } of infos ?? []) this.uses.set(itemId, buyTimes);
    observer.post(ESSENCE_USED);
  }

  /** Nothing for a clone that the player hasn't won yet. */
  getCloneInfoByType(type: number): CloneInfo | undefined {
    return this.clones.get(type);
  }
  /** The row of its level, or of another one; that of the first level for a clone still to be won. */
  rowOf(type: number, level = this.clones.get(type)?.level ?? 1): CloneRow | undefined {
    return config.bilocation.getCfgByProp(['type', 'level'], [type, level]);
  }
  nextRowOf(type: number): CloneRow | undefined {
    return this.rowOf(type, (this.clones.get(type)?.level ?? 0) + 1);
  }
  expOf(type: number): number {
    return userModel.getCurrencyCountId(FIRST_EXP - 1 + type);
  }

  // ---- equipment ----

  /** The highest level of equipment that it can wear. */
  capOf(type: number): number {
    const row = this.clones.has(type) && this.rowOf(type);
    return row ? Math.min(userModel.totalLvl, row.equip) : -1;
  }

  /** By part. A blessing belongs to the part: it serves the character and all clones. */
  equipsOf(type: number): Record<number, PlayerEquipInfo> {
    const worn = this.clones.get(type)?.equipInfo ?? [];
    return Object.fromEntries(
      EquipPosList.map((pos) => {
        const { blessLv = 0, isBless = 0 } = equipModel.myEquips[pos] ?? {};
        const piece = worn.find((one) => one.pos === pos);
        return [pos, { equipId: 0, plus: 0, score: 0, ...piece, pos, blessLv, isBless }];
      }),
    );
  }

  combatOf(type: number): number {
    if (!this.clones.has(type)) return 0;
    const worn = Object.values(this.equipsOf(type)).filter(({ equipId }) => equipId);
    return worn.reduce(
      (sum, piece) => sum + PropUtil.getCombat(equipModel.getEquipProps(piece)),
      PropUtil.getCombat(this.rowOf(type)?.prop),
    );
  }

  // ---- growth ----

  essencesOf(type: number): CloneEssenceRow[] {
    return config.bilocationShop.list.filter((row) => row.type === type);
  }
  usesLeft({ item, limit }: CloneEssenceRow): number {
    return Math.max(0, limit - (this.uses.get(item) ?? 0));
  }
  /** How many of them the player has. */
  held({ item }: CloneEssenceRow): number {
    return itemModel.getCountById(item);
  }
  priceOf({ price, type }: CloneEssenceRow): Pair[] {
    return ComUtil.convertFormulaKVData(price, { TAITAN_LV: this.clones.get(type)?.level ?? 0 });
  }

  canWin(type: number): boolean {
    return !this.clones.has(type) && ModuleOpenUtil.checkOpenByCondition(this.rowOf(type)?.condition);
  }
  canRaise(type: number): boolean {
    const row = this.clones.has(type) && this.nextRowOf(type) && this.rowOf(type);
    return !!row && this.expOf(type) >= row.exp;
  }
  /** Whether there is something for the player to do: win it, raise it, or give it an essence. */
  getCloneUpRedByType(type: number): boolean {
    if (!type || !ModuleOpenUtil.checkModuleOpenById(CLONE_MODULE)) return false;
    if (!this.clones.has(type)) return this.canWin(type);
    if (!this.nextRowOf(type)) return false;
    return this.canRaise(type) || this.essencesOf(type).some((row) => this.isWaiting(row));
  }
  /** Coins are there to be spent; whatever else an essence costs, only one that the player has counts. */
  isWaiting(row: CloneEssenceRow): boolean {
    if (!this.usesLeft(row)) return false;
    const price = this.priceOf(row);
    if (price[0]?.key === COINS) return ComUtil.checkItemIsEnough(price, false);
    return !price.length || this.held(row) > 0;
  }
}

export const cloneModel = new CloneModel();
