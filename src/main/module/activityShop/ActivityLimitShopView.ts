/*
 * Sells goods in groups that open one after another, with a reward for each completed group. The
 * panel starts on the current group and draws its tabs, goods and reward button from the activity.
 * Once the shown group's reward is claimed, the next draw moves on to the current group. Later
 * groups stay locked, while earlier ones can still be viewed.
 */
import { Ev } from '#engine';
import { lanTxt, observer } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataActivity } from '#activity/records/DataActivity';
import type { GoodsNode } from '#activity/parts/goods';
import { ACTIVITY_CHANGED } from '#activity/events';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { groupRewardOf, currentGroup, goodsOf, groupsOf } from './limitShop.ts';

const { Can, Complete } = ActivityStateType;

interface GroupTab {
  readonly group: number;
  readonly reward: GoodsNode | undefined;
}

export class ActivityLimitShopRender extends Row('ActivityLimitShopRenderSkin')<GroupTab> {
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
  /**
   * Group 2 gets the picture activityShop_2_png. A group without a reward shows neither the red
   * dot nor the claimed mark.
   */
  protected override dataChanged(): void {
    const { group, reward } = this.data;
    this.imgBtn.source = `activityShop_${group}_png`;
    this.imgRed.visible = reward?.state === Can;
    this.grpHas.visible = reward?.state === Complete;
  }
}

/** Shows the reward for buying all goods of a group. Claiming it opens the next group. */
export class ActivityLimitGroupRwdView extends View('ActivityLimitGroupRwdSkin') {
  override onOpen(reward?: GoodsNode): void {
    // Reads the state from the node the popup was opened with, so a redraw shows a claim only if
    // that same object has been updated.
    const draw = (): void => {
      this.listRwd.setDataArr(reward?.rewards ?? []);
      this.btnGet.visible = reward?.state !== Complete;
      this.btnGet.showEffect = reward?.state === Can;
      this.imgGet.visible = !this.btnGet.visible;
    };
    this.btnGet.clk(() => {
      if (reward?.state === Can) reward.reqGetReward();
      else ui.showMsg(lanTxt.k_198);
    }, this);
    observer.on(ACTIVITY_CHANGED, draw, this);
    draw();
  }
}

export class ActivityLimitShopView extends View('ActivityLimitShopSkin', ActivityBasePanel) {
  private group = 0;
  /** Whether the group's reward was claimed when the panel was last drawn. */
  private isClaimed = false;

  override onOpen(): void {
    this.listGroup.on(Ev.CHANGE, this.tabSelected, this);
    this.btnRwd.clk(() => {
      const reward = this.activity && groupRewardOf(this.activity, this.group);
      if (reward) ui.popup(ActivityLimitGroupRwdView, { params: [reward] });
    }, this);
  }

  protected override begin(activity: DataActivity): void {
    this.group = currentGroup(activity) ?? 0;
    // Must be reset with the group, or the flag of an earlier activity could keep `draw` from
    // moving on.
    this.isClaimed = false;
  }
  /** When the group's reward has just been claimed, shows the next group. */
  protected override draw(activity: DataActivity): void {
    const groups = groupsOf(activity);
    // Moves on only when the claim is new. If the player returns to claimed group 1, `showGroup`
    // sets the flag, and later draws leave group 1 on screen.
    if (!this.isClaimed && groupRewardOf(activity, this.group)?.state === Complete)
      this.group = currentGroup(activity) ?? 0;
    this.desView.setData(activity);
    this.listGroup.setDataArr(groups.map((group) => ({ group, reward: groupRewardOf(activity, group) })));
    // Comes after the move above and after the tabs are set, so the index fits the group now
    // shown.
    this.listGroup.selectedIndex = groups.indexOf(this.group);
    this.showGroup(activity, true);
  }

  private tabSelected(): void {
    const { activity } = this;
    const tab = this.listGroup.selectedItem as GroupTab | undefined;
    if (!activity || !tab) return;
    if (tab.group > (currentGroup(activity) ?? 0)) {
      // The list has already selected the locked tab, so the selection goes back to the shown
      // group. With group 2 current, a tap on 3 is refused and a tap on 1 is accepted.
      this.listGroup.selectedIndex = groupsOf(activity).indexOf(this.group);
      return ui.showMsg(lanTxt.activityShopNextGroup);
    }
    this.group = tab.group;
    // Another group's goods replace the list, so the scroll position is not kept here, unlike in
    // `draw`.
    this.showGroup(activity, false);
  }
  private showGroup(activity: DataActivity, keepScroll: boolean): void {
    ActivityUtils.setListArr(this.list, goodsOf(activity, this.group), keepScroll);
    const reward = groupRewardOf(activity, this.group);
    // Records the state just drawn, which the next `draw` compares with the new one.
    this.isClaimed = reward?.state === Complete;
    this.btnRwd.visible = !!reward;
    this.btnRwd.showEffect = reward?.state === Can;
  }
}

ActivityChecker.addKind(['cheapShop', 'InitialShop'], { panel: ActivityLimitShopView });
