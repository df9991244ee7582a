import type { int } from './wire.ts';

export interface SkillInfo {
  skillId: int;
  level: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Learns a skill of the hero or raises it by a level. */
    c_1702(skillId: int): void;
    /** Chooses the first job, or changes to the other one. */
    c_1710(job: byte): void;
    /** Asks for the skills of the jobs anew. */
    c_1728(): void;
  }
  interface Answers {
    /** After a login: the hero's skills and his job; 0 for none. */
    n_1701: { skills: SkillInfo[] | null; job: byte };
    /** Skills that were learnt or raised. */
    n_1703: { skills: SkillInfo[] | null };
    n_1711: { job: byte };
    n_1729: { skills: SkillInfo[] | null };
  }
}
