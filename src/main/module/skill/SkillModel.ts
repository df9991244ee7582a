import { observer } from '#pub';
import type { SkillInfo } from '#protocol/skill';
import type { Msg } from '#protocol/wire';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { BaseModel } from '#core/BaseModel';
import { ComUtil } from '#core/util/ComUtil';
import { config } from '#core/tables/config';
import { CURRENCY_CHANGED, ITEMS_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { openNamed } from '#core/views/openNamed';
import { redMgr } from '#core/red/RedMgr';
import { LAYER, ui } from '#core/views/UIMgr';
import { skillRow } from '#battle/skill/rows';
import { SKILL_CHANGED } from '#common/events';
import { type HeroSkill, SkillKind, type SkillStage, type SkillTreeRow } from './tables.ts';

/** The skills of the jobs have come anew. */
export const JOB_SKILLS = 126;
export const JOB_CHANGED = 129;
/** With the skill that the player has chosen on the screen. */
export const SKILL_SELECTED = 156;

const Red = { canRise: 14, base: 277, job: 276, skills: 13 } as const;
export const JOBS = [1, 2] as const;
export const JOB_MODULE = 353;
/** The banner of a new skill doesn't keep the player from going on. */
const PROMPT = { closeOnClick: false, hideMask: true, hideCloseImg: true } as const;
const isNew = ({ level }: HeroSkill): boolean => level === 0;

/** The hero's skills: those that everybody learns, and those of the two jobs, of which one counts. */
export class SkillModel extends BaseModel {
  baseSkillList: readonly HeroSkill[] = [];
  /** The job, 0 until it is chosen. */
  transId = 0;
  /** The skill that is marked on the screen, -1 for none. */
  selectId = -1;
  private readonly stages = new Map<number, SkillStage[]>();
  private readonly byId = new Map<number, HeroSkill>();

  override bindRedCheck(): void {
    const events = [
      LEVEL_CHANGED,
      SKILL_CHANGED,
      CURRENCY_CHANGED,
      LIFE_STAGE_CHANGED,
      JOB_CHANGED,
      JOB_SKILLS,
    ];
    const triggers = [...events, [ITEMS_CHANGED, 'skill.cost', 'passiveskill.cost'] as const];
    const anyRises = (skills: readonly HeroSkill[]): boolean => skills.some((skill) => this.canRise(skill));
    redMgr.bindCheck(Red.canRise, triggers, this.getSkillCanLvl, this);
    redMgr.bindCheck(
      Red.base,
      triggers,
      () => anyRises(this.baseSkillList) || (!this.transId && this.getTransLvlEnough()),
    );
    redMgr.bindCheck(Red.job, triggers, () => anyRises(this.skillsOfJob(this.transId)));
    redMgr.bindCheck(Red.skills, [Red.base, Red.job]);
  }

  // ---- messages ----

  n_1701({ skills, job }: Msg<1701>): void {
    this.initLoginSkills();
    this.setLevels(skills);
    this.transId = job;
    observer.post(JOB_CHANGED);
  }
  n_1703({ skills }: Msg<1703>): void {
    const learnt = (skills ?? []).flatMap(({ skillId }) => this.byId.get(skillId) ?? []).filter(isNew);
    const risen = this.setLevels(skills);
    if (risen) observer.post(SKILL_CHANGED, risen);
    if (!learnt.length) return;
    ui.closeByName('RoleSkillTipsView');
    const base = learnt.find(({ skillType }) => skillType === SkillKind.base);
    if (base) openNamed('NewSkillPromptView', { params: [base.id], ...PROMPT }, LAYER.tip);
  }
  n_1711({ job }: Msg<1711>): void {
    this.transId = job;
    observer.post(JOB_CHANGED);
  }
  n_1729({ skills }: Msg<1729>): void {
    this.setLevels(skills);
    observer.post(JOB_SKILLS);
  }

  private initLoginSkills(): void {
    this.byId.clear();
    this.stages.clear();
    const rows = config.skilltree?.list ?? [];
    this.baseSkillList = rows
      .filter(({ skillType, mainSkill }) => !skillType && !mainSkill)
      .flatMap((row) => this.make(row));
    for (const row of rows) if (row.skillType) this.addToJob(row.skillType, row);
  }
  private addToJob(job: number, row: SkillTreeRow): void {
    const stages = this.stages.get(job) ?? [];
    const { zslevel: zsLvl = 0, icon = '', name = '' } = row;
    const skills = this.make(row);
    const same = stages.findIndex((stage) => stage.zsLvl === zsLvl);
    if (same < 0) stages.push({ zsLvl, icon, name, skills });
    else stages[same] = { ...stages[same]!, skills: [...stages[same]!.skills, ...skills] };
    stages.sort((a, b) => a.zsLvl - b.zsLvl);
    this.stages.set(job, stages);
  }
  private make({ skillId, skillType: job = 0, zslevel: zsLvl = 0 }: SkillTreeRow): HeroSkill[] {
    const table = job ? config.passiveskill : config.skill;
    return String(skillId)
      .split(',')
      .map((text): HeroSkill => {
        const id = Number(text);
        const skill = {
          id,
          level: 0,
          maxLvl: table?.list.filter((row) => row.skillId === id).length ?? 0,
          skillType: job ? SkillKind.job : SkillKind.base,
          transType: job,
          zsLvl,
          priority: skillRow(id)?.priority ?? 0,
        };
        this.byId.set(id, skill);
        return skill;
      });
  }

  /** Returns the last skill of them. Newer servers may know skills that these tables don't have. */
  private setLevels(infos: readonly SkillInfo[] | null): HeroSkill | undefined {
    let last: HeroSkill | undefined;
    for (const { skillId, level } of infos ?? []) {
      const skill = this.byId.get(skillId);
      if (!skill) continue;
      skill.level = level;
      last = skill;
    }
    return last;
  }

  // ---- questions ----

  getSkillById(id: number): HeroSkill | undefined {
    return this.byId.get(id);
  }
  /** What a job gives, by reincarnation stages. */
  getTransSkillList(job: number): readonly SkillStage[] {
    return this.stages.get(job) ?? [];
  }
  skillsOfJob(job: number): HeroSkill[] {
    return this.getTransSkillList(job).flatMap(({ skills }) => skills);
  }
  /** Whether the player may choose a job. */
  getTransLvlEnough(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(JOB_MODULE);
  }

  /** Whether the player can raise a skill to this level now. */
  getSkillCanLvl(id: number, level: number): boolean {
    const row = skillFacts.row(id, level);
    const job = this.byId.get(id)?.transType ?? 0;
    if (!row?.cost || (job && job !== this.transId)) return false;
    return (
      ComUtil.checkItemIsEnough(row.cost, false) &&
      ComUtil.checkConditionIsEnough('LEVEL', row.level ?? 0, false)
    );
  }
  canRise({ id, level }: HeroSkill): boolean {
    return this.getSkillCanLvl(id, level + 1);
  }
  /** The skill that the screen points at, 0 for none: the lowest that everybody has, else one of the job. */
  getCanLvlSkill(): number {
    const able = (skills: readonly HeroSkill[]) => skills.filter((skill) => this.canRise(skill));
    const [lowest] = able(this.baseSkillList).sort((a, b) => a.level - b.level);
    return (lowest ?? able(this.skillsOfJob(this.transId))[0])?.id ?? 0;
  }

  setSelectId(id: number): void {
    this.selectId = id;
    observer.post(SKILL_SELECTED, id);
  }
}

export const skillModel = new SkillModel();
