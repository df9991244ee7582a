import { tableOf } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { skillFacts } from './skillFacts.ts';

/** A buff, or a skill if `isSkill` is true. */
export interface PowerItem {
  readonly buffId: number;
  readonly isSkill?: boolean;
}

interface Power {
  readonly name: string;
  readonly icon: string;
  readonly desc: string;
}

/**
 * Name, picture and text of a buff or skill. Their tables have a row for each level, so `buffId` isn't the id of a
 * row.
 */
export function powerOf({ buffId, isSkill }: PowerItem): Power {
  const buffs = tableOf('buff');
  const row = isSkill
    ? skillFacts.row(buffId)
    : (buffs?.getCfgByProp('buffId', buffId) ?? buffs?.get(buffId));
  const { name = '', icon, desc = '' } = (row ?? {}) as Partial<Power>;
  return { name, icon: ResNameUtil.getSkilIcon(icon ?? buffId), desc };
}
