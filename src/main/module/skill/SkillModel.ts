import { observer } from '#pub';
import type { SkillInfo } from '#protocol/skill';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { CURRENCY_CHANGED, ITEMS_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair, tableOf } from '#core/tables/config';
import type { Table } from '#core/tables/Table';
import { ComUtil } from '#core/util/ComUtil';
import { meets } from '#core/conditions/meets';
import { openNamed } from '#core/views/openNamed';
import { classNamed } from '#core/views/classes';
import { LAYER, ui } from '#core/views/UIMgr';
import { AWAKENING_CHANGED, JOB_CHANGED, SKILL_CHANGED, SKILL_SELECTED } from '#common/events';
import { skillFacts, type SkillRecord, type SkillRow } from '#common/tips/skill/skillFacts';
import { buffTexts } from '#battle/skill/buffTexts';
import { priorityOf, skillRow } from '#battle/skill/rows';
import { AWAKENINGS_ARRIVED } from '#module/awaken/events';
import { JOB_SKILLS } from './events.ts';
import { JOBS } from './jobs.ts';
import { type GrowthSkill, skillAsks } from './skillAsks.ts';
import { type HeroSkill, SkillKind, type SkillStage, type SkillTreeRow } from './tables.ts';

export const SkillRed = { canRise: 14, base: 277, job: 276, awakening: 270, growth: 272, all: 13 } as const;

/** The very first skill is announced by a banner; all others by a demonstration, which interrupts the player. */
const BANNER_SKILL = 1001;
/** How long the demonstration of a skill takes, where it differs from `DEMO_MS`. */
const DEMO_MS_BY_SKILL: Readonly<Record<number, number>> = { 1002: 4000 };
const DEMO_MS = 1600;

/** The hero's skills: base skills, which all players learn, and the skills of the two jobs, of which he has one. */
export class SkillModel extends BaseModel {
  baseSkillList: readonly HeroSkill[] = [];
  /** The job, 0 until it is chosen. */
  transId = 0;
  /** The selected skill; 0 or -1 for none. */
  selectId = 0;
  private readonly stages = new Map<number, SkillStage[]>();
  private readonly byId = new Map<number, HeroSkill>();
  /** A cache: the skills of each pet. */
  private readonly petSkills = new Map<number, readonly number[]>();

  override bindRedCheck(): void {
    const events = [
      LEVEL_CHANGED,
      SKILL_CHANGED,
      CURRENCY_CHANGED,
      LIFE_STAGE_CHANGED,
      JOB_CHANGED,
      JOB_SKILLS,
      AWAKENINGS_ARRIVED,
      AWAKENING_CHANGED,
    ];
    const triggers = [...events, [ITEMS_CHANGED, 'skill.cost', 'passiveskill.cost'] as const];
    redMgr.bindCheck(SkillRed.canRise, triggers, this.getSkillCanLvl, this);
    redMgr.bindCheck(SkillRed.base, triggers, this.refreshSkillRed, this);
    redMgr.bindCheck(SkillRed.job, triggers, this.refreshTransSkillRed, this);
    redMgr.bindCheck(SkillRed.all, [SkillRed.base, SkillRed.job, SkillRed.awakening, SkillRed.growth]);
  }
  private refreshSkillRed(): boolean {
    return this.rising(this.baseSkillList).length > 0 || (!this.transId && this.getTransLvlEnough());
  }
  private refreshTransSkillRed(): boolean {
    return this.rising(this.skillsOfJob(this.transId)).length > 0;
  }

  // ---- messages ----

  n_1701({ skills, job }: Msg<1701>): void {
    this.initLoginSkills();
    this.updateSkill(skills, false);
    this.transId = job;
    observer.post(JOB_CHANGED);
  }
  n_1703({ skills }: Msg<1703>): void {
    this.updateSkill(skills, true);
  }
  n_1711({ job }: Msg<1711>): void {
    const isFirst = !this.transId && job > 0;
    this.transId = job;
    observer.post(JOB_CHANGED);
    if (isFirst) openNamed('SkillTransAniView', { hideCloseImg: true });
  }
  n_1729({ skills }: Msg<1729>): void {
    this.updateSkill(skills, false);
    observer.post(JOB_SKILLS);
  }

  private initLoginSkills(): void {
    this.byId.clear();
    const rows = config.skilltree?.list ?? [];
    this.baseSkillList = rows
      .filter(({ skillType, mainSkill }) => !skillType && !mainSkill)
      .flatMap((row) => this.make(row));
    for (const job of JOBS) {
      const skills = rows.filter(({ skillType }) => skillType === job).flatMap((row) => this.make(row));
      this.stages.set(job, byStage(skills));
    }
  }
  private make(row: SkillTreeRow): HeroSkill[] {
    const { skillType: job = 0, zslevel: zsLvl = 0, level: roleTotalLvl = 0, mainSkill = 0, icon = '' } = row;
    const table: Table<SkillRow> | undefined = job ? config.passiveskill : config.skill;
    const ofRow = { transType: job, zsLvl, roleTotalLvl, isTransCore: mainSkill, icon };
    return idsOf(row.skillId).map((id) => {
      const maxLvl = table?.getCfgListByProp('skillId', id)?.length ?? 0;
      const skillType = job ? SkillKind.job : SkillKind.base;
      const skill = { ...ofRow, id, level: 0, maxLvl, skillType, priority: priorityOf(id) };
      this.byId.set(id, skill);
      return skill;
    });
  }

  /** Skips skills that the tables don't have: a newer server may send some. */
  private updateSkill(infos: readonly SkillInfo[] | null, show: boolean): void {
    let last: HeroSkill | undefined;
    for (const { skillId, level } of infos ?? []) {
      const skill = this.byId.get(skillId);
      if (!skill) continue;
      const isNew = !skill.level && level > 0;
      skill.level = level;
      last = skill;
      if (show && isNew) announce(skill);
    }
    if (show && last) observer.post(SKILL_CHANGED, last);
  }

  // ---- skills in the tables ----

  getSkillCfg(id: number, level = 1): SkillRow | undefined {
    return skillFacts.row(id, level);
  }
  getSkillDesc(id: number, level = 1): string {
    return skillFacts.text(id, level);
  }
  getSkillLevel(id: number, level: number): string {
    return skillFacts.levelName(id, level);
  }
  getSkillPowerBuyCfg(id: number, level: number): number {
    return this.getSkillCfg(id, level)?.power ?? 0;
  }

  getBuffDesc(buffId: number, times = 1): { desc: string; desc1: string } {
    return buffTexts(buffId, times);
  }

  /** The skills that a pet casts, those with the highest priority first. */
  getPetSkill(petId: number): readonly number[] {
    let ids = this.petSkills.get(petId);
    if (!ids) {
      const known = idsOf(tableOf('pet')?.get(petId)?.['skill']).filter((id) => skillRow(id));
      this.petSkills.set(petId, (ids = known.sort((a, b) => priorityOf(b) - priorityOf(a))));
    }
    return ids;
  }

  // ---- the hero's skills ----

  getSkillById(id: number): HeroSkill | undefined {
    return this.byId.get(id);
  }
  getTypes(id: number): { skillType: number; transType: number; coreType: number } | undefined {
    const skill = this.byId.get(id);
    return skill && { skillType: skill.skillType, transType: skill.transType, coreType: skill.isTransCore };
  }
  /** The skills of a job, by job stages. */
  getTransSkillList(job: number): readonly SkillStage[] {
    return this.stages.get(job) ?? [];
  }
  skillsOfJob(job: number): HeroSkill[] {
    return this.getTransSkillList(job).flatMap(({ skills }) => skills);
  }
  /** Whether the player may choose a job. */
  getTransLvlEnough(): boolean {
    return userModel.reinStage > 0;
  }

  /** The learnt awakening skill of the hero's job that takes the place of a base skill. */
  getBaseReplace(baseId: number): SkillRecord | undefined {
    const row = config.passiveskill
      ?.getCfgListByProp('replaceSkill', baseId)
      ?.find(
        ({ skillId }) =>
          tableOf('awakeSkill')?.getCfgByProp('skillId', skillId)?.['vocation'] === this.transId,
      );
    const skill = row && skillFacts.awakening(row.skillId);
    return skill?.level ? skill : undefined;
  }

  /** The level at which the hero casts a base skill. An awakening skill in its place is as strong as its top level. */
  getCastLevel(baseId: number): number {
    const { level = 1, maxLvl = 1 } = this.byId.get(baseId) ?? {};
    return this.getBaseReplace(baseId) ? maxLvl : level || 1;
  }

  /** What all skills of the hero add to his power. */
  getSkillFight(): number {
    const awakened = (tableOf('awakeSkill')?.list ?? [])
      .filter((row) => this.transId && row['vocation'] === this.transId && !row['addiType'])
      .flatMap((row) => skillFacts.awakening(Number(row['skillId'])) ?? []);
    const learnt = [...this.byId.values(), ...awakened].map(({ id, level }) =>
      this.getSkillPowerBuyCfg(id, level),
    );
    return [...learnt, ...skillAsks.growthSkills().map(growthPower)].reduce((sum, power) => sum + power, 0);
  }

  // ---- raising them ----

  /** A job's skill may need levels of other skills before it rises: the first one that is missing. */
  getMissingPre(id: number): Pair | undefined {
    const skill = this.byId.get(id);
    const row = skill?.transType ? this.getSkillCfg(id, skill.level + 1) : undefined;
    return costs(row?.condition).find(({ key, value }) => (this.byId.get(key)?.level ?? 0) < value);
  }
  getPresActive(id: number): boolean {
    return !this.getMissingPre(id);
  }

  /** Whether the player can raise a skill to this level now; not one whose place an awakening skill has taken. */
  getSkillCanLvl(id: number, level: number): boolean {
    const job = this.byId.get(id)?.transType;
    return (job === 0 || job === this.transId) && !this.getBaseReplace(id) && this.hasAllFor(id, level);
  }
  private hasAllFor(id: number, level: number): boolean {
    const row = this.getSkillCfg(id, level);
    if (!row?.cost || !ComUtil.checkItemIsEnough(row.cost, false)) return false;
    return meets('LEVEL', row.level ?? 0, false) && this.getPresActive(id);
  }
  /** The skills among these that can be raised now. */
  rising(skills: readonly HeroSkill[]): HeroSkill[] {
    return skills.filter(({ id, level }) => this.getSkillCanLvl(id, level + 1));
  }

  /** The skill that the screen points at: the lowest base skill that can be raised, else a skill of the job, else 0. */
  getCanLvlSkill(): number {
    const [lowest] = this.rising(this.baseSkillList).sort((a, b) => a.level - b.level);
    return (lowest ?? this.rising(this.skillsOfJob(this.transId))[0])?.id ?? 0;
  }
  /** Skills of both jobs that lack nothing but the choice of their job. */
  getCanLvlTransSkills(): number[] {
    const all = JOBS.flatMap((job) => this.skillsOfJob(job));
    return all.filter(({ id, level }) => this.hasAllFor(id, level + 1)).map(({ id }) => id);
  }

  setSelectId(id: number): void {
    this.selectId = id;
    observer.post(SKILL_SELECTED, id);
  }
}

const idsOf = (text: unknown): number[] => costs(text as string).map(({ key }) => key);

function byStage(skills: readonly HeroSkill[]): SkillStage[] {
  const stages = [...new Set(skills.map(({ zsLvl }) => zsLvl))].sort((a, b) => a - b);
  return stages.map((zsLvl) => ({ zsLvl, skills: skills.filter((skill) => skill.zsLvl === zsLvl) }));
}

function announce({ id, skillType }: HeroSkill): void {
  ui.closeByName('RoleSkillTipsView');
  if (skillType !== SkillKind.base) return;
  if (id === BANNER_SKILL) ui.addTo(classNamed('NewSkillPromptView'), { params: [id] }, LAYER.tip);
  else openNamed('NewSkilleView', { params: [id], closeDelay: DEMO_MS_BY_SKILL[id] ?? DEMO_MS }, LAYER.tip);
}

function growthPower({ id, level, param, isActive }: GrowthSkill): number {
  const row = isActive && tableOf('skillTransfer')?.getCfgByProp(['skillID', 'starLevel'], [id, level]);
  if (!row) return 0;
  const factor = Math.min(param, Number(row['param2'])) / Number(row['param1']);
  return PropUtil.getCombat(
    costs(row['prop'] as string).map(({ key, value }) => ({ key, value: value * factor })),
  );
}

export const skillModel = new SkillModel();
