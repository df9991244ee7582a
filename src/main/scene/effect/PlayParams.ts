import type { Spot } from '../move/DirUtil.ts';

/** The row of a skill, as far as its effects read it. */
export interface SkillOfEffect {
  readonly skillId?: number;
  /** Shape of the area and its sizes, as a list or as text. */
  readonly aoeParam?: string | readonly (number | string)[];
}

/** Where the server has a charge end: the target is knocked to one point, the caster stops at the other one. */
export interface Collide {
  readonly targetPos?: Spot | null;
  readonly myPos?: Spot | null;
}
/** A unit that is pulled to a point until a time of the server's clock. */
export interface Pull {
  readonly target: number;
  readonly targetPos: Spot;
  readonly endTime: number;
}

/** What a running effect passes to its plugs: the skill, and the server's data about this cast. */
export interface PlayParams {
  readonly cfg?: SkillOfEffect | null;
  readonly param?: Collide | readonly Pull[] | readonly Spot[] | null;
}

/** Milliseconds of a push or pull; one that would take longer than `most` comes from a wrong clock. */
export const PUSH_TIME = { least: 100, most: 10_000, instead: 200 } as const;
