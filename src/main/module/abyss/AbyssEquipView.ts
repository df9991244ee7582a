/*
 * Shows the worn pieces with their summed attributes and combat value once the module is unlocked,
 * and the unlocking task with its reward until then. `checkPreTask` chooses between these two
 * groups, `showWorn` fills the cells and sums, and `checkState` sets the buttons and the notice
 * for an empty set. The first two both end in `checkState`, so a change in the bag needs only that
 * last step. Loading the module also registers the view with `linkModel`, which is how a link
 * opens it.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, DbCreateItem, fill, lanTxt, markup, observer, request } from '#pub';
import { moduleTaskModel, type TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { LEVEL_CHANGED, MODULE_CLAIMED, UNLOCK_TASK_PROGRESS } from '#core/events';
import { EquipPosList } from '#core/items/EquipModel';
import { linkModel } from '#core/jumps/LinkModel';
import type { PropVo } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { follow, nameText } from '#common/attributes/rowTexts';
import { ABYSS_RED } from './AbyssChecks.ts';
import { abyssEquip, PropKind } from './AbyssEquipModel.ts';
import { cellOf } from './AbyssGridView.ts';
import { ABYSS_BAG_CHANGED, ABYSS_FIRST_SHOWN, ABYSS_LOADED, ABYSS_WORN_CHANGED } from './events.ts';

export class AbyssProRender extends Row('AbyssProRenderSkin')<PropVo> {
  protected override dataChanged(): void {
    this.lblName.text = nameText(this.data);
    this.lblValue.text = `+${this.data.valueStr}`;
    follow(this.lblValue, this.lblName, 5);
  }
}

/** The worn set with its sums; before that, the task that unlocks it. */
export class AbyssEquipView extends View('AbyssEquipSkin') {
  /**
   * Created by `showFigure` and owned by this view, which must dispose of it in `destroy`. It
   * stays null where `DbCreateItem` isn't supported.
   */
  private figure: DbCreateItem | null = null;

  override onOpen(): void {
    for (const pos of EquipPosList) this.bindRedCtrl(ABYSS_RED.dress, cellOf(this, pos), pos);
    this.linkGet.text = lanTxt.k_1125;
    this.btnOneDress.clk(() => request(11552).c_11551(0, 0), this);
    this.linkGet.clk(() => linkModel.doLinkTo(Module.abyssBoss), this);
    this.btnGo.clk(this.goToTask, this);
    this.btnCall.clk(this.claim, this);
    for (const event of [ABYSS_LOADED, ABYSS_WORN_CHANGED, LEVEL_CHANGED]) {
      observer.on(event, this.showWorn, this);
    }
    observer.on(ABYSS_BAG_CHANGED, this.checkState, this);
    for (const event of [UNLOCK_TASK_PROGRESS, MODULE_CLAIMED]) observer.on(event, this.checkPreTask, this);
    this.showFigure();
    this.showWorn();
    this.checkPreTask();
    this.btnGo.showEffect = abyssEquip.loginPreTaskRed();
    // Set before the event goes out, so that a listener that reads the flag already finds it true.
    // The effect of the button above is worked out before the flag changes.
    abyssEquip.firstShowRed = true;
    observer.post(ABYSS_FIRST_SHOWN);
  }

  private showFigure(): void {
    // The still picture and the figure exclude each other. A figure that already exists is kept,
    // so a second call would not add another.
    this.imgRen.source = DbCreateItem.isSupport ? null : 'sysz_bg_ren_png';
    if (DbCreateItem.isSupport) this.figure ??= this.dbGrp.addChild(DbCreateItem.get('heianqishi'));
  }

  private showWorn(): void {
    for (const pos of EquipPosList) cellOf(this, pos).setData(pos, abyssEquip.getWearEquipByPos(pos));
    const ofAbyss = abyssEquip.getTypePros(PropKind.abyss);
    this.lstBase.setDataArr(abyssEquip.getTypePros(PropKind.base));
    this.lstAbyss.setDataArr(ofAbyss);
    this.highGrp.visible = !ofAbyss.length;
    this.combatView.setCombat(abyssEquip.getFightTotal());
    this.checkState();
  }

  private checkState(): void {
    const canDress = abyssEquip.checkOnekeyState();
    // The dress button and the link take turns, as do the sums and the notice for an empty set: in
    // each pair, one is visible exactly when the other isn't.
    this.btnOneDress.visible = this.btnOneDress.showEffect = canDress;
    this.linkGet.visible = !canDress;
    this.grpPros.visible = abyssEquip.worn.length > 0;
    this.grpNo.visible = !this.grpPros.visible;
  }

  // ---- the unlock task ----

  private checkPreTask(): void {
    const { isUnlocked, unlockTask } = abyssEquip;
    this.grpDress.visible = isUnlocked;
    this.grpPre.visible = !isUnlocked;
    // `showTask` reads the task's id at once, so the model must have a task for as long as the
    // module is locked.
    if (!isUnlocked) this.showTask(unlockTask!);
    this.checkState();
  }

  private showTask(task: TaskFunctionRow): void {
    const isDone = moduleTaskModel.taskIsComplete(task.id);
    const progress = moduleTaskModel.progressOf(task);
    // The colour goes by the count alone, while the buttons go by `taskIsComplete`. With a `param`
    // of 5, a progress of 4 is red and 5 or more is normal.
    const colour = progress >= task.param ? ColorUtil.NORMAL_S : ColorUtil.RED_S;
    this.txtDesc.textFlow = fill(lanTxt.k_119, markup(task.taskTxt));
    this.txtProgres.textFlow = fill(lanTxt.k_1573, colour, progress, task.param);
    this.lstGrid.setDataArr(task.reward);
    this.combatViewPre.setCombat(0);
    this.imgFinish.visible = this.btnCall.showEffect = isDone;
    this.btnGo.visible = !isDone;
  }

  private goToTask(): void {
    // The hint has done its work after one tap and stays off until the view is opened again.
    this.btnGo.showEffect = false;
    linkModel.doLinkTo(Module.abyssBoss);
  }

  private claim(): void {
    const task = abyssEquip.unlockTask;
    // The effect on the button only hints at completion and doesn't hold back a tap, so completion
    // is checked again here. A tap that comes too early gets a message instead of a claim.
    if (task && moduleTaskModel.taskIsComplete(task.id)) moduleTaskModel.claimModule(Module.abyssEquipment);
    else ui.showMsg(lanTxt.k_1574);
  }

  override destroy(): void {
    this.figure?.removeSelf();
    this.figure?.dispose();
    // Back to null, so that the `??=` in `showFigure` creates a new figure on the next opening
    // instead of keeping a disposed one.
    this.figure = null;
  }
}

linkModel.register(Module.abyssEquipment, { openView: AbyssEquipView });
