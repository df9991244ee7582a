/*
 * Shows one goal with its reward and lets the player claim it by a tap on the reward. setData may
 * come before or after opening, as the red dot is bound by whichever comes second.
 */
import { fill, lanTxt, StringUtil } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { abyssModel } from './AbyssBossModel.ts';
import { AbyssRed } from './AbyssTaskModel.ts';
import type { AbyssGoalRow } from './tables.ts';

/** A goal of the whole server, and what it gives to each player. */
export class AbyssReachGridView extends View('AbyssReachGridSkin') {
  private goal: AbyssGoalRow | undefined;

  get data(): AbyssGoalRow | undefined {
    return this.goal;
  }

  override onOpen(): void {
    this.rwdGrid.clk(this.getRwd, this);
    this.bindRed();
  }

  setData(goal: AbyssGoalRow): void {
    this.goal = goal;
    // The cell shows the first reward of the goal; further ones would not appear.
    this.rwdGrid.setData(gridModel.getGridVo(goal.reward[0], false, false));
    this.rwdGet.visible = abyssModel.hasGetRwd(goal.id);
    this.txtReach.textFlow = fill(lanTxt.k_886, StringUtil.getDigitString(goal.needNumber));
    if (this.stage) this.bindRed();
  }
  /** The dot belongs to the cell: the stamp is hidden until the goal is claimed. */
  private bindRed(): void {
    if (this.goal) this.bindRedCtrl(AbyssRed.goal, this.rwdGrid, this.goal.id);
  }

  private getRwd(): void {
    const goal = config.abyssTaskReward.get(this.goal?.id);
    if (!goal) return;
    const isReached = abyssModel.serverScore >= goal.needNumber;
    // With 5000 needed, a score of 4999 opens the item's tips and 5000 claims the reward. Once
    // claimed, a tap opens the tips again.
    if (isReached && !abyssModel.hasGetRwd(goal.id)) abyssModel.task.claim(goal.id);
    else linkModel.linkItemTips(gridModel.getGridVo(goal.reward[0]));
  }
}
