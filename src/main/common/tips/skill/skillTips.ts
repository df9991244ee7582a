import type { KVData } from '#core/items/costs';
import { Registry } from '#core/Registry';
import type { CloneSkill, SkillRecord } from './skillFacts.ts';

/** What the next level takes. */
export interface NextStep {
  readonly skill: SkillRecord;
  readonly clone?: CloneSkill;
  /** What the player has to do before, one line for each condition. */
  readonly need?: string;
  /** The hero's level that is required, and whether he has it. */
  readonly level?: { readonly text: string; readonly met: boolean };
  readonly cost: readonly KVData[];
  /** The skill belongs to another job: only `need` is shown. */
  readonly isClosed?: boolean;
}

/** The texts of a tip, with markup. Lines without a text are hidden. */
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
  /** Events after which the tip is drawn again. */
  readonly events?: readonly number[];
}

/** Describes skills by their kind, which callers pass to the tip. */
export const skillTips = new Registry<number, SkillKind>('Skill tip');
