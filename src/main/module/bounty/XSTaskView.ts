/*
 * Frames the bounty pages and holds them back until the module has been claimed. Opening and each
 * claim lead to the same switch, which shows either the list of tasks or the tabs with their
 * pages. While the tasks are shown, progress, items and currencies redraw them. The claim button
 * only sends the claim; the change to the tabs waits for the event that follows it.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, loopMgr, markup, MovieClip, observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { moduleTaskModel, type TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { CURRENCY_CHANGED, ITEMS_CHANGED, MODULE_CLAIMED, UNLOCK_TASK_PROGRESS } from '#core/events';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { XSTaskBossView } from './XSTaskBossView.ts';
import { XSTaskHelpView } from './XSTaskHelpView.ts';
import { XSTaskLobbyView } from './XSTaskLobbyView.ts';
import { BountyRed } from './XSTaskModel.ts';
import { XSTaskRankView } from './XSTaskRankView.ts';
import { XSTaskShopView } from './XSTaskShopView.ts';

/**
 * The order is that of the tabs, and REDS refers to it by position. A page that is moved needs its
 * number changed there too.
 */
const PAGES = [XSTaskBossView, XSTaskHelpView, XSTaskShopView, XSTaskRankView, XSTaskLobbyView];
const REDS = [
  [0, BountyRed.board],
  [1, BountyRed.help],
  [4, BountyRed.level],
] as const;
const TITLE = 'module_title_140_png';
const GAP = 20;
const CLAIMED_EFFECT = 8;

/** The bounties, behind the tasks that open them. */
export class XSTaskView extends View('XSTaskSkin') {
  override moduleId: number = Module.bounty;

  override onOpen(...params: unknown[]): void {
    // The parameters of the opening are not kept, so the tabs start without any after a claim.
    observer.on(MODULE_CLAIMED, () => this.showModule([]), this);
    for (const event of [UNLOCK_TASK_PROGRESS, ITEMS_CHANGED, CURRENCY_CHANGED])
      observer.on(event, this.showTasks, this);
    this.tabBtn.on(TAB_CHANGED, this.showTitle, this);
    this.btnOpen.clk(this.claim, this);
    // The hub around this page has a title of its own.
    loopMgr.doNextFrame(this.showTitle, this);
    this.showModule(params);
  }
  private showTitle(): void {
    observer.post(MODULE_TITLE, TITLE);
  }

  /**
   * Decides anew from the module's state which half is shown, so it can run for any claim. The
   * visibility must be set before showTasks is called, because that method does nothing while its
   * box is hidden. The tabs aren't set up until the module is open.
   */
  private showModule(params: unknown[]): void {
    const isOpen = ModuleOpenUtil.checkBeforeTask(Module.bounty);
    this.boxBefore.visible = !isOpen;
    this.boxBottom.visible = this.stackView.visible = isOpen;
    if (!isOpen) return this.showTasks();
    const { tab, childTab } = this.showOpt;
    for (const [tag, key] of REDS) this.bindRedCtrl(key, this.tabBtn.getTabBtn(tag)!);
    this.tabBtn.init(PAGES, this.stackView, tab, params, childTab, GAP);
    this.tabBtn.resetPositionByVisible();
  }

  private showTasks(): void {
    // The subscriptions outlive the claim, so later changes of items or currencies end here.
    if (!this.boxBefore.visible) return;
    const isDone = moduleTaskModel.checkModuleTaskComplete(Module.bounty);
    this.lstTask.setDataArr(moduleTaskModel.tasksOf(Module.bounty));
    this.btnOpen.enabled = this.btnOpen.showEffect = isDone;
  }
  private claim(): void {
    // A claim that is refused plays no effect.
    if (!moduleTaskModel.claimModule(Module.bounty)) return;
    MovieClip.playViewMc({ contianer: this, playTp: CLAIMED_EFFECT, mcCount: 2 });
  }
}

/** A task that has to be done before the bounties open: its progress, and a button that leads to it. */
export class XSTaskBeforeRender extends Row('XSTaskBeforeRenderSkin')<TaskFunctionRow> {
  override onToStage(): void {
    this.btnLink.clk(() => moduleTaskModel.doTask(this.data), this);
  }

  protected override dataChanged(): void {
    const { data, btnLink } = this;
    const { GREEN_S, RED_S, NORMAL_S } = ColorUtil;
    const progress = moduleTaskModel.progressOf(data);
    const isComplete = moduleTaskModel.taskIsComplete(data.id);
    // Enough progress is not yet completion: the task still has to be completed through its
    // button. At 5 of 5 both numbers are green, and the button changes its label and glows until
    // the task is complete. At 3 of 5 the 3 is red, the 5 has the normal colour, and the button
    // keeps the other label.
    const isReached = progress >= data.param;
    const colours = isReached ? [GREEN_S, GREEN_S] : [RED_S, NORMAL_S];
    const count = fill(lanTxt.k_1572, colours[0], progress, colours[1], data.param);
    this.lblDesc.textFlow = fill('{0}{1}', markup(data.taskTxt), count);
    this.imgComplete.visible = isComplete;
    btnLink.visible = !isComplete;
    btnLink.label = isReached ? lanTxt.k_1443 : lanTxt.k_284;
    btnLink.showEffect = isReached && !isComplete;
  }
}
