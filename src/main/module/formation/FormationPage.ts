import { Module } from '#core/jumps/modules';
import type { VerticalLayout } from '#engine';
import { lanTxt, observer } from '#pub';
import { COMBAT_DETAIL } from '#common/attributes/CombatModuleView';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { MODULE_CLAIMED } from '#core/events';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BATTLE_FORMATION_CHANGED, FORMATION_CHAIN_CHANGED, FORMATION_CHANGED } from './events.ts';
import { FaZhenFightOutView } from './FaZhenFightOutView.ts';
import { FaZhenLevelLockView } from './FaZhenLevelLockView.ts';
import { faZhenModel, type Step } from './FaZhenModel.ts';
import { FaZhenPreTaskView } from './FaZhenPreTaskView.ts';
import { FaZhenPropView } from './FaZhenPropView.ts';
import { FORMATION_RED, type FormationRow } from './tables.ts';

/**
 * What a formation and the chain of all formations have in common: a figure, attributes, and a next step with its cost.
 */
export abstract class FormationPage extends View('FaZhenSkin') {
  private preTask: FaZhenPreTaskView | undefined;
  /** Pixels between the attributes. */
  protected abstract readonly propGap: number;

  protected abstract get row(): FormationRow | undefined;
  /** Draws the page for its present row. */
  protected abstract show(): void;
  /** The toast that tells the player that the row is at its highest step. */
  protected abstract get topReached(): string;
  protected abstract requestStep(row: FormationRow): void;

  override onOpen(): void {
    for (const event of [FORMATION_CHAIN_CHANGED, FORMATION_CHANGED, BATTLE_FORMATION_CHANGED])
      observer.on(event, this.show, this);
    observer.on(MODULE_CLAIMED, this.checkPreTask, this);
    this.btn_oper.clk(this.raise, this);
    this.btn_limit.clk(() => ui.popup(FaZhenLevelLockView), this);
    this.img_fight.label = lanTxt.k_189;
    this.img_fight.clk(() => ui.popup(FaZhenFightOutView), this);
    this.combatView.on(COMBAT_DETAIL, () => ui.popup(FaZhenPropView), this);
    this.show();
    this.checkPreTask();
  }

  /** Shows the tasks that awaken the formations in place of the page, until they are done. */
  private checkPreTask(): void {
    const isAwake = moduleTaskModel.moduleIsInOpenList(Module.formation);
    this.group_top.visible = this.group_center.visible = this.group_bottom.visible = isAwake;
    this.group_preTask.visible = !isAwake;
    if (isAwake) {
      this.preTask?.removeSelf();
      this.preTask = undefined;
    } else {
      this.preTask ??= this.group_preTask.addChild(
        Object.assign(new FaZhenPreTaskView(), { top: 0, bottom: 0 }),
      );
    }
  }

  protected propsAt(row: FormationRow, step: Step) {
    return faZhenModel.getFaZhenProp(row.id, step);
  }
  protected showProps(row: FormationRow, x: number, rows: readonly PropVo[]): void {
    (this.list_props.layout as VerticalLayout).gap = this.propGap;
    this.list_props.x = x;
    this.list_props.setDataArr(rows);
    this.combatView.setCombat(PropUtil.getCombat(this.propsAt(row, faZhenModel.stepOf(row))));
  }

  protected showStep(row: FormationRow, label: string, isFull: boolean): void {
    const { btn_oper } = this;
    const cost = faZhenModel.costOf(row);
    this.img_fullStage.visible = isFull;
    this.cost.visible = !isFull && !!cost;
    this.cost.setData(cost);
    btn_oper.visible = !isFull;
    btn_oper.label = label;
    this.rmvRedCtrl(btn_oper);
    this.bindRedCtrl(FORMATION_RED, { ctrl: btn_oper, eff: true }, row.id);
  }

  private raise(): void {
    const { row } = this;
    if (!row) return;
    // Comes before the cost, so that nobody buys items for a step that he can't take.
    if (faZhenModel.isAtTop(row)) return ui.showMsg(this.topReached);
    const cost = faZhenModel.costOf(row);
    if (!cost || ComUtil.checkItemIsEnough(cost)) this.requestStep(row);
  }
}
