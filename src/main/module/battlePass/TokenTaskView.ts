/*
 * Lists the tasks of a pass by type and lets the player claim them or go where they are done. The
 * view picks a type, takes that type's records from the model and hands them to the list sorted by
 * rank. Each row reads its state from its record and sends the claim itself; the result comes back
 * through the two events, which take the records anew or only redraw them. The season's view runs
 * through the same steps with a fixed type and no type bar.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { Ev } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, netSender, observer, request } from '#pub';
import { showTaskButton } from '#common/rewards/taskButton';
import { keepText } from '#common/controls/texts/keepText';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { Row } from '#core/views/Row';
import { classNamed } from '#core/views/classes';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { sgzdModel } from '#module/guildWar/SgzdModel';
import { PASS_CHANGED, PASS_TASKS_CHANGED } from './events.ts';
import type { DataTokenTask } from './records.ts';
import { TokenTaskType } from './tables.ts';
import { tokenTaskModel } from './TokenTaskModel.ts';

const HUB = 'TokenTaskMainView';
/** The `taskType` of tasks that are done on the idle field. */
const ON_FIELD = 1;
const { Day, Week, Season } = TokenTaskType;

export class TokenTaskTypeRender extends Row('TokenTaskTypeRenderSkin')<number> {
  protected override dataChanged(): void {
    this.tabBtn.label = this.data === Day ? lanTxt.k_1797 : lanTxt.k_1798;
    this.imgRed.visible = tokenTaskModel.checkTaskRed(this.data);
    this.imgBg.visible = this.itemIndex === 0;
    this.updateSelected();
  }
  protected override updateSelected(): void {
    this.tabBtn.selected = this.selected;
  }
}

/** A task. If its reward needs the card, the row leads to the card until the player has bought one. */
export class TokenTaskRender extends Row('TokenTaskRenderSkin')<DataTokenTask> {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.lblGo.textFlow = fill('<u>{0}</u>', this.lblGo.text);
  }
  override onToStage(): void {
    this.btn.clk(this.tapped, this);
    // The parameters are the hub's tab and an option; [0, 1] opens the first tab with the card
    // offer over it.
    this.lblGo.clk(() => ui.show(classNamed(HUB), { params: [0, 1] }), this);
  }

  protected override dataChanged(): void {
    const { data: task, btn, imgHas } = this;
    const { cfg, currValue, targetValue, isNormal, linkId, state } = task;
    // Progress can run past the target, so 9 of 5 is shown as 5/5. A target of 0 never counts as
    // done.
    const value = Math.min(currValue, targetValue);
    const isDone = targetValue > 0 && value >= targetValue;
    const progress = coloured(`${value}/${targetValue}`, isDone ? ColorUtil.GREEN_S : ColorUtil.RED_S);
    const canBeRewarded = isNormal || tokenTaskModel.hasUpgrade;
    const leads = !!linkId;
    this.listRwd.setDataArr(cfg.reward);
    this.lblTitle.textFlow = fill(cfg.des, progress);
    this.imgType.source = isNormal ? 'nssy_icn_ptrw_png' : 'nssy_icn_hjrw_png';
    // Without a label of its own, showTaskButton picks the one for a task that leads somewhere.
    const label = state === RewardState.unmet && leads ? undefined : lanTxt.k_197;
    showTaskButton(btn, imgHas, { state, leads, label });
    // Must follow showTaskButton, which decides on visibility first. This can only hide the
    // button, never bring it back.
    btn.visible &&= canBeRewarded;
    this.grpTip.visible = !canBeRewarded && state !== RewardState.claimed;
    this.imgKuFu.visible = linkId === Module.guildWar && sgzdModel.crsModel.crsSgzdEnabled;
  }

  private tapped(): void {
    const { id, state, linkId, cfg } = this.data;
    // A second tap before the answer sends no second claim. Claimed tasks fall through to the bare
    // return below.
    if (state === RewardState.ready) request(8602).c_8610(id);
    else if (state !== RewardState.unmet) return;
    else if (!linkId) ui.showMsg(lanTxt.k_198);
    else if (cfg.taskType !== ON_FIELD) linkModel.doLinkTo(linkId);
    else if (ModuleOpenUtil.checkModuleOpenById(Module.idleStage, true)) {
      netSender.c_1051(Play.stage);
      // Close the pass, because the field lies behind it.
      ui.closeByName(HUB);
    }
  }
}

/** The tasks of the day and of the week. */
export class TokenTaskView extends View('TokenTaskSkin') {
  protected type: number = Day;
  private tasks: DataTokenTask[] = [];

  override onOpen(): void {
    // The type has to be set before takeTasks, which filters on it.
    this.selectType();
    // Redraws the records already held, so it relies on the model changing them in place. After
    // PASS_CHANGED they are fetched again.
    observer.on(PASS_TASKS_CHANGED, this.draw, this);
    observer.on(PASS_CHANGED, this.takeTasks, this);
    this.listTask.scrollV = 0;
    this.takeTasks();
    // The list above shows what the model already knows; the answer to this request refreshes it
    // through the events.
    netSender.c_8601();
  }

  /** Selects the first type with a reward to claim. */
  protected selectType(): void {
    const { listType } = this;
    const types = [Day, Week];
    this.type = types.find((type) => tokenTaskModel.checkTaskRed(type)) ?? Day;
    listType.setDataArr(types);
    listType.selectedIndex = types.findIndex((type) => type === this.type);
    listType.on(Ev.CHANGE, this.typeChanged, this);
  }
  private typeChanged(): void {
    this.type = this.listType.selectedItem ?? Day;
    this.listTask.scrollV = 0;
    this.takeTasks();
  }

  private takeTasks(): void {
    this.tasks = tokenTaskModel.taskTable.filterOn('type', this.type);
    this.draw();
  }
  private draw(): void {
    const { listType, type } = this;
    // Setting the data again refreshes the red dots of the type rows. The index is put back
    // afterwards so that the player's choice survives. The season's view hides this bar and skips
    // the step.
    if (listType.visible) {
      const { selectedIndex } = listType;
      listType.setDataArr([Day, Week]);
      listType.selectedIndex = selectedIndex;
    }
    // toSorted works on a copy and leaves the kept array as it was.
    this.listTask.setDataArr(this.tasks.toSorted((a, b) => a.rankIndex - b.rankIndex));
    keepText(this.lblTime, () => tokenTaskModel.endTimeStr);
    this.lblType.text = tokenTaskModel.getResetTimeStr(type).typeStr;
    keepText(this.lblResetTime, () => tokenTaskModel.getResetTimeStr(type).timeStr);
  }
}

/** The list's place without the bar of task types. */
const HIGHER = { ground: 295, list: 300 };

export class TokenSeasonTaskView extends TokenTaskView {
  override onCreate(): void {
    // Hidden on creation, before the first draw checks the bar's visibility.
    this.listType.visible = this.grpReset.visible = false;
    this.grpListBg.top = HIGHER.ground;
    this.scroller.top = HIGHER.list;
  }
  /**
   * Neither fills the type list nor listens to it, so the type stays fixed.
   */
  protected override selectType(): void {
    this.type = Season;
  }
}
