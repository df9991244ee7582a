import { ColorUtil, lanTxt, observer, StringUtil } from '#pub';
import type { CloneEssenceInfo, CloneInfo } from '#protocol/role';
import type { PlayerEquipInfo } from '#protocol/equip';
import type { CloneSkill } from '#common/tips/skill/skillFacts';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { Currency } from '#core/items/currencies';
import { userModel } from '#core/player/UserModel';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { skillModel } from '#module/skill/SkillModel';
import { CLONE_CHANGED, CLONE_EXP_CHANGED, ESSENCE_USED } from './events.ts';
import { BOUGHT, type CloneEssenceRow, type CloneRow } from './tables.ts';

export const CLONES: readonly number[] = [1, 2, 3];

/** The currencies that are the experience of the clones 1, 2 and 3. */
export const EXP_CURRENCIES: readonly number[] = [66, 67, 68];

export interface CloneRecord extends CloneInfo {
  readonly exp: number;
}

/** The hero's clones: figures with a level, a skill and equipment of their own. */
export class Clones {
  private readonly records = new Map<number, CloneInfo>();
  /** The experience of each clone. It isn't kept in the records, because it may arrive before them. */
  private readonly exps = new Map<number, number>();
  /** How often each essence was used today, by its item. */
  private uses = new Map<number, CloneEssenceInfo>();

  update(infos: readonly CloneInfo[]): void {
    for (const info of infos) this.records.set(info.type, info);
    observer.post(CLONE_CHANGED);
  }
  setUses(infos: readonly CloneEssenceInfo[]): void {
    this.uses = new Map(infos.map((info) => [info.itemId, info]));
    observer.post(ESSENCE_USED);
  }
  setExp(currency: number, amount: number): void {
    this.exps.set(EXP_CURRENCIES.indexOf(currency) + 1, amount);
    observer.post(CLONE_EXP_CHANGED);
  }

  /** `undefined` for a clone that the player hasn't won yet. */
  recordOf(type: number): CloneRecord | undefined {
    const clone = this.records.get(type);
    return clone && { ...clone, exp: this.exps.get(type) ?? 0 };
  }
  /** 0 until the clone is won. */
  levelOf(type: number): number {
    return this.records.get(type)?.level ?? 0;
  }
  /** The row of the clone's level or of another one; a clone that is still to be won has the row of level 1. */
  rowOf(type: number, level = this.levelOf(type) || 1): CloneRow | undefined {
    return config.bilocation.getCfgByProp(['type', 'level'], [type, level]);
  }
  nextRowOf(type: number): CloneRow | undefined {
    return this.rowOf(type, this.levelOf(type) + 1);
  }
  rowsOf(type: number): CloneRow[] {
    return config.bilocation.list.filter((row) => row.type === type);
  }

  // ---- equipment ----

  /** The highest level of equipment that the clone can wear; -1 for one that is still to be won. */
  equipLevelCap(type: number): number {
    const row = this.records.has(type) && this.rowOf(type);
    return row ? Math.min(userModel.totalLvl, row.equip) : -1;
  }

  /** Eight slots by position. A blessing belongs to the position, so that it serves the hero and all clones. */
  equipsOf(type: number): Record<number, PlayerEquipInfo> {
    const worn = this.records.get(type)?.equipInfo ?? [];
    const slotOf = (pos: number): PlayerEquipInfo => {
      const piece = worn.find((one) => one.pos === pos);
      if (!piece) return { pos, equipId: 0, plus: 0, score: 0, blessLv: 0, isBless: 0 };
      const { blessLv, isBless } = equipModel.myEquips[pos] ?? piece;
      // Change the record itself: cells recognise the server's records by their class, which a copy wouldn't have.
      return Object.assign(piece, { blessLv, isBless });
    };
    return Object.fromEntries(EquipPosList.map((pos) => [pos, slotOf(pos)]));
  }

  // ---- growth ----

  essencesOf(type: number): CloneEssenceRow[] {
    return config.bilocationShop.list.filter((row) => row.type === type);
  }
  usesOf(itemId: number): CloneEssenceInfo | undefined {
    return this.uses.get(itemId);
  }
  usesLeft({ item, limit }: CloneEssenceRow): number {
    return Math.max(0, limit - (this.usesOf(item)?.buyTimes ?? 0));
  }
  priceOf({ price, type }: CloneEssenceRow): Pair[] {
    return ComUtil.convertFormulaKVData(price, { TAITAN_LV: this.levelOf(type) });
  }
  /**
   * Whether an essence is worth a red dot: a free one, one that the player can buy for coins, or one that lies in his
   * bag. No dot asks him to spend diamonds.
   */
  isEssenceReady(row: CloneEssenceRow): boolean {
    if (row.buyType !== BOUGHT || !this.usesLeft(row)) return false;
    const price = this.priceOf(row);
    if (price[0]?.key === Currency.gold) return ComUtil.checkItemIsEnough(price, false);
    return !price.length || itemModel.getCountById(row.item) > 0;
  }

  canWin(type: number): boolean {
    const row = !this.records.has(type) && this.rowOf(type);
    return !!row && ModuleOpenUtil.checkOpenByCondition(row.condition);
  }
  canRaise(type: number): boolean {
    const clone = this.recordOf(type);
    const row = this.rowOf(type);
    return !!clone && !!row && !!this.nextRowOf(type) && clone.exp >= row.exp;
  }

  // ---- skill ----

  /** `undefined` until the clone has reached a level with a skill. */
  skillOf(type: number): CloneSkill | undefined {
    const clone = this.records.get(type);
    const pair = this.rowOf(type)?.skillId;
    if (!clone || !pair) return undefined;
    const maxLvl = config.passiveskill.list.findLast(({ skillId }) => skillId === pair.key)?.skillLevel ?? 1;
    return { skillId: pair.key, curLvl: clone.skillLv, limitLvl: pair.value, maxLvl, type };
  }
  canRaiseSkill(type: number): boolean {
    const skill = this.skillOf(type);
    if (!skill || skill.curLvl >= skill.limitLvl) return false;
    return ComUtil.checkItemIsEnough(skillModel.getSkillCfg(skill.skillId, skill.curLvl + 1)?.cost, false);
  }
  /** Tells as markup from which level of the clone on its skill can have this level. */
  skillNeedText(skillId: number, level: number, type: number): string {
    const row = this.rowsOf(type).find(({ skillId: pair }) => pair && pair.value >= level);
    if (!row || !skillModel.getSkillCfg(skillId, level)) return '';
    const now = this.levelOf(type);
    const colour = now >= row.level ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    return StringUtil.substitute(lanTxt.k_2760, row.name, colour, now, row.level);
  }
}
