import { RewardState } from '#core/items/rewardState';
import { request } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import type { TarotRewardRow } from './tables.ts';
import { tarotRealm } from './TarotRealmModel.ts';

/** A tap on a wave's reward: it is claimed once it can be, and described otherwise. */
export function claimOrDescribe(row: TarotRewardRow): void {
  if (tarotRealm.getRwdState(row) === RewardState.ready) request(11354).c_11353(row.id);
  else linkModel.linkItemTips(gridModel.getGridVo(row.reward));
}
