/*
 * Fills in and operates the parts of a dungeon row that belong to the couples' dungeon. The row
 * binds the buttons once it is on stage, calls `hide` at each redraw and `show` only if it holds
 * this dungeon. Ratings and purchases come from `trialAsks`, tickets and the sweep rule from
 * `dayShiLianModel`, so nothing is stored here.
 */
import { Module } from '#core/jumps/modules';
import type { PartsOf } from '#engine';
import { fill, lanTxt, request } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum } from '#core/tables/config';
import type { BaseRender } from '#core/views/BaseRender';
import { ui } from '#core/views/UIMgr';
import { buyLoveEntry, showPrice } from './buyEntry.ts';
import { dayShiLianModel } from './DayShiLianModel.ts';
import { Dungeon, TrialCommon, TrialRed } from './tables.ts';
import { trialAsks } from './trialAsks.ts';

type DungeonRow = Pick<BaseRender, 'stage' | 'bindRedCtrl'> & PartsOf<'DayShiLianRenderSkin'>;

/**
 * With `tells` the check is made on behalf of a click; drawing leaves it out.
 */
const isUnlocked = (tells = false): boolean =>
  ModuleOpenUtil.checkModuleOpenById(Module.coupleDungeon, tells);

/** The couples' dungeon in the list of dungeons, where it has texts, buttons and rules of its own. */
export class LoveDungeonPart {
  constructor(private readonly row: DungeonRow) {}

  bindButtons(): void {
    const { row } = this;
    // Both buttons share the checks in `enter` and differ only once sweeping is possible: this one
    // sweeps, the other fights again.
    row.btn_oper0.clk(() => this.enter(() => request(2205).c_8554()), row);
    row.btn_loveFight0.clk(() => this.enter(() => request(8542).c_8541()), row);
    row.btn_loveGo.clk(() => linkModel.doLinkTo(Module.marriageWall), row);
  }

  hide(): void {
    const { imgLoveDes, grp_unlock0, grpLove, btn_loveGo } = this.row;
    for (const part of [imgLoveDes, grp_unlock0, grpLove, btn_loveGo]) part.visible = false;
  }

  show(): void {
    const { row } = this;
    const { holdWedding, buyCount = 0, challenged, highRating } = trialAsks.loveDungeon();
    // An open module is not enough: without a wedding the row offers the way to the marriage wall
    // instead.
    const isOpen = isUnlocked() && holdWedding === 1;
    row.imgLoveDes.visible = !highRating;
    row.grp_unlock0.visible = isOpen;
    row.btn_loveGo.visible = !isOpen;
    for (const ctrl of [row.btn_oper0, row.btn_loveFight0])
      if (row.stage) row.bindRedCtrl(TrialRed.love, { ctrl, eff: true });
    row.grpLove.visible = challenged;
    row.wedHigh.source = highRating ? `lacj_icon_${highRating}_png` : null;
    const left = dayShiLianModel.getCanFightTimes(Dungeon.love);
    // With 3 purchases allowed, 1 made and 2 tickets left, this is 3 - 1 + 2 = 4. The lower bound
    // keeps a negative sum from being shown.
    const obtainable = Math.max(0, commonNum(TrialCommon.loveBuys) - buyCount + left);
    const isSwept = dayShiLianModel.isLoveSwept;
    row.btn_oper0.label = isSwept ? lanTxt.k_285 : lanTxt.k_383;
    // Before the day's first fight the buttons stay enabled even without a ticket; `enter` then
    // shows a message.
    row.btn_oper0.enabled = row.btn_loveFight0.enabled = !isSwept || obtainable > 0;
    row.btn_loveFight0.visible = row.group_saoDangItem0.visible = isSwept;
    row.lbl_times0.textFlow = isSwept ? fill(lanTxt.k_2686, obtainable) : fill(lanTxt.k_994, left);
    showPrice(row.img_saoDangItemIcon0, row.lbl_saoDangItemNum0, TrialCommon.lovePrice);
  }

  /** The first challenge of a day is always a fight; `again` is what the button does afterwards. */
  private enter(again: () => void): void {
    if (!isUnlocked(true)) return;
    const hasEntry = dayShiLianModel.getCanFightTimes(Dungeon.love) > 0;
    if (dayShiLianModel.isLoveSwept) {
      // Without a ticket either button leads to the purchase, whose handler is given the number
      // already bought.
      if (hasEntry) again();
      else void buyLoveEntry(trialAsks.loveDungeon().buyCount ?? 0);
    } else if (hasEntry) request(8542).c_8541();
    else ui.showMsg(lanTxt.k_358);
  }
}
