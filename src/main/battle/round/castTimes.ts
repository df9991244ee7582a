import { confMgr } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { DirUtil } from '#scene/move/DirUtil';
import type { Role } from '#scene/unit/Role';
import { type FightSkillRow, pairOf } from '../skill/rows.ts';

/** With this skill the caster rams its target. */
export const RAM = 1003;
/** Milliseconds until the blow of the usual actions lands. */
const BLOW = 230;

/** How long an action of the caster takes. */
export function actionTime({ roleInfo, curDir }: Role, act: string): number {
  const { avatarInfo, sex } = roleInfo;
  const url = ResNameUtil.getResPath(avatarInfo.bodyResId ?? 0, sex)
    .replace('{0}', act)
    .replace('{1}', String(DirUtil.getFiveDir(curDir)));
  return confMgr.getActSumTm(url);
}

/** Milliseconds until the first blow of a cast lands, with the flight of what is thrown. */
export function getSkillHurtDelayTm(caster: Role | undefined, target: Role, row?: FightSkillRow): number {
  if (!caster) return 0;
  const { hitTime = BLOW, flySpeed = 0, castTime } = row ?? {};
  const way = flySpeed ? (1000 * DirUtil.getDistance(caster, target)) / flySpeed : 0;
  return Math.round(hitTime + pairOf(castTime)[1] + way);
}
