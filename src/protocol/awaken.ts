import type { SkillInfo } from './skill.ts';
import type { int } from './wire.ts';

export interface GrowSkillInfo {
  skillId: int;
  star: int;
  /** The progress that counts for the skill. */
  param: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Recycles these items in these numbers. */
    c_1712(itemIds: int[], counts: int[]): void;
    /** Learns an awakening skill or raises it by a level. */
    c_1721(skillId: int): void;
    /** Activates a growth skill or raises it by a star. */
    c_1726(skillId: int): void;
  }
  interface Answers {
    /** The recycle level and the experience towards the next one: with the login, or after recycling. */
    n_1713: { level: int; exp: int; recycled: byte };
    /** With the login: the awakening skills that are learnt. */
    n_1723: { skills: SkillInfo[] | null };
    n_1724: { skillId: int; level: int };
    /** With the login: the growth skills that are active. */
    n_1725: { skills: GrowSkillInfo[] | null };
    /** A growth skill was activated, or has gained a star or progress. */
    n_1732: { skill: GrowSkillInfo | null };
  }
}
