import type { int } from './wire.ts';

export interface WingSkinInfo {
  wingId: int;
  star: int;
}
export interface WingSkillInfo {
  skillId: int;
  level: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a wing skin. */
    c_1803(wingId: int): void;
    /** Raises a skin by a star. */
    c_1804(wingId: int): void;
    /** Wears a look or a skin of the wing. */
    c_1805(wingId: int): void;
    /** Raises the wing: with 0 by one level, with 1 by as many as the player can pay. */
    c_1807(oneKey: byte): void;
    /** Lets the wing devour items from the bag, up to its limit. */
    c_1809(): void;
    /** Takes the worn wing off. */
    c_1811(wingId: int): void;
    c_1814(skillId: int): void;
  }
  interface Answers {
    /** The state of the wing, with the login. */
    n_1801: {
      level: int;
      num: int;
      illusionId: int;
      offId: int;
      skins: WingSkinInfo[] | null;
      skills: WingSkillInfo[] | null;
    };
    /** A skin was activated or has gained a star. */
    n_1802: { wingId: int; star: int };
    /** The worn wing, 0 for none, and the one that was last taken off. */
    n_1806: { illusionId: int; offId: int };
    n_1808: { level: int };
    /** The number of devoured items. */
    n_1810: { num: int };
    n_1817: { skillId: int; level: int };
  }
}
