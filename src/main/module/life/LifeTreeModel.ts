import { Module } from '#core/jumps/modules';
import { lanTxt, observer, StringUtil } from '#pub';
import type { LifeInfo } from '#protocol/life';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { LIFE_RED } from '#core/jumps/moduleLinks';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { common, commonNum, config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { JOB_CHANGED, SKILL_CHANGED } from '#common/events';
import { skillModel } from '#module/skill/SkillModel';
import { superGiftModel } from '#module/superGift/SuperGiftModel';
import { LIFE_CHANGED, LIFE_POINTS_GAINED } from './events.ts';
import type { AdvancedRow } from './tables.ts';

/** The gift with items for job points. */
export const LIFE_GIFT = 302;
/** The global constant with the number of levels that a player may give up per day. */
const TRADE_LIMIT = 2204;
/** The job stages whose condition names one skill for each job. */
const JOB_CONDITIONS = { from: 6, to: 10 };

export const LifeTreeType = { condition: 'condition', lowLevel: 'lowLevel', cost: 'cost' } as const;

/** A requirement of the next job stage. */
export interface Requirement {
  readonly type: keyof typeof LifeTreeType;
  readonly msg: string;
  readonly isReach: boolean;
  readonly priImg: string;
  readonly btnTxt: string;
  readonly menuId?: number;
  readonly cur: number;
  readonly need: number;
  readonly totalNum: number;
  readonly isEnd: boolean;
}
type Demand = Omit<Requirement, 'menuId' | 'totalNum' | 'isEnd'>;

/** The rows of the present job stage and of the next one. */
export interface LifeCfg {
  readonly reinStage: number;
  readonly curCfg: AdvancedRow | undefined;
  readonly nxtCfg: AdvancedRow | undefined;
  readonly max: boolean;
  readonly unlock: readonly number[];
}

/** One of the two items that give job points. */
export interface PointItem {
  readonly itemId: number;
  /** How often the item can be used per day. */
  readonly limit: number;
  /** How often the item was used today. */
  readonly used: number;
  readonly points: number;
}

export const stageRow = (stage: number): AdvancedRow | undefined =>
  config.advanced?.getCfgByProp('level', stage);

/** The hero's job stage, the job points, and the requirements of the next stage. */
export class LifeTreeModel extends BaseModel {
  reinPoint = 0;
  times = 0;
  aItemUseTimes = 0;
  bItemUseTimes = 0;
  /** Whether a point item may be used from the bag or from its tip. After one use this is false again. */
  hasLifeItem = false;
  /** The global constants of the point items: "item,uses per day,points". */
  readonly lifeIds = [2202, 2203] as const;
  /** The stages whose list shows the large pictures of the jobs and therefore stands higher. */
  readonly topStage: readonly number[] = [0];
  private doneTask = 0;

  override bindRedCheck(): void {
    const events = [CONDITIONS_CHANGED, JOB_CHANGED, SKILL_CHANGED, LEVEL_CHANGED, LIFE_CHANGED];
    redMgr.bindCheck(LIFE_RED, [...events, ITEMS_CHANGED], this.checkRed, this);
  }

  // ---- messages ----

  n_5301({ info }: Msg<5301>): void {
    this.update(info);
  }
  n_5302({ info }: Msg<5302>): void {
    this.update(info);
    openNamed('LifeItemAlertView', { hideCloseImg: true });
  }
  n_5303({ info }: Msg<5303>): void {
    this.update(info, true);
    observer.post(LIFE_POINTS_GAINED, true);
  }

  private update(info: LifeInfo | null, isGain = false): void {
    if (!info) return;
    const { reinStage, reinPoint, times, aItemUseTimes, bItemUseTimes, doneTask } = info;
    const isNewStage = reinStage !== this.reinStage;
    Object.assign(this, { reinPoint, times, aItemUseTimes, bItemUseTimes, doneTask });
    userModel.reinStage = reinStage;
    observer.post(LIFE_CHANGED, isGain);
    if (isNewStage) observer.post(LIFE_STAGE_CHANGED);
  }

  // ---- the stage ----

  get reinStage(): number {
    return userModel.reinStage;
  }
  get lifeCfg(): LifeCfg {
    const { reinStage } = this;
    const [curCfg, nxtCfg] = [stageRow(reinStage), stageRow(reinStage + 1)];
    const unlock = curCfg?.unlock ? String(curCfg.unlock).split(',').map(Number) : [];
    return { reinStage, curCfg, nxtCfg, max: !nxtCfg, unlock };
  }
  /** The hero's level that the next stage needs. He can't give up levels below it. */
  get lowLevel(): number {
    return stageRow(this.reinStage)?.lowLevel ?? 0;
  }
  /** The job points that the next stage needs. */
  get needPoint(): number {
    return config.advancedTask?.getCfgByProp('level', this.reinStage)?.need ?? 0;
  }

  // ---- points ----

  get pointItems(): PointItem[] {
    const uses = [this.aItemUseTimes, this.bItemUseTimes];
    return this.lifeIds.map((id, i) => {
      const [itemId = 0, limit = 0, points = 0] = common(id).split(',').map(Number);
      return { itemId, limit, points, used: uses[i]! };
    });
  }
  get lifeItems(): number[] {
    return this.pointItems.map(({ itemId }) => itemId);
  }
  get tradeLimit(): number {
    return commonNum(TRADE_LIMIT);
  }
  get canTrade(): boolean {
    return this.times < this.tradeLimit && userModel.level > this.lowLevel;
  }
  canUse({ itemId, limit, used }: PointItem): boolean {
    return used < limit && itemModel.getCountById(itemId) > 0;
  }

  /** How often a point item can still be used today. */
  getLastNum(itemId: number | string): number {
    const [first, second] = this.pointItems;
    const { limit, used } = Number(itemId) === first!.itemId ? first! : second!;
    return limit - used;
  }
  /** Whether the player can gain job points now. */
  checkLevlByReinStage(): boolean {
    return this.canTrade || this.pointItems.some((item) => this.canUse(item));
  }
  checkIsShowBanner(): boolean {
    return !!superGiftModel.getDataById(LIFE_GIFT);
  }

  // ---- advancing ----

  get isAllReach(): boolean {
    const row = stageRow(this.reinStage);
    if (!row || (row.condition && !this.checkIsMaxLimt(row.id))) return false;
    return this.reinPoint >= (row.cost?.[0]?.value ?? 0) && userModel.level >= row.lowLevel;
  }

  checkRed(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.lifeTree)) return false;
    if ((skillModel.transId <= 0 && this.reinStage > 0) || this.lifeCfg.max) return false;
    return this.isAllReach || this.checkLevlByReinStage();
  }

  /** Whether the condition of a stage's row is met. */
  checkIsMaxLimt(rowId: number): boolean {
    const task = config.advanced.get(rowId)?.task;
    return task ? task.id === this.doneTask : this.getLimtSuit(rowId);
  }
  /** Whether the hero's skills have the levels that a stage's row names. */
  getLimtSuit(rowId: number): boolean {
    const param = config.advanced.get(rowId)?.param ?? '';
    return param
      .split('$')
      .some((all) =>
        costs(all).every(({ key, value }) => (skillModel.getSkillById(key)?.level ?? 0) >= value),
      );
  }

  /** The requirements of the next stage in the order of the screen. */
  lifeTask(): Requirement[] {
    const row = stageRow(this.reinStage);
    if (!row) return [];
    const demands = [this.conditionOf(row), levelOf(row), this.pointsOf(row)].filter((one) => !!one);
    const { length: totalNum } = demands;
    return demands.map((one, i) => ({ ...one, menuId: row.menuId, totalNum, isEnd: i === totalNum - 1 }));
  }

  private conditionOf(row: AdvancedRow): Demand | undefined {
    if (!row.param) return undefined;
    const isReach = this.checkIsMaxLimt(row.id);
    const look = { msg: conditionText(row), priImg: 'zs_txt_jsjn_png', btnTxt: lanTxt.k_284 };
    return { type: LifeTreeType.condition, ...look, isReach, cur: Number(isReach), need: 1 };
  }
  private pointsOf({ cost }: AdvancedRow): Demand | undefined {
    if (!cost?.length) return undefined;
    const [cur, need] = [this.reinPoint, cost[0]!.value];
    const look = { msg: lanTxt.k_2495, priImg: 'zs_txt_zyd_png', btnTxt: lanTxt.k_2414 };
    return { type: LifeTreeType.cost, ...look, isReach: cur >= need, cur, need };
  }

  /** What screens show of any skill; `icon` is the picture without "_png". */
  getSkillInfo(skillId: number): { skillId: number; name: string; icon: string; desc: string } {
    const { name = '', icon = `skilIcon_${skillId}` } = skillModel.getSkillCfg(skillId) ?? {};
    return { skillId, name, icon, desc: skillModel.getSkillDesc(skillId) };
  }
}

function levelOf({ lowLevel: need }: AdvancedRow): Demand | undefined {
  const cur = userModel.level;
  if (!cur) return undefined;
  const look = { msg: lanTxt.k_2494, priImg: 'zs_txt_jsdj_png', btnTxt: lanTxt.k_284 };
  return { type: LifeTreeType.lowLevel, ...look, isReach: cur >= need, cur, need };
}

function conditionText({ level, dec = '', param = '' }: AdvancedRow): string {
  if (level < JOB_CONDITIONS.from || level > JOB_CONDITIONS.to) return dec;
  const [own] = costs(param.split('$')[skillModel.transId === 1 ? 0 : 1]);
  return StringUtil.substitute(dec, skillModel.getSkillCfg(own?.key ?? 0)?.name ?? '');
}

export const lifeTreeModel = new LifeTreeModel();
