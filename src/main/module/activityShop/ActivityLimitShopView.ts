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
import { bonusOf, currentGroup, goodsOf, groupsOf } from './limitShop.ts';

const { Can, Complete } = ActivityStateType;

interface GroupTab {
  readonly group: number;
  readonly bonus: GoodsNode | undefined;
}

/** The tab of a group. */
export class ActivityLimitShopRender extends Row('ActivityLimitShopRenderSkin')<GroupTab> {
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
  protected override dataChanged(): void {
    const { group, bonus } = this.data;
    this.imgBtn.source = `activityShop_${group}_png`;
    this.imgRed.visible = bonus?.state === Can;
    this.grpHas.visible = bonus?.state === Complete;
  }
}

/** The bonus of a group, which opens the next one. */
export class ActivityLimitGroupRwdView extends View('ActivityLimitGroupRwdSkin') {
  override onOpen(bonus?: GoodsNode): void {
    const draw = (): void => {
      this.listRwd.setDataArr(bonus?.rewards ?? []);
      this.btnGet.visible = bonus?.state !== Complete;
      this.btnGet.showEffect = bonus?.state === Can;
      this.imgGet.visible = !this.btnGet.visible;
    };
    this.btnGet.clk(() => {
      if (bonus?.state === Can) bonus.reqGetReward();
      else ui.showMsg(lanTxt.k_198);
    }, this);
    observer.on(ACTIVITY_CHANGED, draw, this);
    draw();
  }
}

/** Offers in groups, one opening after the other. */
export class ActivityLimitShopView extends View('ActivityLimitShopSkin', ActivityBasePanel) {
  private group = 0;
  /** The bonus of the group was claimed when it was last drawn. */
  private isClaimed = false;

  override onOpen(): void {
    this.listGroup.on(Ev.CHANGE, this.choose, this);
    this.btnRwd.clk(() => {
      const bonus = this.activity && bonusOf(this.activity, this.group);
      if (bonus) ui.popup(ActivityLimitGroupRwdView, { params: [bonus] });
    }, this);
  }

  protected override begin(activity: DataActivity): void {
    this.group = currentGroup(activity) ?? 0;
    this.isClaimed = false;
  }
  /** A bonus that was just claimed opens the next group. */
  protected override draw(activity: DataActivity): void {
    const groups = groupsOf(activity);
    if (!this.isClaimed && bonusOf(activity, this.group)?.state === Complete)
      this.group = currentGroup(activity) ?? 0;
    this.desView.setData(activity);
    this.listGroup.setDataArr(groups.map((group) => ({ group, bonus: bonusOf(activity, group) })));
    this.listGroup.selectedIndex = groups.indexOf(this.group);
    this.showGroup(activity, true);
  }

  private choose(): void {
    const { activity } = this;
    const tab = this.listGroup.selectedItem as GroupTab | undefined;
    if (!activity || !tab) return;
    if (tab.group > (currentGroup(activity) ?? 0)) {
      this.listGroup.selectedIndex = groupsOf(activity).indexOf(this.group);
      return ui.showMsg(lanTxt.activityShopNextGroup);
    }
    this.group = tab.group;
    this.showGroup(activity, false);
  }
  private showGroup(activity: DataActivity, keepScroll: boolean): void {
    ActivityUtils.setListArr(this.list, goodsOf(activity, this.group), keepScroll);
    const bonus = bonusOf(activity, this.group);
    this.isClaimed = bonus?.state === Complete;
    this.btnRwd.visible = !!bonus;
    this.btnRwd.showEffect = bonus?.state === Can;
  }
}

ActivityChecker.addKind(['cheapShop', 'InitialShop'], { panel: ActivityLimitShopView });
