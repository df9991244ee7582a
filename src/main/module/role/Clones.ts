import { ColorUtil, lanTxt, observer, StringUtil } from '#pub';
import type { CloneEssenceInfo, CloneInfo } from '#protocol/role';
import type { PlayerEquipInfo } from '#protocol/equip';
import type { Msg } from '#protocol/wire';
import type { CloneSkill } from '#common/tips/skill/skillFacts';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { skillModel } from '#module/skill/SkillModel';
import { CLONE_CHANGED, CLONE_EXP_CHANGED, ESSENCE_USED } from './events.ts';
import { BOUGHT, type CloneEssenceRow, type CloneRow } from './tables.ts';

export const CLONES: readonly number[] = [1, 2, 3];

/** The currency that is the experience of the first clone; those of the others follow. */
const FIRST_EXP = 66;
const COINS = 2;

export interface CloneRecord extends CloneInfo {
  readonly exp: number;
}

/** The character's other selves: figures with a level, a skill and equipment of their own. */
export class Clones extends BaseModel {
  private readonly clones = new Map<number, CloneInfo>();
  /** Apart from the clones: it may come before they do. */
  private readonly exps = new Map<number, number>();
  private uses = new Map<number, CloneEssenceInfo>();

  constructor() {
    super();
    for (const type of CLONES)
      userModel.onCurrency(FIRST_EXP + type - 1, (count, id) => this.setCloneExp(id, count));
  }

  n_9351({ clones }: Msg<9351>): void {
    for (const clone of clones ?? []) this.clones.set(clone.type, clone);
    observer.post(CLONE_CHANGED);
  }
  n_9352({ infos }: Msg<9352>): void {
    this.uses = new Map(infos?.map((info) => [info.itemId, info]));
    observer.post(ESSENCE_USED);
  }
  setCloneExp(currency: number, amount: number): void {
    this.exps.set(currency - FIRST_EXP + 1, amount);
    observer.post(CLONE_EXP_CHANGED);
  }

  /** Nothing for a clone that the player hasn't won yet. */
  getCloneInfoByType(type: number): CloneRecord | undefined {
    const clone = this.clones.get(type);
    return clone && { ...clone, exp: this.exps.get(type) ?? 0 };
  }
  /** 0 until it is won. */
  levelOf(type: number): number {
    return this.clones.get(type)?.level ?? 0;
  }
  /** The row of its level, or of another one; that of the first level for a clone still to be won. */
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

  /** The highest level of equipment that it can wear. */
  capOf(type: number): number {
    const row = this.clones.has(type) && this.rowOf(type);
    return row ? Math.min(userModel.totalLvl, row.equip) : -1;
  }

  /** By part. A blessing belongs to the part: it serves the character and all clones. */
  protected equipsOf(type: number): Record<number, PlayerEquipInfo> {
    const worn = this.clones.get(type)?.equipInfo ?? [];
    const slotOf = (pos: number): PlayerEquipInfo => {
      const piece = worn.find((one) => one.pos === pos);
      if (!piece) return { pos, equipId: 0, plus: 0, score: 0, blessLv: 0, isBless: 0 };
      const { blessLv, isBless } = equipModel.myEquips[pos] ?? piece;
      // Not a copy: cells tell the server's records by their kind.
      return Object.assign(piece, { blessLv, isBless });
    };
    return Object.fromEntries(EquipPosList.map((pos) => [pos, slotOf(pos)]));
  }

  // ---- growth ----

  essencesOf(type: number): CloneEssenceRow[] {
    return config.bilocationShop.list.filter((row) => row.type === type);
  }
  getBuyInfoById(itemId: number): CloneEssenceInfo | undefined {
    return this.uses.get(itemId);
  }
  usesLeft({ item, limit }: CloneEssenceRow): number {
    return Math.max(0, limit - (this.getBuyInfoById(item)?.buyTimes ?? 0));
  }
  priceOf({ price, type }: CloneEssenceRow): Pair[] {
    return ComUtil.convertFormulaKVData(price, { TAITAN_LV: this.levelOf(type) });
  }
  /** Coins are there to be spent; whatever else an essence costs, only one that the player has counts. */
  isWaiting(row: CloneEssenceRow): boolean {
    if (row.buyType !== BOUGHT || !this.usesLeft(row)) return false;
    const price = this.priceOf(row);
    if (price[0]?.key === COINS) return ComUtil.checkItemIsEnough(price, false);
    return !price.length || itemModel.getCountById(row.item) > 0;
  }

  canWin(type: number): boolean {
    const row = !this.clones.has(type) && this.rowOf(type);
    return !!row && ModuleOpenUtil.checkOpenByCondition(row.condition);
  }
  canRaise(type: number): boolean {
    const clone = this.getCloneInfoByType(type);
    const row = this.rowOf(type);
    return !!clone && !!row && !!this.nextRowOf(type) && clone.exp >= row.exp;
  }

  // ---- its skill ----

  /** Nothing until the clone has reached a level with a skill. */
  skillOf(type: number): CloneSkill | undefined {
    const clone = this.clones.get(type);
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
  /** Which level of the clone allows this level of its skill, as markup. */
  getOpenSkillMsg(skillId: number, level: number, type: number): string {
    const row = this.rowsOf(type).find(({ skillId: pair }) => pair && pair.value >= level);
    if (!row || !skillModel.getSkillCfg(skillId, level)) return '';
    const now = this.levelOf(type);
    const colour = now >= row.level ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    return StringUtil.substitute(lanTxt.k_2760, row.name, colour, now, row.level);
  }
}
