import type { KVData } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { marriagePledgeModel } from './MarriagePledgeModel.ts';
import type { PledgeLevelRow } from './tables.ts';

/** A skill of a vow, as the lists have it. */
export interface PledgeSkill {
  readonly pledgeId: number;
  readonly skillId: number;
  /** The number of the skill in its vow, from 1 on. */
  readonly skillIdx: number;
}

export const skillsOf = (pledgeId: number): PledgeSkill[] =>
  (config.marriagePledge.get(pledgeId)?.skill ?? '')
    .split(',')
    .filter(Boolean)
    .map((skillId, i) => ({ pledgeId, skillId: Number(skillId), skillIdx: i + 1 }));

type Props = KVData<string, number>[];
export const propsAt = (row: PledgeLevelRow | undefined, PLEDGE_LV: number): Props =>
  ComUtil.convertFormulaKVData(row?.addParam, { PLEDGE_LV });

/** The attributes of a vow at its present and next level; `next` is `undefined` at the highest level. */
export function gainsOf(pledgeId: number): { now: Props; next: Props | undefined } {
  const level = marriagePledgeModel.getLvlByPledgeId(pledgeId);
  const next = marriagePledgeModel.getNxtPledgeCfgById(pledgeId);
  const now = propsAt(marriagePledgeModel.getPledgeCfgById(pledgeId), Math.max(1, level));
  return {
    now: level ? now : PropUtil.switchPropValueZero(now),
    next: next && propsAt(next, level + 1),
  };
}
