/*
 * Shows an activity's boxes, opens them for free or for diamonds, and pops up the reward of a box
 * that has just opened. A tap only sends a request; the popup comes from the next `draw`, which
 * compares the open boxes with those in `known`. That set is filled in `begin`, renewed by each
 * draw and used a last time in `destroy`, for rewards that arrive after the panel has closed.
 */
import { fill, lanTxt } from '#pub';
import { ActivityBaseRender, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { dropLateGains, showLateGains } from '#activity/lateGains';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { diamondsOf, buyRow } from '#activity/parts/goods';
import { shownByPanel } from '#activity/rewardPopups';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ActivityLuckyBoxGetAlertView } from './ActivityLuckyBoxGetAlertView.ts';
import { LuckyBoxCtrl } from './LuckyBoxCtrl.ts';

/** The key of the question's "don't ask again" box. */
const ASK_KEY = 2803;
const isOpened = ({ state }: ActivityNode): boolean => state === ActivityStateType.Complete;

/** A box, or its reward once it is open. */
export class ActivityLuckyBoxRender extends wearing('ActivityLuckyBoxRenderSkin', ActivityBaseRender) {
  override onToStage(): void {
    this.clk(this.openBox, this);
  }
  protected override updateSelected(): void {
    this.img_select.visible = this.selected;
  }
  /**
   * The box and its reward share a cell, so exactly one of them is visible. A cell without a
   * configured node keeps its look.
   */
  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const opened = isOpened(node);
    this.itemView.visible = this.imgSelected.visible = opened;
    this.imgBox.visible = !opened;
    this.itemView.setData(node.rewards[0] ?? null);
  }

  private openBox(): void {
    const node = this.data;
    if (isOpened(node)) return;
    if (!node.parent.inActiveTime) return ui.showMsg(lanTxt.k_129);
    // Free openings are used up first, without a question. Only when none remain does the player
    // confirm the price.
    if (node.parent.remainNum > 0) return void node.reqGetReward();
    const question = fill(lanTxt.activityDrawOpenBox, diamondsOf(node.cfg.cost));
    void buyRow(node, node.cfg.cost, { question, key: ASK_KEY });
  }
}

/** Boxes with hidden rewards. */
export class ActivityLuckyBoxView extends View('ActivityLuckyBoxSkin', ActivityBasePanel) {
  /** Open boxes whose rewards the player has seen. */
  private known = new Set<number>();

  protected override begin(activity: DataActivity): void {
    // Boxes that are open already count as seen; otherwise the first draw would pop up an old
    // reward.
    this.known = new Set(openedIn(activity));
    dropLateGains(activity);
  }
  override destroy(): void {
    const { activity, known } = this;
    // Evaluated later with the activity's state at that time, while `known` stays as it was at
    // closing. With 1 and 2 known and 1, 2 and 5 open, only the gains of 5 are shown.
    const gainsOf = (now: DataActivity) =>
      openedIn(now).flatMap((id) => (known.has(id) ? [] : LuckyBoxCtrl.ins.gainOf(id)));
    if (activity) showLateGains(activity, gainsOf);
  }
  protected override draw(activity: DataActivity): void {
    this.desView.setData(activity);
    this.list.setDataArr(activity.children);
    const price = diamondsOf(activity.children[0]?.cfg.cost);
    this.lblFree.textFlow = activity.remainNum
      ? fill(lanTxt.activityDrawFreeBoxes, activity.remainNum)
      : fill(lanTxt.activityDrawBoxPrice, price);
    // The search has to come before `known` is renewed, or no box would ever look new.
    const opened = openedIn(activity).find((id) => !this.known.has(id));
    this.known = new Set(openedIn(activity));
    if (opened) ui.popup(ActivityLuckyBoxGetAlertView, { params: [opened] });
  }
}
const openedIn = ({ children }: DataActivity): number[] =>
  children.filter(isOpened).map(({ subId }) => subId);

ActivityChecker.addKind('LuckyBox', {
  // The red dot stands for free openings only, and goes out once the activity is complete.
  read: (activity, content) => LuckyBoxCtrl.ins.read(activity, content),
  red: { check: ({ remainNum, isComplete }) => remainNum > 0 && !isComplete },
  gains: shownByPanel,
  panel: ActivityLuckyBoxView,
});
