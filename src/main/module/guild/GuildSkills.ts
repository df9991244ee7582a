import { observer } from '#pub';
import type { FamilySkill } from '#protocol/guild';
import type { Msg } from '#protocol/wire';
import type { SkillRow } from '#common/tips/skill/skillFacts';
import { common, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import {
  GUILD_DONORS_ARRIVED,
  GUILD_SKILL_CHANGED,
  GUILD_SKILL_POINTS_CHANGED,
  PERSONAL_SKILL_CHANGED,
} from './events.ts';
import { Membership } from './Membership.ts';
import { GuildConstant, type GuildSkillRow } from './tables.ts';

export const SkillKind = { guild: 1, personal: 2 } as const;

/** Takes the skill into the list, and gives the level that it had there. */
function put(list: FamilySkill[], skill: FamilySkill): number {
  const at = list.findIndex(({ skillid }) => skillid === skill.skillid);
  const before = list[at]?.level ?? 0;
  list[at < 0 ? list.length : at] = skill;
  return before;
}

/** The part of the guild's model that knows the skills: those that all members raise together, and the player's own. */
export class GuildSkills extends Membership {
  guldeSkills: FamilySkill[] = [];
  personSkills: FamilySkill[] = [];
  /** The level that the skill which changed last had before. */
  lastSkillLvl = 0;
  lastPerLvl = 0;
  /** A skill of this kind has changed since the login. */
  guideSkillFirst = false;
  perSkillFirst = false;
  /** How often the player may still donate contribution today. */
  votesLeft = 0;
  private skillPoints = new Map<number, number>();

  getCurSkillInfo(skillId: number, kind: number): FamilySkill | undefined {
    const list = kind === SkillKind.guild ? this.guldeSkills : this.personSkills;
    return list.find(({ skillid }) => skillid === skillId);
  }
  skillLevelOf(skillId: number, kind: number = SkillKind.guild): number {
    return this.getCurSkillInfo(skillId, kind)?.level ?? 0;
  }

  // ---- of the guild ----

  guildSkillRow(skillId: number, level: number): GuildSkillRow | undefined {
    return config.guildSkill.getCfgByProp(['guildSkillId', 'level'], [skillId, level]);
  }
  /** A skill's next level; nothing at the top. */
  nextGuildSkill(skillId: number): GuildSkillRow | undefined {
    return this.guildSkillRow(skillId, this.skillLevelOf(skillId) + 1);
  }
  /** The skills of these `addtype`s, or all, as they are now. One that isn't learnt has its first row and level 0. */
  getFamilySkillVos(kinds?: readonly number[]): GuildSkillRow[] {
    const firsts = config.guildSkill.getCfgListByProp('level', 1) ?? [];
    return firsts
      .filter(({ addtype }) => kinds?.includes(addtype) ?? true)
      .map((first) => {
        const level = this.skillLevelOf(first.guildSkillId);
        return { ...(this.guildSkillRow(first.guildSkillId, level) ?? first), level };
      });
  }
  /** What has been donated towards the next level. */
  pointsOf(skillId: number): number {
    return this.skillPoints.get(skillId) ?? 0;
  }
  /** Whether the skill, or any without an id, has a next level that the guild is high enough for. */
  takesDonations(skillId?: number): boolean {
    if (!skillId) return this.getFamilySkillVos().some((skill) => this.takesDonations(skill.guildSkillId));
    const next = this.nextGuildSkill(skillId);
    return !!next && next.guildLevel <= (this.familyInfo?.level ?? 0);
  }

  checkLeftRed(skillId?: number): boolean {
    return this.votesLeft > 0 && this.takesDonations(skillId) && canPay(GuildConstant.voteCost);
  }
  checkRightRed(skillId?: number): boolean {
    return this.takesDonations(skillId) && canPay(GuildConstant.bookCost);
  }
  /** Only books call for attention: contribution has other uses. */
  updatePubRed(skillId?: number): boolean {
    return this.checkRightRed(skillId);
  }

  // ---- of the player ----

  getPersonalSkillIds(): number[] {
    return common(GuildConstant.personalSkills).split(',').filter(Boolean).map(Number);
  }
  /** The row's cost is that of reaching its level. */
  personalSkillRow(skillId: number, level: number): SkillRow | undefined {
    return config.passiveskill?.getCfgByProp(['skillId', 'skillLevel'], [skillId, level]);
  }
  nextPersonalSkill(skillId: number): SkillRow | undefined {
    return this.personalSkillRow(skillId, this.skillLevelOf(skillId, SkillKind.personal) + 1);
  }
  updatePerRed(skillId?: number): boolean {
    if (!this.familyInfo) return false;
    return (skillId ? [skillId] : this.getPersonalSkillIds()).some((id) => {
      const next = this.nextPersonalSkill(id);
      return !!next && ComUtil.checkItemIsEnough(next.cost, false);
    });
  }

  // ---- messages ----

  n_3253({ guildSkills, personSkills }: Msg<3253>): void {
    this.guldeSkills = guildSkills ?? [];
    this.personSkills = personSkills ?? [];
    observer.post(GUILD_SKILL_CHANGED);
    observer.post(PERSONAL_SKILL_CHANGED);
  }
  n_3255({ points, votesLeft }: Msg<3255>): void {
    this.skillPoints = new Map(points?.map((skill) => [skill.skillid, skill.points]));
    this.votesLeft = votesLeft;
    observer.post(GUILD_SKILL_POINTS_CHANGED);
  }
  n_3256({ skills }: Msg<3256>): void {
    if (!skills) return;
    this.guideSkillFirst = true;
    this.lastSkillLvl = put(this.guldeSkills, skills);
    observer.post(GUILD_SKILL_CHANGED, skills);
  }
  n_3260({ skills }: Msg<3260>): void {
    if (!skills) return;
    this.perSkillFirst = true;
    this.lastPerLvl = put(this.personSkills, skills);
    observer.post(PERSONAL_SKILL_CHANGED, skills);
  }
  n_3258({ donors }: Msg<3258>): void {
    observer.post(GUILD_DONORS_ARRIVED, donors ?? []);
  }
}

const canPay = (constant: number): boolean => ComUtil.checkItemIsEnough(common(constant), false);
