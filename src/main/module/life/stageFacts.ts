import { ColorUtil, fill, lanTxt, type Markup } from '#pub';
import { costs } from '#core/items/costs';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import type { SkillRow } from '#common/tips/skill/skillFacts';
import type { LifeSkill } from '#module/goddessTips/goddessTipsAsks';
import { skillModel } from '#module/skill/SkillModel';
import type { LifeCfg } from './LifeTreeModel.ts';
import type { AdvancedRow } from './tables.ts';

// What the screens of the life tree show of a stage's row.

/** The `type` of a row that lists the skills of job 1, then those of job 2. */
export const BOTH_JOBS = 1;

/** The power of a stage's attributes and special skill. */
export function stageCombat(row: AdvancedRow | undefined): number {
  if (!row) return 0;
  const skillId = Number(row.addSkill?.[0]?.key);
  const skill = config.passiveskill?.getCfgByProp(['skillId', 'skillLevel'], [skillId, row.level]);
  return PropUtil.getCombat(row.prop) + (skill?.power ?? 0) || 0;
}

/** The attributes of the present stage. Before the first stage, those of the next one with 0. */
export const ownProps = ({ reinStage, curCfg, nxtCfg }: LifeCfg): PropSource =>
  reinStage > 0 ? curCfg?.prop : PropUtil.switchPropValueZero(costs(nxtCfg?.prop));

/**
 * The skills of a stage that are for the hero's job. Job 1 has the first half of the list, but at least `least` skills.
 */
export function jobShare({ skillId, type }: AdvancedRow, least: number): string[] {
  const all = skillId ? String(skillId).split(',') : [];
  if (type !== BOTH_JOBS) return all;
  const half = Math.max(least, Math.floor(all.length / 2));
  if (!half) return [];
  return skillModel.transId === 1 ? all.slice(0, half) : all.slice(half);
}

export function specialSkill(row: AdvancedRow | undefined): SkillRow | undefined {
  const [pair] = row?.addSkill ?? [];
  return pair && skillModel.getSkillCfg(Number(pair.key), pair.value);
}

export function showSpecialSkill(row: AdvancedRow | undefined, type: LifeSkill['type']): void {
  const [pair] = row?.addSkill ?? [];
  if (pair) openNamed('GodDessSkillTipView', { params: [{ type, skillId: pair.key, level: pair.value }] });
}

export const progressText = (cur: number, need: number): Markup =>
  fill(lanTxt.k_1882, cur, need, ColorUtil.compareBackColor(cur, need));
export const progressShare = (cur: number, need: number): number => (cur >= need ? 1 : cur / need);
