/*
 * Decides from the player, the server's day and merges, and the purchase count whether goods are
 * displayed; one failed condition hides them.
 */
import type { ShopInfo } from '#protocol/shop';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { skillModel } from '#module/skill/SkillModel';
import { Deal, REFRESHED, Shop, type ShopRow } from './tables.ts';

function fitsJob(jobDecide: string | number): boolean {
  // "2" leaves stage undefined, so 2 is a stage for whatever job; "1:2" asks for job 1 at stage 2.
  const [first = 0, stage] = `${jobDecide}`.split(':').map(Number);
  if (stage === undefined) return userModel.reinStage >= first;
  return skillModel.transId === first && userModel.reinStage >= stage;
}

/** Whether the shop shows these goods to the player. */
export function isOnShelf(row: ShopRow, state: ShopInfo | undefined): boolean {
  const { type, level = 0, day = 0, off, jobDecide, merge, dealType, limit } = row;
  const today = svrTmModel.getPassDay();
  if (userModel.totalLvl < level || today < day) return false;
  if (jobDecide && !fitsJob(jobDecide)) return false;
  if (dealType === Deal.ever && type !== Shop.maze && limit && state?.buyCount === limit) return false;
  if (merge && svrTmModel.mergeCount < parseInt(merge, 10)) return false;
  // The last day itself still counts, and refreshed shops ignore it.
  return !(off && today > off && !REFRESHED.includes(type));
}
