import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { answerSkillTips } from '#common/tips/skill/skillFacts';
import { BaseModel } from '#core/BaseModel';
import { conditionValues } from '#core/conditions/conditionValues';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { BLESSING_CHANGED, CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import type { KVData } from '#core/items/costs';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { passiveBuffModel } from '#battle/passive/PassiveBuffModel';
import { passiveRow } from '#battle/skill/rows';
import type { BlessingRow } from './tables.ts';

/**
 * The red key of the blessing. With a part as parameter it is about that part's engraving, else about the next step.
 */
export const BLESSING_RED = 89;
/** Indexes in `getBlessLvcfgByLv` of the level's own row and of the next level's. The parts have 1 to 8. */
export const Cycle = { level: 0, nextLevel: 9 } as const;

const rowOf = (part: number, level: number): BlessingRow | undefined =>
  config.equipBlessing?.getCfgByProp(['equipPart', 'level'], [part, level]);
const levelRows = (): BlessingRow[] => config.equipBlessing?.list.filter(({ equipPart }) => !equipPart) ?? [];

/** The attributes of the rows that exist. */
export const propsOf = (rows: readonly (BlessingRow | undefined)[]): KVData<string, number>[] =>
  rows.flatMap((row) => PropUtil.getPropKvDatas(row?.prop));

/** The blessing of the equipment: at each of its levels the eight parts are engraved, and then it rises. */
export class BlessModel extends BaseModel {
  curLv = 0;

  constructor() {
    super();
    equipModel.ratios.add('blessing', () => this.blessPlus);
    conditionValues.add('BLESSINGPOWER', () => this.getTotalPower());
    passiveBuffModel.addSource('blessing', [BLESSING_CHANGED], () => {
      const { skillId, skillLv } = this.getSkillInfo();
      return skillLv ? [{ skillId, level: skillLv }] : [];
    });
    answerSkillTips({
      blessing: () => {
        const { actLv, nextCfg } = this.getBlessSkillActLvl();
        return { ...this.getSkillInfo(), actLv, nextLv: nextCfg?.level, curLv: this.curLv };
      },
    });
  }

  override bindRedCheck(): void {
    const costs = [ITEMS_CHANGED, 'equipBlessing.cost'] as const;
    redMgr.bindCheck(BLESSING_RED, [BLESSING_CHANGED, CONDITIONS_CHANGED, costs], this.isReady, this);
  }

  n_9515({ level }: Msg<9515>): void {
    this.curLv = level;
    observer.post(BLESSING_CHANGED);
  }

  // ---- levels and parts ----

  get maxLv(): number {
    return levelRows().at(-1)?.level ?? 0;
  }
  /** The share by which the blessing raises the attributes of each piece of equipment. */
  get blessPlus(): number {
    return (rowOf(0, this.curLv)?.addEquipProp ?? 0) / WHOLE;
  }
  /** The rows of a blessing level, by the indexes of `Cycle`: the level itself, its eight parts, and the next level. */
  getBlessLvcfgByLv(level: number): (BlessingRow | undefined)[] {
    return [rowOf(0, level), ...EquipPosList.map((pos) => rowOf(pos, level)), rowOf(0, level + 1)];
  }
  isEngraved(pos: number): boolean {
    return !!equipModel.showMyEquips[pos]?.isBless;
  }
  get engravedCount(): number {
    return EquipPosList.filter((pos) => this.isEngraved(pos)).length;
  }
  get isComplete(): boolean {
    return this.engravedCount === EquipPosList.length;
  }

  /** A part that isn't engraved yet still has the attributes of the level before. */
  getProps(): KVData<string, number>[] {
    const { curLv } = this;
    const parts = EquipPosList.map((pos) => rowOf(pos, this.isEngraved(pos) ? curLv : curLv - 1));
    return propsOf([rowOf(0, curLv), ...parts]);
  }
  /** The attributes that the blessing gives at its next level; `undefined` at the highest level. */
  getNextProps(): KVData<string, number>[] | undefined {
    const cycle = this.getBlessLvcfgByLv(this.curLv);
    return cycle[Cycle.nextLevel] && propsOf(cycle.slice(1));
  }
  getTotalPower(): number {
    const { skillId, skillLv } = this.getSkillInfo();
    return PropUtil.getCombat(this.getProps()) + PropUtil.getSkillCombat(passiveRow(skillId, skillLv));
  }

  // ---- its skill ----

  getSkillInfo(): { skillId: number; skillLv: number } {
    const skillId = levelRows().find((row) => row.skillId)?.skillId ?? 0;
    return { skillId, skillLv: rowOf(0, this.curLv)?.skillLv ?? 0 };
  }
  /** `actLv` is the level that activates the blessing's skill, `nextCfg` the row of the level that raises it next. */
  getBlessSkillActLvl(): { actLv: number; nextCfg: BlessingRow | undefined } {
    const above = (level: number) => levelRows().find(({ skillLv = 0 }) => skillLv > level);
    return { actLv: above(0)?.level ?? 0, nextCfg: above(this.getSkillInfo().skillLv) };
  }

  private isReady(pos?: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.blessing)) return false;
    const canPay = (row?: BlessingRow) => !!row && ComUtil.checkItemIsEnough(row.cost, false);
    if (!pos && this.isComplete) return canPay(rowOf(0, this.curLv + 1));
    return (pos ? [pos] : EquipPosList).some(
      (one) => !this.isEngraved(one) && canPay(rowOf(one, this.curLv)),
    );
  }
}

export const blessModel = new BlessModel();
