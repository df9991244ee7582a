/*
 * Runs one screen with two faces, the opening task and the recipe list, and the model's isClaimed
 * decides which one shows. Opening wires the tabs, the scroller and the buttons, then calls
 * updatePal, which sets the face and refreshes both halves. Later events refresh just the half
 * they touch: task progress and item changes go to updateOpen, made runes and bag changes to
 * updateCompose. The recipes are read afresh from the model by btnType, so the list and the arrow
 * work on the same rows.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { lanTxt, MovieClip, observer } from '#pub';
import { Pointing } from '#common/controls/lists/HintArrowView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { unlockTaskText } from '#common/rewards/UnlockTaskRender';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { ITEMS_CHANGED, MODULE_CLAIMED, UNLOCK_TASK_PROGRESS, UNLOCK_TASKS_CHANGED } from '#core/events';
import { View } from '#core/views/View';
import { BAG_RUNES_CHANGED } from '#module/rune/events';
import { composeModel } from './ComposeModel.ts';
import { RUNES_COMPOSED } from './events.ts';
import { runeComposeModel } from './RuneComposeModel.ts';
import { ComposeKind, ComposeRed, type ComposeRow } from './tables.ts';

/**
 * Height of one list row, used to turn a scroll position into a row index. It must agree with the
 * row height of the skin, or the arrow looks at the wrong recipes.
 */
const ROW = 152;
const ARROW = { x: 342, y: 545 };
const TAGS = [1, 2];

/** Rune research: the task that opens it, and after that the recipes. */
export class RuneComposeView extends View('RuneComposeSkin') {
  /** The tag of the recipes that are listed. */
  private btnType = 1;

  private get recipes(): ComposeRow[] {
    return composeModel.getItemListByType(ComposeKind.rune, this.btnType);
  }

  override onOpen(): void {
    const { tabBtn, scrol, btnOpen } = this;
    this.btnType = 1;
    this.list.scrollV = 0;
    // Tab index and tag are tied by this order: tab 0 carries the dot of tag 1, tab 1 that of tag
    // 2. tabChanged relies on the same pairing.
    TAGS.forEach((tag, i) => this.bindRedCtrl(ComposeRed.runeRecipes, tabBtn.getTabBtn(i)!, tag));
    this.bindRedCtrl(ComposeRed.runeTask, { ctrl: btnOpen, eff: true });
    tabBtn.init(null, this.group_stackView);
    tabBtn.on(TAB_CHANGED, this.tabChanged, this);
    // The arrow is hidden while the list moves and worked out once it rests, which spares a check
    // of the recipes at every scroll step.
    scrol.on(Ev.CHANGE, () => (this.godArrow.visible = false), this);
    scrol.on(Ev.CHANGE_END, this.setArrowStatus, this);
    btnOpen.clk(() => moduleTaskModel.claimModule(Module.runeCompose), this);
    this.btn_goto.clk(doTask, this);
    for (const event of [UNLOCK_TASKS_CHANGED, MODULE_CLAIMED]) observer.on(event, this.updatePal, this);
    for (const event of [UNLOCK_TASK_PROGRESS, ITEMS_CHANGED]) observer.on(event, this.updateOpen, this);
    for (const event of [RUNES_COMPOSED, BAG_RUNES_CHANGED]) observer.on(event, this.updateCompose, this);
    this.updatePal();
  }

  private updatePal(): void {
    const { isClaimed } = runeComposeModel;
    this.grpInfo.visible = isClaimed;
    this.grpOpen.visible = !isClaimed;
    MovieClip.addDisplayMc(this.boxMc, { url: 'formation_liuguang' }, !isClaimed);
    this.updateOpen();
    this.updateCompose();
  }

  /**
   * A task that takes items shows the hand-in label and does not count as reached, whatever its
   * progress. Any other task is reached at its param, so 3 of 3 shows the mark and hides the
   * button. No task at all counts as reached, too. A task with neither items to hand in nor a
   * moduleID leaves the button hidden.
   */
  private updateOpen(): void {
    const { task } = runeComposeModel;
    const handsIn = !!task && moduleTaskModel.canHandIn(task);
    const isReached = !handsIn && (!task || moduleTaskModel.progressOf(task) >= task.param);
    if (task) this.lblLimit.textFlow = unlockTaskText(task);
    this.btn_goto.visible = !isReached && (handsIn || !!task?.moduleID);
    this.btn_goto.label = handsIn ? lanTxt.k_1443 : lanTxt.k_284;
    this.imgHas.visible = isReached;
  }

  private tabChanged(): void {
    this.btnType = this.tabBtn.selectIndex ? 2 : 1;
    this.list.scrollV = 0;
    this.updateCompose();
  }
  /** The list stays where it was scrolled to. */
  private updateCompose(): void {
    this.list.setDataArr(this.recipes);
    this.setArrowStatus();
  }

  /** Lights the arrow while something can be made further down the list. */
  private setArrowStatus(): void {
    // Index of the first row that starts wholly below the visible part. At scrollV 0 and a height
    // of 600, 600 / 152 gives 3, and the search starts at row 4, because row 3 is partly in view.
    // Past the end the slice is empty and the arrow stays unlit.
    const from = Math.floor((this.list.scrollV + this.scrol.height) / ROW) + 1;
    const isLit = this.recipes.slice(from).some(({ id }) => composeModel.checkItemIsEnough(id));
    this.godArrow.visible = true;
    this.godArrow.setStatus(isLit, Pointing.down, ARROW.x, ARROW.y);
  }
}

/**
 * Looks the task up at the moment of the tap, so a task that was replaced while the view was open
 * is not run by mistake.
 */
function doTask(): void {
  const { task } = runeComposeModel;
  if (task) moduleTaskModel.doTask(task);
}
