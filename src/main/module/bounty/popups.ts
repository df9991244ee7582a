/*
 * Two popups of the bounty play: one compares a difficulty with the next, the other lists a boss's
 * rewards. They get only an id when opened and look up the rest in the tables and in
 * `xsTaskModel`.
 */
import type { Label } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { bonusOf } from './ids.ts';
import type { BountyDiffRow } from './tables.ts';
import { xsTaskModel } from './XSTaskModel.ts';

const QUALITIES = [0, 1, 2, 3, 4, 5];

/** The shares of the qualities in percent. */
function sharesOf({ refresh }: BountyDiffRow): string[] {
  const given = refresh.split(',').map(Number);
  // A missing or unreadable weight counts as 0, so there are six shares even for a short list.
  const weights = QUALITIES.map((i) => given[i] || 0);
  // The 1 prevents a division by zero: without weights each share is "0.0".
  const sum = weights.reduce((all, one) => all + one, 0) || 1;
  return weights.map((one) => ((100 * one) / sum).toFixed(1));
}

/** What a difficulty brings, and the next one. */
export class XSTaskPowerView extends View('XSTaskPowerSkin') {
  override onOpen(id = 1): void {
    const row = config.bountyDiff.get(id);
    if (!row) return;
    const { lblCurLv, lblCurP, lblCurDesc, lblNextLv, lblNextP, lblNextDesc } = this;
    this.show(row, lanTxt.k_594, lblCurLv, lblCurP, lblCurDesc);
    // The last difficulty has no successor and is shown on both sides.
    this.show(config.bountyDiff.get(id + 1) ?? row, lanTxt.k_595, lblNextLv, lblNextP, lblNextDesc);
  }

  private show(row: BountyDiffRow, name: string, level: Label, bonus: Label, odds: Label): void {
    // The first share is dropped but still counts in the sum: "10,40,30,15,4,1" shows 40.0 to 1.0,
    // together 90.
    const [, ...shares] = sharesOf(row);
    level.textFlow = fill(name, ColorUtil.COLOR_STR[row.id] ?? ColorUtil.NORMAL_S, row.name);
    bonus.textFlow = fill(lanTxt.k_1244, bonusOf(row.rate, xsTaskModel.levelRow?.rewardUp ?? 0));
    odds.textFlow = fill(lanTxt.k_596, ...shares);
  }
}

/** A boss's rewards for the player who has taken the bounty, and for his helpers. */
export class XSTaskFightRwdView extends View('XSTaskFightRwdSkin') {
  override onOpen(bossId?: number): void {
    const row = xsTaskModel.rowOf(bossId);
    this.lstRwd0.setDataArr(gridModel.getGridVoList(xsTaskModel.getBossRwds(row)) ?? []);
    this.lstRwd1.setDataArr(gridModel.getGridVoList(row?.helpReward) ?? []);
  }
}
