/*
 * Lists the rewards for reaching certain levels and decides when they can be claimed. The checker
 * writes the player's level, the required level and the resulting state into the node, and the row
 * reads its title and rewards from that same node. The registration names level changes as the
 * event that matters to this checker.
 */
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { convertLvlStr } from '#activity/amounts';
import { ActivityStateChecker, canIf, isClaimed } from '#activity/checkers/ActivityStateChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { ActivityListPanel } from '#activity/parts/ActivityContentListView';
import { ClaimRender } from '#activity/parts/ClaimRender';
import { LEVEL_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';

/** The reward for a level. */
export class ActivityLevelRender extends wearing('ActivityLevelRenderSkin', ClaimRender) {
  protected override setCustomInfo({ targetValue, rewards }: ActivityNode): void {
    this.lblTitle.text = convertLvlStr(targetValue);
    this.listrwd.setDataArr(rewards);
  }
}

export class ActivityPlayerLvlView extends View('ActivityPlayerLvlSkin', ActivityListPanel) {}

/** The required level is in `need`, with the job stage in the thousands. */
class LevelRewardChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    node.currValue = userModel.totalLvl;
    node.targetValue = node.cfg.need ?? 0;
    // The claimed state is tested first, since the level stays high enough after the claim and
    // would make the reward claimable again. Unclaimed, level 40 against a need of 30 can be
    // claimed.
    node.state = isClaimed(node) ? ActivityStateType.Complete : canIf(node.currValue >= node.targetValue);
  }
}

ActivityChecker.addKind('levelReward', {
  checker: new LevelRewardChecker(),
  careEvts: [LEVEL_CHANGED],
  panel: ActivityPlayerLvlView,
});
