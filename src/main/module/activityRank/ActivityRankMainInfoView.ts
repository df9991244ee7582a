/*
 * Shows a button on the main screen that leads to an open hall with a running activity, with its
 * name, red dot and remaining time. The hall is worked out anew whenever a button is added or
 * removed, and the column entry uses the same function to decide whether the button appears at
 * all. The countdown belongs to a shared timer, so it is taken off when the view is destroyed.
 */
import { Module } from '#core/jumps/modules';
import { CDUtil, observer } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import { ActivityUtils } from '#activity/ActivityUtils';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { addColumnEntry } from '#core/mainScreen/columnEntries';
import { svrTmModel } from '#core/time/SvrTmModel';
import { View } from '#core/views/View';
import { byRankIndex } from '#activity/records/ActivityNode';

/** The button leads to the first of these halls that is open. */
const HALLS = [Module.openingRanks, Module.spendingRanks, Module.limitedSummon, Module.themeTreasure];
const DOT = { right: 8, top: 0 } as const;
/**
 * A hall counts only if its module is open and it has an activity to show. 0 means that there is
 * none, which also hides the column entry.
 */
const openHall = (): number =>
  HALLS.find((id) => ModuleOpenUtil.checkModuleOpenById(id) && activityModel.getShowList(id).length > 0) ?? 0;

/** The main screen's button that leads to a running ranking. */
export class ActivityRankMainInfoView extends View('ActivityRankMainInfoSkin') {
  currentModule = 0;

  override onOpen(): void {
    this.btn.clk(() => linkModel.doLinkTo(this.currentModule), this);
    for (const event of [BUTTON_ADD, BUTTON_REMOVE]) observer.on(event, this.refresh, this);
    this.refresh();
  }
  override destroy(): void {
    CDUtil.ins.remove(this.lblTime);
  }

  private refresh(): void {
    this.setCurrentModule(openHall());
  }
  setCurrentModule(moduleId: number): void {
    // An unchanged hall is skipped only while its countdown runs. Without one it is drawn again,
    // so that a new activity in the same hall gets its time.
    if (moduleId === this.currentModule && CDUtil.ins.hasTxt(this.lblTime)) return;
    this.currentModule = moduleId;
    const { key, params = [] } = linkModel.bindMainButtonRed(moduleId);
    this.bindRedCtrl(key, { ctrl: this.btn, pos: DOT }, ...params);
    const [first] = activityModel.getShowList(moduleId).sort(byRankIndex);
    this.imgIcon.source = moduleId ? `btn_fun_${moduleId}_png` : null;
    this.lblName.text = ActivityUtils.getActivityModuleName(moduleId);
    // Rounds up to whole seconds, so 1500 ms count as 2. Without an activity it is 0 and the label
    // stays hidden.
    const left = first ? Math.ceil((first.activeTime - svrTmModel.serverTime) / 1000) : 0;
    this.lblTime.visible = left > 0;
    if (left > 0) CDUtil.ins.addTxt(this.lblTime, left, () => (this.lblTime.visible = false), this);
  }
}

addColumnEntry({
  name: 'activityRankView',
  view: ActivityRankMainInfoView,
  shows: () => openHall() > 0,
  moduleId: openHall,
});
