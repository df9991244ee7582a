import { StringUtil } from '#pub';
import { tableOf } from '#core/tables/config';
import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';
import { questions } from '#core/questions';
import { Registry } from '#core/Registry';
import { levelText } from '../item/itemTexts.ts';

/** A skill at one level. */
export interface SkillRow extends Row {
  readonly skillId: number;
  readonly skillLevel: number;
  readonly name: string;
  readonly icon?: string;
  /** A picture in the corner of its cell, without the ending. */
  readonly subscriptIcon?: string;
  readonly desc?: string;
  /** The cooldown in milliseconds. */
  readonly cd?: number;
  /** Total level of the hero that this level requires. */
  readonly level?: number;
  readonly cost?: CostSource;
  /** Other skills with the levels that they must have: "3001:2,3002:1". */
  readonly condition?: string;
  /** Combat power at this level. */
  readonly power?: number;
  /** Set if the skill only adds an attribute: "HIT:50". */
  readonly attribute?: string;
}

/** A skill as the player has it; level 0 is not learnt yet. */
export interface SkillRecord {
  readonly id: number;
  readonly level: number;
  readonly maxLvl: number;
  /** 0 base skill, 1 skill of a job, 2 awakening, 22 clone. */
  readonly skillType: number;
}
export interface SkillStep {
  readonly id: number;
  readonly level: number;
}
/**
 * A skill of a clone: its level, the highest level that the clone's own level allows, and the highest level of all.
 */
export interface CloneSkill {
  readonly skillId: number;
  readonly curLvl: number;
  readonly limitLvl: number;
  readonly maxLvl: number;
  readonly type: number;
}
interface Blessing {
  readonly skillId: number;
  readonly skillLv: number;
  /** Blessing level that activates the skill, the one that raises it next, and the present one. */
  readonly actLv: number;
  readonly nextLv?: number;
  readonly curLv: number;
}

const rowIn = (table: string, id: number, level: number): SkillRow | undefined =>
  tableOf(table)?.getCfgByProp(['skillId', 'skillLevel'], [id, level]) as SkillRow | undefined;

/**
 * The questions that skill tips ask the features that have skills. Each feature replaces some of these answers when
 * it loads. By default, texts come from the tables and no skill is learnt.
 */
class SkillFacts {
  row = (id: number, level = 1): SkillRow | undefined =>
    rowIn('skill', id, level) ?? rowIn('passiveskill', id, level);
  text = (id: number, level = 1): string => StringUtil.getLineBreakStr(this.row(id, level)?.desc);
  levelName = (_id: number, level: number): string => levelText(level);

  // ---- the hero's own ----

  record = (_id: number): SkillRecord | undefined => undefined;
  /** The job that a skill belongs to; 0 for none. */
  jobOf = (_id: number): number => 0;
  /** The job that the player has chosen; 0 for none. */
  job = (): number => 0;
  /** Whether the player has learnt the skills that the next level requires. */
  isPrepared = (_id: number): boolean => false;
  awakening = (_id: number): SkillRecord | undefined => undefined;
  /** The clone's skill as it is now. */
  clone = (skill: CloneSkill): CloneSkill => skill;
  /** What the next level of a clone's skill takes, as markup. */
  cloneNeed = (_skill: CloneSkill): string => '';
  /** Whether the skill of the clone of this type can be raised now. */
  cloneCanRise = (_type: number): boolean => false;

  // ---- of other features ----

  blessing = (): Blessing | undefined => undefined;
  chapter = (): SkillStep | undefined => undefined;
  guildLevel = (_id: number): number => 0;
  growth = (_id: number): { readonly name: string; readonly icon: string } | undefined => undefined;
}

export const skillFacts = new SkillFacts();
export const answerSkillTips = questions('skillTips', skillFacts, ['row', 'text', 'levelName']);

/** Handles a tap on the button for the next level: checks the cost and sends the request. */
export type RaiseSkill = (skill: SkillRecord, cost: CostSource, clone?: CloneSkill) => void;
/** Registered by the features that teach skills, by `skillType`. */
export const skillRaises = new Registry<number, RaiseSkill>('Raise of skill type');
