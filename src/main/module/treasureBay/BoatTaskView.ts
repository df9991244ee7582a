import { Module } from '#core/jumps/modules';
import { type Group, type Img, type Label, Tween } from '#engine';
import { app, ColorUtil, fill, lanTxt, markup, observer, request, type RichTextField } from '#pub';
import { getBuffCFG } from '#battle/skill/rows';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { costs } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { openModule } from '#core/mainScreen/openModule';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BOAT_TASK_CHANGED } from './events.ts';
import { type BoatTaskRow } from './tables.ts';
import { treasureBayModel } from './TreasureBayModel.ts';

/** Half the width of the layouts, which is centred on wider screens. */
const HALF_WIDTH = 320;
/** Pixels from the popup's top to the lower end of the stage. */
const ABOVE_BOTTOM = 350;
const SLIDE_MS = 700;
/** The countdown ends this much after the start of the voyage, when the server has opened the bay. */
const OPENING_MS = 1000;

/**
 * Writes what the targets give into a view's parts `lblName1`, `imgIcon1`, `lblDesc1` and so on, as far as it has
 * them.
 */
function showBuffs(view: object, greys: boolean): void {
  const part = <T>(name: string, target: string): T | undefined => Reflect.get(view, name + target) as T;
  for (const [target, { buffId, act }] of Object.entries(treasureBayModel.getTaskBuffs())) {
    const row = getBuffCFG(buffId);
    if (!row) continue;
    const name = part<Label>('lblName', target);
    const icon = part<Img>('imgIcon', target);
    const desc = part<RichTextField>('lblDesc', target);
    const box = greys ? part<Group>('boxBuff', target) : undefined;
    if (name) name.text = row.name ?? '';
    if (icon) icon.source = `${row.icon}_png`;
    if (desc) desc.textFlow = markup(row.desc);
    if (box) box.filters = act ? null : ColorUtil.FILTER_GRAY;
  }
}

/** The buffs of the repaired ship. The popup slides in from the left with `fromSide`, else it rises from below. */
export class TreasureBayBuffView extends View('TreasureBayBuffSkin') {
  private _isOpen = false;

  override onOpen(fromSide = false): void {
    this._isOpen = fromSide;
    this.alpha = 0;
    observer.on(BOAT_TASK_CHANGED, this.draw, this);
    this.draw();
    this.slideIn();
  }
  override animaShow(): void {
    super.animaShow(false);
  }
  private draw(): void {
    showBuffs(this, true);
  }
  private slideIn(): void {
    const x = app.stageWidth / 2 - HALF_WIDTH;
    const y = app.stageHeight - ABOVE_BOTTOM;
    const [from, to] = this._isOpen ? [{ x: x - this.width, y }, { x }] : [{ x, y: app.stageHeight }, { y }];
    Object.assign(this, from);
    Tween.get(this as TreasureBayBuffView).to({ ...to, alpha: 1 }, SLIDE_MS, 'elasticOut');
  }
}
function openBuffs(fromSide: boolean): void {
  ui.popup(TreasureBayBuffView, { params: [fromSide], layoutOffset: { x: 0, y: 0 }, hideCloseImg: true });
}

/** The ship is repaired: shows its buffs, and opens the bay. */
export class TreasureBayTaskFinshView extends View('TreasureBayTaskFinshSkin') {
  override onOpen(): void {
    this.btnOpen.clk(() => {
      this.close();
      openModule(Module.treasureBay);
    }, this);
    showBuffs(this, false);
    this.updateView();
  }

  private updateView(): void {
    const { lblDesc, btnOpen } = this;
    const { season, escort } = treasureBayModel.viewInfo ?? {};
    lblDesc.text = '';
    btnOpen.visible = btnOpen.showEffect = false;
    if (!season?.status) lblDesc.text = lanTxt.k_1455;
    else if (escort?.status) btnOpen.visible = btnOpen.showEffect = true;
    else if (escort && escort.time > svrTmModel.serverTime)
      countDownTo(lblDesc, escort.time + OPENING_MS, lanTxt.k_2067, () => this.updateView());
    else lblDesc.text = lanTxt.k_288;
  }
}

/** A ship was found, and waits for its repair. */
export class TreasureBayTaskOpenView extends View('TreasureBayTaskOpenSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    this.btnLink.clk(() => {
      this.close();
      linkModel.doLinkTo(Module.boatRepair);
    }, this);
  }
}

/** Opens the repair: its announcement before the first step, and its result after the last. */
export function openBoatTask(): void {
  if (treasureBayModel.checkIsCompelete()) ui.popup(TreasureBayTaskFinshView);
  else if (treasureBayModel.isTaskUntouched) ui.popup(TreasureBayTaskOpenView);
  else linkModel.doLinkTo(Module.boatRepair);
}

/** The repair of the treasure ship: the stages of its present target, and what the next one takes. */
export class TreasureBayTaskView extends View('TreasureBayTaskSkin') {
  private target = 0;

  override onOpen(): void {
    this.target = 0;
    this.btnBuff.clk(() => openBuffs(true), this);
    this.btnDo.clk(this.act, this);
    observer.on(BOAT_TASK_CHANGED, this.draw, this);
    this.draw();
    treasureBayModel.noteTaskSeen();
    treasureBayModel.reqTaskInfo();
  }

  private draw(): void {
    const { treasureTaskInfo: task, taskRow: row } = treasureBayModel;
    // Whether the player has just finished a target, which earns its buff.
    const hasRisen = this.target > 0 && (task?.allFinish || (row && row.target > this.target));
    if (task?.allFinish) {
      this.close();
      ui.popup(TreasureBayTaskFinshView);
      return;
    }
    if (!row) return;
    this.target = row.target;
    const { repairStart = 0, taskProgress = 0, recordTime = 0 } = task ?? {};
    const { isRepaired } = treasureBayModel;
    const canRepair = taskProgress >= row.condition2;
    this.imgShip.source = `boat${row.target + 2}_png`;
    this.lblTarget.textFlow = fill(lanTxt.bayTarget, row.target);
    this.lstStage.setDataArr(config.boatTask.list.filter(({ target }) => target === row.target));
    this.lblDesc.text = row.desc;
    const colour = canRepair ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.lblProgress.textFlow = fill(
      lanTxt.bayProgress,
      colour,
      Math.min(taskProgress, row.condition2),
      row.condition2,
    );
    this.lstRwd.setDataArr(costs(row.reward));
    this.lblTime.visible = !!repairStart && !isRepaired;
    if (this.lblTime.visible) countDownTo(this.lblTime, recordTime, lanTxt.bayRepairing, () => this.draw());
    this.btnDo.label = isRepaired ? lanTxt.bayOpenBox : canRepair ? lanTxt.bayRepair : lanTxt.bayGoThere;
    this.btnDo.enabled = !repairStart || isRepaired;
    this.imgRed.visible = isRepaired || (canRepair && !repairStart);
    if (hasRisen) openBuffs(false);
  }

  private act(): void {
    const { treasureTaskInfo: task, taskRow: row } = treasureBayModel;
    if (!row) return;
    if (task?.repairStart || (task?.taskProgress ?? 0) >= row.condition2) request(8844).c_8842();
    else if (openModule(row.moduleId)) this.close();
  }
}

export class BoatStageRender extends Row('BoatStageRenderSkin')<BoatTaskRow> {
  protected override dataChanged(): void {
    const { stage } = this.data;
    const current = treasureBayModel.taskRow?.stage ?? 1;
    this.lblStage.textFlow = fill(lanTxt.bayStage, stage);
    this.lblState.text =
      stage < current ? lanTxt.bayStageDone : stage === current ? lanTxt.bayStageNow : lanTxt.bayStageNext;
    this.lblState.textColor =
      stage < current ? ColorUtil.GREEN : stage === current ? ColorUtil.ORANGE : ColorUtil.GRAY;
  }
}

linkModel.register(Module.boatRepair, { openView: TreasureBayTaskView, openType: 1 });
