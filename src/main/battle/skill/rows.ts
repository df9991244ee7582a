import type { SkillRow } from '#common/tips/skill/skillFacts';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import type { SkillOfEffect } from '#scene/effect/PlayParams';

/** An action of the caster, and the effect that goes with it. */
export interface SkillEffect {
  readonly key: string | number;
  readonly value: number;
}

/** What fights read of a skill at one level. */
export interface FightSkillRow extends SkillRow, Pick<SkillOfEffect, 'aoeParam'> {
  /** If several skills are ready, the one with the highest priority is cast. */
  readonly priority?: number;
  /** 1: the area lies around the caster, else around the target. */
  readonly aoeCenter?: number;
  /** 1: the skill is cast on friends. */
  readonly target?: number;
  /** How many units one cast hits. */
  readonly targetNumber?: number;
  /** How near the target has to be, in pixels. */
  readonly distance?: number;
  /** Each cast shows one of these effects. */
  readonly effect?: readonly SkillEffect[] | null;
  /** Actions that follow one another in each cast: "act0,act1". */
  readonly acts?: string;
  /** Frame at which the caster waits, and for how long: "4,500". */
  readonly castTime?: string;
  /** Blows of which a hit consists, and the time between them: "3,100". */
  readonly segNum?: string | number;
  /** Milliseconds until the first blow. */
  readonly hitTime?: number;
  /** The speed of what flies to the target, in pixels a second. */
  readonly flySpeed?: number;
  /** Damage in parts of 10000 of the attack. */
  readonly hurtRate?: number;
  /** Pixels that the skill pushes monsters back. */
  readonly beatBack?: number;
  /** Milliseconds until the skill throws monsters up. */
  readonly targetJumpDealy?: number;
  readonly sound?: string;
  readonly floatingWord?: string | number;
  /** 4: a goddess's skill helps the others, but not her master. */
  readonly buffTarget?: number;
  readonly type?: number;
  /** Kind of the shake that it gives the scene. */
  readonly shake?: number;
}

export interface PassiveRow extends SkillRow {
  readonly type?: number;
  /** Buff, chance in parts of 10000, and what else its type needs. */
  readonly param?: string;
  readonly effect?: readonly SkillEffect[] | null;
}

export interface BuffRow extends Row {
  /** The words of its banner. */
  readonly floatingWord?: string;
  readonly buffId?: number;
  readonly buffType?: number;
  readonly rateParam?: number;
  readonly extParam?: number;
  readonly name?: string;
  readonly icon?: string;
  readonly desc?: string;
  readonly desc1?: string;
  /** The attributes that the buff adds. Their values fill the placeholders of the texts. */
  readonly attribute?: string;
  /** Milliseconds. */
  readonly time?: number;
  /** The id of the effect that is seen on the unit. */
  readonly showId?: number;
  /** 0: the effect lies under the figure, else over it. */
  readonly showLayer?: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    skill: FightSkillRow;
    passiveskill: PassiveRow;
    buff: BuffRow;
  }
}
declare module '#scene/unit/rows' {
  interface MonsterRow {
    /** Ids of its skills, the strongest first: "2002,2001". */
    readonly skill?: string;
  }
  interface NewGodRow {
    /** The goddess's skills, each with a level that fights don't use: "6201:1,6101:1". */
    readonly skill?: string;
  }
}

export const skillRow = (id: number, level = 1): FightSkillRow | undefined =>
  config.skill?.getCfgByProp(['skillId', 'skillLevel'], [id, level]);
export const priorityOf = (id: number): number => Number(skillRow(id)?.priority) || 0;
export const passiveRow = (id: number, level = 1): PassiveRow | undefined =>
  config.passiveskill?.getCfgByProp(['skillId', 'skillLevel'], [id, level]);
export const getBuffCFG = (buffId: number): BuffRow | undefined =>
  config.buff?.getCfgByProp('buffId', buffId) ?? config.buff?.get(buffId);
/** All rows of a buff, the first one first. */
export function getBuffCfgs(buffId: number): BuffRow[] {
  return (config.buff?.list ?? []).filter((row) => (row.buffId ?? row.id) === buffId);
}

/** The numbers of a text such as "3,100". */
export const pairOf = (text: string | number | null | undefined): [number, number] => {
  const [first, second] = String(text ?? '').split(/[,:]/);
  return [Number(first) || 0, Number(second) || 0];
};
