import type { KVData } from '#core/items/costs';
import { Registry } from '#core/Registry';
import type { CloneSkill, SkillRecord } from './skillFacts.ts';

/** What the next level takes. */
export interface NextStep {
  readonly skill: SkillRecord;
  readonly clone?: CloneSkill;
  /** What has to be done before, a line for each. */
  readonly need?: string;
  /** The character's level. */
  readonly level?: { readonly text: string; readonly met: boolean };
  readonly cost: readonly KVData[];
  /** The skill is of another job: only the need is told. */
  readonly isClosed?: boolean;
}

/** What the tip shows. All texts are marked up; a line that isn't given isn't there. */
export interface SkillTip {
  readonly name?: string;
  readonly icon?: string;
  readonly isRound?: boolean;
  readonly level?: string;
  readonly cd?: string;
  readonly text: string;
  readonly next?: string;
  readonly info?: string;
  readonly step?: NextStep;
}

export interface SkillQuestion {
  readonly id: number | string;
  readonly showCost: boolean;
  /** Where the tip was opened. */
  readonly moduleId?: number;
  readonly clone?: CloneSkill;
}

interface SkillKind {
  describe(question: SkillQuestion): SkillTip;
  /** Events after which it may say something else. */
  readonly events?: readonly number[];
}

/** How to describe skills, by the kind that whoever opens the tip names. */
export const skillTips = new Registry<number, SkillKind>('Skill tip');
