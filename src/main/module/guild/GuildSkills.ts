import { observer } from '#pub';
import type { FamilySkill } from '#protocol/guild';
import type { Msg } from '#protocol/wire';
import type { SkillRow } from '#common/tips/skill/skillFacts';
import { BaseModel } from '#core/BaseModel';
import { common, config } from '#core/tables/config';
import {
  GUILD_DONORS_ARRIVED,
  GUILD_SKILL_CHANGED,
  GUILD_SKILL_POINTS_CHANGED,
  PERSONAL_SKILL_CHANGED,
} from './events.ts';
import { GuildConstant, type GuildSkillRow } from './tables.ts';

/** The learnt skills of one kind. */
class LearntSkills {
  list: FamilySkill[] = [];
  /** The level that the skill which changed last had before. */
  previousLevel = 0;
  /** Whether a skill has changed since the login. */
  hasChanged = false;

  find(skillId: number): FamilySkill | undefined {
    return this.list.find(({ skillid }) => skillid === skillId);
  }
  levelOf(skillId: number): number {
    return this.find(skillId)?.level ?? 0;
  }
  change(skill: FamilySkill): void {
    const index = this.list.findIndex(({ skillid }) => skillid === skill.skillid);
    this.previousLevel = this.list[index]?.level ?? 0;
    this.hasChanged = true;
    this.list[index < 0 ? this.list.length : index] = skill;
  }
}

/** The skills that all members raise together, and those that the player raises for himself. */
export class GuildSkills extends BaseModel {
  readonly guild = new LearntSkills();
  readonly personal = new LearntSkills();
  /** How often the player may still donate contribution today. */
  votesLeft = 0;
  private donatedPoints = new Map<number, number>();

  constructor(private readonly guildLevel: () => number) {
    super();
  }

  // ---- guild skills ----

  guildSkillRow(skillId: number, level: number): GuildSkillRow | undefined {
    return config.guildSkill.getCfgByProp(['guildSkillId', 'level'], [skillId, level]);
  }
  /** The row of the skill's next level; `undefined` at the top level. */
  nextGuildSkill(skillId: number): GuildSkillRow | undefined {
    return this.guildSkillRow(skillId, this.guild.levelOf(skillId) + 1);
  }
  /**
   * The skills of these `addtype`s, or all, at their present level. A skill that isn't learnt has its first row and
   * level 0.
   */
  getFamilySkillVos(kinds?: readonly number[]): GuildSkillRow[] {
    const firsts = config.guildSkill.getCfgListByProp('level', 1) ?? [];
    return firsts
      .filter(({ addtype }) => kinds?.includes(addtype) ?? true)
      .map((first) => {
        const level = this.guild.levelOf(first.guildSkillId);
        return { ...(this.guildSkillRow(first.guildSkillId, level) ?? first), level };
      });
  }
  /** The points that have been donated towards the skill's next level. */
  pointsOf(skillId: number): number {
    return this.donatedPoints.get(skillId) ?? 0;
  }
  /** Whether this skill, or any, has a next level that the guild's own level permits. */
  takesDonations(skillId?: number): boolean {
    if (!skillId) return this.getFamilySkillVos().some((skill) => this.takesDonations(skill.guildSkillId));
    const next = this.nextGuildSkill(skillId);
    return !!next && next.guildLevel <= this.guildLevel();
  }

  // ---- personal skills ----

  getPersonalSkillIds(): number[] {
    return common(GuildConstant.personalSkills).split(',').filter(Boolean).map(Number);
  }
  /** A personal skill at a level. The row's cost is that of reaching this level. */
  personalSkillRow(skillId: number, level: number): SkillRow | undefined {
    return config.passiveskill?.getCfgByProp(['skillId', 'skillLevel'], [skillId, level]);
  }
  nextPersonalSkill(skillId: number): SkillRow | undefined {
    return this.personalSkillRow(skillId, this.personal.levelOf(skillId) + 1);
  }

  // ---- messages ----

  n_3253({ guildSkills, personSkills }: Msg<3253>): void {
    this.guild.list = guildSkills ?? [];
    this.personal.list = personSkills ?? [];
    observer.post(GUILD_SKILL_CHANGED);
    observer.post(PERSONAL_SKILL_CHANGED);
  }
  n_3255({ points, votesLeft }: Msg<3255>): void {
    this.donatedPoints = new Map(points?.map((skill) => [skill.skillid, skill.points]));
    this.votesLeft = votesLeft;
    observer.post(GUILD_SKILL_POINTS_CHANGED);
  }
  n_3256({ skills }: Msg<3256>): void {
    if (!skills) return;
    this.guild.change(skills);
    observer.post(GUILD_SKILL_CHANGED, skills);
  }
  n_3260({ skills }: Msg<3260>): void {
    if (!skills) return;
    this.personal.change(skills);
    observer.post(PERSONAL_SKILL_CHANGED, skills);
  }
  n_3258({ donors }: Msg<3258>): void {
    observer.post(GUILD_DONORS_ARRIVED, donors ?? []);
  }
}
