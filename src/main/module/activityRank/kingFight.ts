/*
 * Builds the panels and popups around a guild war: its countdown, the tasks with rewards before
 * it, and the button to enter it. Nodes work out what can be claimed from their state and the
 * number of claims on the server, and the red dots and rows read that result. Both main panels
 * share a base that redraws when the activity or the war controller changes, and they differ in
 * their time text and extra parts. The popups receive the activity as a parameter and listen for
 * changes themselves. Loading the module registers the data class, red check and panels.
 */
import { Module } from '#core/jumps/modules';
import type { Img, Label, List } from '#engine';
import { coloured, ColorUtil, DateUtil, fill, lanTxt, netSender, observer } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityBaseRender, showRowState, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityKingFightTaskType, ActivityStateType } from '#activity/ActivityType';
import { KingFightTaskStateChecker } from '#activity/checkers/taskCheckers';
import { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { NodeCfg } from '#activity/records/rows';
import { countDown } from '#activity/timeLabel';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { keepText } from '#common/controls/texts/keepText';
import { ACTIVITY_CHANGED } from '#activity/events';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { NEXT_DAY } from '#core/events';
import { costs } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { common } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { KingFightPreShowCtrl, WARS_CHANGED } from './KingFightPreShowCtrl.ts';

/** Row of `common` with the rewards of the war. */
const PRIZES = 1916;
/**
 * Handed to ExplainPlayView as its parameter when the tip button is pressed.
 */
const RULES = 200;
/** The guild founder's gift button has another look on this panel. */
const IN_PREVIEW = 2;
const { DayLogin } = ActivityKingFightTaskType;
const { Can, Complete } = ActivityStateType;

interface KingFightCfg extends NodeCfg {
  /** How many players of the server can claim the reward. The daily reward needs no such limit. */
  readonly allNumber: number;
}
/** A task before the war. */
export class KingFightNode extends ActivityNode<KingFightCfg> {
  /** How many players of the server have claimed the reward. */
  get serverProgress(): number {
    // For these nodes the inherited progress holds the claims of the whole server, while the
    // player's own count is read from currValue in the row.
    return this.progress;
  }
  /** How many more players can claim the reward. */
  get left(): number {
    return this.cfg.allNumber - this.serverProgress;
  }
  get canClaim(): boolean {
    // With allNumber 10 and 10 claims, left is 0, so an ordinary node in state Can is refused
    // while a daily one in the same state still passes.
    return this.state === Can && (this.isDaily || this.left > 0);
  }
  get isDaily(): boolean {
    return this.cfg.type === DayLogin;
  }
}
export class DataKingFight extends DataActivity<KingFightNode> {
  /**
   * Children have to be KingFightNode, because the panels, popups and red check read isDaily and
   * canClaim from them.
   */
  override get NodeClass(): new (cfg: never) => KingFightNode {
    return KingFightNode;
  }
}

export class ActivityKingFightRwdRender extends wearing(
  'ActivityKingFightRwdRenderSkin',
  ActivityBaseRender<KingFightNode>,
) {
  override onToStage(): void {
    this.btnGet.clk(this.getReward, this);
  }

  protected override dataChanged(): void {
    // Data may be unset when this runs, and everything below needs a node.
    const { data: node } = this;
    if (!node) return;
    const { state, currValue, cfg, left, canClaim } = node;
    showRowState(state, this.btnGet, this.imgHas);
    this.grpBtn.visible = state !== Complete;
    // Uses canClaim and not state, so the button stops glowing once other players have taken the
    // last reward, even if this player's state is still Can.
    this.btnGet.showEffect = canClaim;
    // Without names, which would reach into the next row.
    this.list.setDataArr(gridModel.getGridVoList(costs(cfg.reward), false, false));
    // Green means the player has met the goal, whether or not the reward was taken. A currValue of
    // 3 with a number of 5 gives "(3/5)", and a missing number is shown as 0.
    const colour = state === Can || state === Complete ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.lblTitle.textFlow = fill(cfg.desc, coloured(`(${currValue}/${cfg.number ?? 0})`, colour));
    this.lblNum.text = String(left);
  }

  /**
   * The order of the tests decides the message: a used-up reward reports k_560 even to a player in
   * state Can, and k_198 is left for those whose state is not Can while rewards remain. The list
   * that shows these rows leaves out daily nodes, so testing left first does not block them.
   */
  private getReward(): void {
    if (this.data.left <= 0) ui.showMsg(lanTxt.k_560);
    else if (this.data.state === Can) this.data.reqGetReward();
    else ui.showMsg(lanTxt.k_198);
  }
}

/** The tasks before the war. */
export class ActivityKingFightRwdView extends View('ActivityKingFightRwdSkin') {
  override onOpen(activity?: DataKingFight): void {
    const draw = (): void => {
      if (!activity) return;
      this.lblDes.text = lanTxt.activityRankKingTasks;
      this.list.setDataArr(activity.children.filter(({ isDaily }) => !isDaily));
    };
    // Later changes redraw through the same closure, and the direct call after this line fills the
    // list at once without waiting for an event.
    observer.on(ACTIVITY_CHANGED, draw, this);
    draw();
    // Rewards can be claimed for some days after the war, so the end of the activity counts.
    countDown(this.lblTime, (activity?.endTime ?? 0) - svrTmModel.serverTime);
  }
}

/** The reward of each day. */
export class ActivityKingFightDayRwdView extends View('ActivityKingFightDayRwdSkin') {
  override onOpen(activity?: DataKingFight): void {
    // Only the first daily node is used, and it is looked up once at opening. Each draw then reads
    // its current rewards and state; without a node the list is empty and the row is drawn with
    // state No.
    const node = activity?.children.find(({ isDaily }) => isDaily);
    const draw = (): void => {
      this.list.setDataArr(node?.rewards ?? []);
      showRowState(node?.state ?? ActivityStateType.No, this.btnGet, this.imgHas);
    };
    this.btnGet.clk(() => {
      // A daily node has no server limit, so its state alone decides and left is not tested.
      if (node?.state === Can) node.reqGetReward();
      else ui.showMsg(lanTxt.k_198);
    }, this);
    observer.on(ACTIVITY_CHANGED, draw, this);
    draw();
  }
}

/**
 * The time, rewards and rules of the war, with a button to enter it while it is fought. For layouts with these parts.
 */
class KingFightPanel extends ActivityBasePanel<DataKingFight> {
  declare lblTime: Label;
  declare list: List;
  declare btnTip: ScaleButton;
  declare btnPreview: ScaleButton;

  override onOpen(): void {
    this.btnTip.clk(this.showTip, this);
    this.btnPreview.clk(this.enterKingFightField, this);
    // Hidden until the first draw has asked the controller whether the war is running.
    this.btnPreview.visible = false;
    // The war can start or end without any change to the activity, so controller changes need
    // their own redraw.
    this.getCtrl().on(WARS_CHANGED, this.updateView, this);
  }
  getCtrl(): KingFightPreShowCtrl {
    return KingFightPreShowCtrl.ins;
  }
  updateView(): void {
    // The controller may report a change while no activity is set yet; there is nothing to draw
    // then.
    if (this.activity) this.draw(this.activity);
  }
  showTip(): void {
    ui.popup(ExplainPlayView, { params: [RULES] });
  }
  enterKingFightField(): void {
    // Sends nothing when the player is already in the warPreview play.
    if (userModel.playsType !== Play.warPreview) netSender.c_7301();
  }

  protected override begin({ id }: DataKingFight): void {
    // Asks the server for this activity by its id; draw does the showing.
    netSender.c_4200([id]);
  }
  protected override draw(_activity: DataKingFight): void {
    const prizes = common(PRIZES);
    if (prizes) this.list.setDataArr(costs(prizes));
    this.btnPreview.visible = this.getCtrl().isRunning;
    // The text is passed as a function, so the running state and the remaining time are read anew
    // at each call. A running war takes precedence over timeText, which subclasses replace.
    keepText(this.lblTime, () => (this.getCtrl().isRunning ? lanTxt.k_553 : this.timeText()));
  }
  protected timeText(): string {
    // Server times are in milliseconds, and rounding up keeps the last part of a second visible:
    // 1200 left becomes 2 seconds, and 0 is not reached while left is positive. From the start
    // time on, k_233 is shown instead.
    const left = this.getCtrl().startTime - svrTmModel.serverTime;
    return left > 0 ? DateUtil.getTmStr(Math.ceil(left / 1000)) : lanTxt.k_233;
  }
}

/** Announces the server's first guild war. */
export class ActivityNoticeKingFightView extends View('ActivityNoticeKingFightSkin', KingFightPanel) {
  override onOpen(): void {
    // The parent's handlers for the tip, the entry button and controller changes are still needed.
    super.onOpen();
    for (const part of [this.btnReward, this.lblReward]) part.clk(this.showReward, this);
    for (const part of [this.btnDayReward, this.lblDayReward]) part.clk(this.showDayReward, this);
    this.btnGift.setData(IN_PREVIEW);
  }
  protected override draw(activity: DataKingFight): void {
    super.draw(activity);
    const { isRunning, startTime } = this.getCtrl();
    // Both flags change together, so a hidden label leaves no gap in the layout. It shows only
    // while the start lies ahead and the war is not running.
    this.lblAhead.visible = this.lblAhead.inLayout = !isRunning && startTime > svrTmModel.serverTime;
    // The two dots split the children by isDaily, each matching the popup that its button opens.
    this.imgRed.visible = this.getRed(false);
    this.imgDayRed.visible = this.getRed(true);
  }
  getRed(daily: boolean): boolean {
    // Without an activity the optional chain gives undefined, which the double negation turns into
    // false.
    return !!this.activity?.children.some(({ isDaily, canClaim }) => isDaily === daily && canClaim);
  }
  showReward(): void {
    // The popup takes the activity from its first parameter, so it is not opened without one.
    if (this.activity) ui.popup(ActivityKingFightRwdView, { params: [this.activity] });
  }
  showDayReward(): void {
    if (this.activity) ui.popup(ActivityKingFightDayRwdView, { params: [this.activity] });
  }
}

/** Tells of the next war after servers were merged. */
export class MergeNoticeKingFightView extends View('MergeNoticeKingFightSkin', KingFightPanel) {
  declare imgOrder: Img;

  protected override draw(activity: DataKingFight): void {
    super.draw(activity);
    this.imgOrder.visible = !this.getCtrl().isRunning;
    // The picture number is one more than getOrder(): a result of 1 gives "hfsg_txt_d2c_png".
    this.imgOrder.source = `hfsg_txt_d${this.getCtrl().getOrder() + 1}c_png`;
  }
  protected override timeText(): string {
    // Shows a date in place of the parent's countdown. The value is passed on in milliseconds,
    // with k_987 as the format.
    const { startTime } = this.getCtrl();
    return startTime > svrTmModel.serverTime
      ? DateUtil.getTimeStrByYMD(startTime, lanTxt.k_987)
      : lanTxt.k_233;
  }
}

// The red check covers daily and ordinary nodes alike, through canClaim. NEXT_DAY is listed
// because the daily reward depends on the day.
ActivityChecker.addKind('show', {
  data: DataKingFight,
  checker: new KingFightTaskStateChecker(),
  careEvts: [NEXT_DAY],
  // A reward that other players have used up must not leave a red dot.
  red: { check: ({ children }: DataKingFight) => children.some(({ canClaim }) => canClaim) },
  panel: ActivityNoticeKingFightView,
});
// Same kind, so data class and checker are shared; only the panel differs for this module.
ActivityChecker.addPanel('show', MergeNoticeKingFightView, Module.mergedServers);
