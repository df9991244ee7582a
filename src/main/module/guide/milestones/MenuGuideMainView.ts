/*
 * Shows which features open at which milestone, in tabs by type. The tab index gives the type,
 * `menuGuideModel` supplies and shortens the list, and `showMilestones` draws it for both views.
 * The first two tabs use the main view's own list, while the third opens `MenuGuideOtherView`,
 * whose tabs choose a subtype in the same way. Loading the file registers the main view for its
 * module's link.
 */
import { Module } from '#core/jumps/modules';
import type { List } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import { ActivityUtils } from '#activity/ActivityUtils';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { conditionValue } from '#core/conditions/conditionValues';
import { NEXT_DAY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { experModel } from '../ExperModel.ts';
import { MilestoneType, OtherMilestone } from '../tables.ts';
import { menuGuideModel, type Milestone } from './MenuGuideModel.ts';

/** Fills a list of milestones and scrolls it to the end, where the latest and the next ones stand. */
function showMilestones(list: List<Milestone>, type: number, subType: number): void {
  const all = menuGuideModel.getMenuGuideList(type, subType);
  // A scroll still in motion could move the list away from the position set below.
  list.stopScroll();
  list.setDataArr(menuGuideModel.getMaxMenuGuideList(all, type, subType));
  // The height of the new rows has to be known before the scroll position is worked out from it.
  list.settle();
  // A content height of 500 in a list of 300 scrolls to 200. A list shorter than its box stays at
  // 0.
  list.scrollV = Math.max(0, list.contentHeight - list.height);
}

/** Milestones by the days since the role was created, by its level and by the growth road. */
export class MenuGuideOtherView extends View('MenuGuideOtherSkin') {
  override onOpen(): void {
    this.tabBtn.init();
    this.tabBtn.on(TAB_CHANGED, this.showTab, this);
    this.showTab();
  }
  private showTab(): void {
    // Tab indexes start at 0 and subtypes at 1, so the first tab shows subtype 1.
    showMilestones(this.list, MilestoneType.other, this.tabBtn.selectIndex + 1);
  }
}

/** Tells which features open at which stage, day or level. */
export class MenuGuideMainView extends View('MenuGuideMainSkin') {
  override moduleId = Module.featureGuide;

  override onOpen(): void {
    const { tabBtn } = this;
    // The captions are cut to the number of types, one for each tab.
    const tabs = config.menuGuide.getKeyVals('icon').slice(0, config.menuGuide.getKeyVals('type').length);
    for (const [tag, text] of tabs.entries()) {
      const tab = tabBtn.getTabBtn(tag);
      if (tab) tab.label = text.split(',')[0]!;
    }
    // Null marks a tab without a view of its own.
    tabBtn.init([null, null, MenuGuideOtherView], this.stackView, this.showOpt.tab);
    observer.post(MODULE_TITLE, 'gnzy_txt_gnzy_png');
    // The listener is added only afterwards, so the first tab to show has to be drawn by hand.
    this.showTab();
    tabBtn.on(TAB_CHANGED, this.showTab, this);
    // The day counts and the marks of passed days change at midnight, even if the view stays open.
    observer.on(NEXT_DAY, this.showTab, this);
  }

  private showTab(): void {
    const type = this.tabBtn.selectIndex + 1;
    const isOther = type === MilestoneType.other;
    this.grpBase.visible = this.grp_zxkf.visible = !isOther;
    this.grp_qt.visible = isOther;
    this.lblPass.textFlow = fill(lanTxt.k_2721, conditionValue('PASS'));
    this.lblDay.textFlow = fill(lanTxt.k_2719, conditionValue('DAY'));
    this.lblRoleDay.textFlow = fill(lanTxt.k_2719, conditionValue('MAXROLEDAY'));
    this.lblRoleLevel.textFlow = fill(lanTxt.k_2729, ActivityUtils.convertLvlStr(conditionValue('LEVEL')));
    this.lblShenEn.textFlow = fill(lanTxt.k_2720, experModel.trialLvL);
    showMilestones(this.list, type, isOther ? OtherMilestone.roleDay : 0);
  }
}

linkModel.register(Module.featureGuide, { openView: MenuGuideMainView });
