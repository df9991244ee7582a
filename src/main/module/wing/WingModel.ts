import { Module } from '#core/jumps/modules';
import { lanTxt, observer, StringUtil } from '#pub';
import type { WingSkinInfo } from '#protocol/wing';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, RECHARGE_CHANGED, REDS_DUE, STAGE_PROGRESS } from '#core/events';
import { type CostSource, firstCost, type KVData } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { common, config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { SHOWN_WING_CHANGED, WING_CHANGED, WING_SKILL_CHANGED } from './events.ts';
import { waitEndOf } from './giftWing.ts';
import {
  Devour,
  levelsOf,
  type WingLevelRow,
  WingRed,
  type WingRow,
  type WingSkillLimitRow,
} from './tables.ts';
import { TypeWing } from './TypeWing.ts';

export type { TypeWing, WingRow };

type Props = KVData<string, number>[];

const isOpen = (moduleId: number): boolean => ModuleOpenUtil.checkModuleOpenById(moduleId);
const hasItems = (cost: readonly Pair[] | undefined): boolean => ComUtil.checkItemIsEnough(cost ?? [], false);
const times = (props: string, factor: number): Props =>
  PropUtil.getPropKvDatas(PropUtil.multPropNum(props, factor));

/** The hero's wing: its level, the items that it has devoured, its skills, and the skins that can replace its look. */
export class WingModel extends BaseModel {
  level = 0;
  /** The number of devoured items. */
  num = 0;
  /** The number of items that can be devoured at the present level. */
  tunShiTotal = 0;
  /** The text that lists the levels at which this limit grows. */
  tunShiDes = '';
  /** The look or skin that the hero wears, 0 for none. */
  illusionId = 0;
  /** The look or skin that the hero last took off. */
  offId = 0;
  private readonly skins = new Map<number, WingSkinInfo>();
  /** The levels of the learnt skills. */
  private readonly skills = new Map<number, number>();
  /** A cache for `wingList`, set once all rows are open. */
  private allOpenRows: readonly WingRow[] | undefined;

  override bindRedCheck(): void {
    const { skin, skins, wing, level, devour, skill } = WingRed;
    const ofSkins = [
      WING_CHANGED,
      CONDITIONS_CHANGED,
      RECHARGE_CHANGED,
      [ITEMS_CHANGED, 'wingStar.cost'],
    ] as const;
    const events = [WING_CHANGED, WING_SKILL_CHANGED, CONDITIONS_CHANGED];
    const devoured = `common.${Devour.item}` as const;
    const allItems = [ITEMS_CHANGED, 'wingLevel.cost', 'wingSkill.cost', devoured] as const;
    redMgr.bindCheck(skin, ofSkins, this.checkWingCanActive, this);
    redMgr.bindCheck(skins, ofSkins, this.checkSkins, this);
    redMgr.bindCheck(wing, [...events, STAGE_PROGRESS, REDS_DUE, allItems], this.checkAllWing, this);
    redMgr.bindCheck(level, [WING_CHANGED, [ITEMS_CHANGED, 'wingLevel.cost']], this.checkUpgrade, this);
    redMgr.bindCheck(devour, [WING_CHANGED, [ITEMS_CHANGED, devoured]], this.checkSwallow, this);
    redMgr.bindCheck(skill, [...events, [ITEMS_CHANGED, 'wingSkill.cost']], this.getWingSkillRed, this);
  }
  /** Whether the player can raise something on the wing's page. */
  checkAllWing(): boolean {
    if (!isOpen(Module.wing)) return false;
    const skillRises = config.wingSkill.list.some(({ id }) => this.getWingSkillRed(id));
    return skillRises || this.checkUpgrade() || this.checkSwallow();
  }
  private checkSkins(): boolean {
    if (!isOpen(Module.wingSkin)) return false;
    return this.checkWingAct().length > 0 || this.wingCfgList.some((skin) => skin.canUpgradeStar);
  }

  // ---- messages ----

  n_1801({ level, num, illusionId, offId, skins, skills }: Msg<1801>): void {
    this.num = num;
    this.skins.clear();
    this.skills.clear();
    for (const info of skins ?? []) this.skins.set(info.wingId, info);
    for (const info of skills ?? []) this.skills.set(info.skillId, info.level);
    this.setLevel(level);
    this.show(illusionId, offId);
    observer.post(WING_SKILL_CHANGED, false);
  }
  n_1802({ wingId, star }: Msg<1802>): void {
    this.skins.set(wingId, { wingId, star });
    observer.post(WING_CHANGED);
  }
  n_1806({ illusionId, offId }: Msg<1806>): void {
    this.show(illusionId, offId);
  }
  n_1808({ level }: Msg<1808>): void {
    this.setLevel(level);
    observer.post(WING_CHANGED);
  }
  n_1810({ num }: Msg<1810>): void {
    this.num = num;
    observer.post(WING_CHANGED);
  }
  n_1817({ skillId, level }: Msg<1817>): void {
    this.skills.set(skillId, level);
    observer.post(WING_SKILL_CHANGED, true);
  }

  private show(illusionId: number, offId: number): void {
    const isOther = illusionId !== this.illusionId;
    this.illusionId = illusionId;
    this.offId = offId;
    if (isOther) observer.post(SHOWN_WING_CHANGED);
    observer.post(WING_CHANGED);
  }

  // ---- levels ----

  private setLevel(level: number): void {
    this.level = level;
    this.refushTunShiInfo();
  }
  /** The row that has this level; `undefined` above the top level. */
  getWingLvLCFG(level: number): WingLevelRow | undefined {
    return config.wingLevel.list.find((row) => levelsOf(row).first <= level && level <= levelsOf(row).last);
  }
  /** The costs of the levels to come, one after the other. */
  *costsAhead(): Iterable<CostSource> {
    let level = this.level;
    for (let row = this.getWingLvLCFG(++level); row; row = this.getWingLvLCFG(++level)) yield row.cost;
  }
  /** The attributes of all levels up to this one; empty for a level that doesn't exist. */
  getPros(level: number): Props {
    if (!this.getWingLvLCFG(level)) return [];
    const gains = config.wingLevel.list.flatMap((row) => {
      const { first, last } = levelsOf(row);
      return first <= level ? times(row.prop, Math.min(level, last) - first + 1) : [];
    });
    return PropUtil.getPropKvDatas(gains);
  }
  sortProp(rows: readonly PropVo[]): PropVo[] {
    return rows.toSorted((a, b) => a.id - b.id);
  }
  checkUpgrade(): boolean {
    const next = this.getWingLvLCFG(this.level + 1);
    return !!next && hasItems(next.cost);
  }

  // ---- devouring ----

  /** Sums up the limit of devoured items, and lists the levels that have raised it and the next one that will. */
  private refushTunShiInfo(): void {
    this.tunShiTotal = 0;
    this.tunShiDes = '';
    for (const row of config.wingLevel.list.toSorted((a, b) => a.id - b.id)) {
      const { first } = levelsOf(row);
      const isReached = this.level >= first;
      this.tunShiDes += StringUtil.substitute(
        isReached ? lanTxt.k_785 : lanTxt.k_783,
        first,
        row.addSwallowUp,
      );
      if (!isReached) return;
      this.tunShiTotal += row.addSwallowUp;
    }
  }
  get devourItemId(): number {
    return firstCost(common(Devour.item))?.key ?? 0;
  }
  get devouredProps(): Props {
    return times(common(Devour.props), this.num);
  }
  checkSwallow(): boolean {
    return this.num < this.tunShiTotal && itemModel.getCountById(this.devourItemId) > 0;
  }

  // ---- skills ----

  /** 0 until the skill is learnt. */
  getskillLev(skillId: number): number {
    return this.skills.get(skillId) ?? 0;
  }
  getSkillCost(skillId: number): Pair[] {
    const inputs = { WING_SKILL: this.getskillLev(skillId) };
    return ComUtil.convertFormulaKVData(config.wingSkill.get(skillId)?.cost, inputs);
  }
  getSkillProps(skillId: number, level: number): Props {
    return PropUtil.getPropKvDatas(config.wingSkill.get(skillId)?.prop, { WING_SKILL: level });
  }
  getSkillLimit(skillId: number, level: number): WingSkillLimitRow | undefined {
    return config.wingSkillLimit.getCfgByProp(['skillId', 'level'], [skillId, level]);
  }
  /** Whether the other skills have the levels that the skill's next level needs. */
  getSkillEnough(skillId: number): boolean {
    const { limit = [] } = this.getSkillLimit(skillId, this.getskillLev(skillId)) ?? {};
    return limit.every(({ key, value }) => this.getskillLev(key) >= value);
  }
  getWingSkillRed(skillId: number): boolean {
    const row = config.wingSkill.get(skillId);
    if (!row || !isOpen(Module.wing)) return false;
    if (this.level < row.openLv || this.getskillLev(skillId) >= row.maxLv) return false;
    const cost = this.getSkillCost(skillId);
    return itemModel.getCountById(cost[0]?.key ?? 0) > 0 && hasItems(cost) && this.getSkillEnough(skillId);
  }

  // ---- skins ----

  /**
   * Skins are listed for players who have the items in `openParam`. The activation may use up these, so owned skins
   * stay.
   */
  get wingList(): readonly WingRow[] {
    if (this.allOpenRows) return this.allOpenRows;
    const { list } = config.wing;
    const open = list.filter(({ id, openParam }) => this.skins.has(id) || hasItems(openParam));
    if (open.length === list.length) this.allOpenRows = open;
    return open;
  }
  get wingCfgList(): TypeWing[] {
    return this.wingList.map((row) => new TypeWing(row, this));
  }
  get maxSortId(): number {
    return Math.max(0, ...config.wing.list.map(({ sortId }) => sortId));
  }
  private skinOf(wingId: number | undefined): TypeWing | undefined {
    const row = config.wing.get(wingId);
    return row && new TypeWing(row, this);
  }
  getWingInfo(wingId: number): WingSkinInfo | undefined {
    return this.skins.get(wingId);
  }
  getWingCfgByItemId(itemId: number): WingRow | undefined {
    return config.wing.get(config.wingStar.list.find(({ cost }) => cost[0]?.key === itemId)?.wingId);
  }
  getTotalWingStar(): number {
    return [...this.skins.values()].reduce((sum, { star }) => sum + star, 0);
  }
  /** The attributes of each skin that the player has. */
  get skinProps(): Props[] {
    return this.wingCfgList.filter((skin) => skin.hasActive).map((skin) => skin.propsAt(skin.myStar));
  }

  /** Whether the player needn't wait for a skin. */
  getTaskActive(wingId: number): boolean {
    return waitEndOf(wingId) === undefined;
  }
  /** Whether a skin can be activated or gain a star now. */
  checkWingCanActive(wingId: number): boolean {
    const skin = this.skinOf(wingId);
    return !!skin && (skin.canUpgradeStar || (skin.canActive && this.getTaskActive(wingId)));
  }
  /** The skins that can be activated now. */
  checkWingAct(): TypeWing[] {
    if (!isOpen(Module.wing)) return [];
    return this.wingCfgList.filter((skin) => skin.canActive && this.getTaskActive(skin.id));
  }

  // ---- power ----

  /** The power of levels, devoured items and skills. */
  getHxAllPower(): number {
    const learnt = [...this.skills].flatMap(([id, level]) => (level ? this.getSkillProps(id, level) : []));
    return PropUtil.getCombat([...this.getPros(this.level), ...this.devouredProps, ...learnt]);
  }
  /** The power that a skin gives the player; 0 until he has it. */
  getWingPower(wingId: number): number {
    const skin = this.skinOf(wingId);
    return skin?.hasActive ? PropUtil.getCombat(skin.propsAt(skin.myStar)) : 0;
  }
  /** The power that a skin would give right after its activation. */
  getNoWingPower(wingId: number): number {
    return PropUtil.getCombat(this.skinOf(wingId)?.propsAt(1));
  }
  get allWingPower(): number {
    return this.getHxAllPower() + PropUtil.getCombat(this.skinProps.flat());
  }
}

export const wingModel = new WingModel();
