/*
 * Shows the goddess trial with four levels of the path, the fight button, the reward for a beaten
 * boss and the best players. All progress lives in `godShiLianModel`: buttons only send requests,
 * and `draw` runs again when the model posts `GOD_TRIAL_CHANGED`. A change of combat power redraws
 * as well, because the recommended power is coloured by comparison with it. The leaders are drawn
 * apart from this, whenever their ranking arrives.
 */
import type { ComponentProps, KindOf } from '#engine';
import { fill, lanTxt, MovieClip, netSender, observer, request } from '#pub';
import { COMBAT_CHANGED } from '#core/events';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { RankEntry } from '#protocol/rank';
import { RANK_ARRIVED } from '#module/rank/events';
import { rankModel, RankType } from '#module/rank/RankModel';
import { GOD_TRIAL_CHANGED } from './events.ts';
import { GodShiLianDayView } from './GodShiLianDayView.ts';
import type { GodShiLianItemView } from './GodShiLianItemView.ts';
import { godShiLianModel } from './GodShiLianModel.ts';
import { TrialRed } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    GodShiLianBreakView: KindOf<GodShiLianBreakView, ComponentProps>;
  }
}

const LEADERS = 3;
/** The directions in which the defenders of the four levels look. */
const DIRECTIONS = [3, 5, 3, 5];
const BREAK_EFFECT = 'us_bossxz';

/** The goddess trial: the next levels on their path. */
export class GodShiLianView extends View('GodShiLianSkin') {
  override onOpen(): void {
    this.btnFight.clk(this.fight, this);
    this.btnDay.clk(() => ui.popup(GodShiLianDayView), this);
    this.bindRedCtrl(TrialRed.goddessReward, { ctrl: this.btnDay, pos: { right: 3, top: 3 } });
    this.fastView.bind((on) => netSender.c_2508(Number(on)), this);
    observer.on(GOD_TRIAL_CHANGED, this.draw, this);
    observer.on(COMBAT_CHANGED, this.draw, this);
    // Other rankings post the same event, hence the test of the type.
    observer.on(RANK_ARRIVED, (type: number) => type === RankType.goddessTrial && this.showLeaders(), this);
    this.draw();
    this.showLeaders();
  }

  private draw(): void {
    const { level, breakLevel, isFast, canGoOn } = godShiLianModel;
    const cells: GodShiLianItemView[] = [this.level0, this.level1, this.level2, this.level3];
    cells.forEach((cell, i) => {
      // The first cell holds the level cleared last: at level 12 the cells show 12, 13, 14 and 15.
      // A level without a row, as beyond the end of the trial, hides its cell.
      const record = godShiLianModel.getCfgByLv(level + i);
      cell.visible = !!record;
      if (record) cell.setData(record, DIRECTIONS[i]!);
    });
    this.fastView.btnCheck.selected = isFast;
    this.breakView.visible = breakLevel > 0;
    if (breakLevel) this.breakView.showLevel(breakLevel);
    this.btnFight.visible = canGoOn;
    // Neither a next level nor a reward to claim means that the trial has been cleared to its end.
    // While a boss reward is waiting, `canGoOn` is false too, but the break view explains that.
    this.lblTop.visible = !canGoOn && !breakLevel;
  }

  private showLeaders(): void {
    const leaders = (rankModel.rankList(RankType.goddessTrial) ?? []).slice(0, LEADERS);
    this.list_rank.setDataArr(leaders);
    // An empty ranking, or one that has not arrived, hides the whole group.
    this.grpRank.visible = leaders.length > 0;
  }

  private fight(): void {
    // `goOn` checks for itself whether there is a next fight, so a click at the wrong moment sends
    // nothing.
    godShiLianModel.goOn();
  }
}

/** The reward for a beaten boss, which has to be claimed before the next level. */
export class GodShiLianBreakView extends View('GodShiLianBreakSkin') {
  override onOpen(): void {
    // The view does not hide itself here: message 2504 updates `breakLevel`, and the parent's
    // `draw` then shows or hides it.
    this.btn_getReward.clk(() => request(2504).c_2505(), this);
    MovieClip.addDisplayMc(this.group_eff, { url: BREAK_EFFECT, loopCnt: 0, pos: { x: 0, y: 0 } }, true);
  }
  showLevel(level: number): void {
    const { breakReward } = godShiLianModel.getCfgByLv(level)?.cfg ?? {};
    // The amounts are formulas over the level, so the level of the beaten boss is passed, not the
    // player's next one.
    this.list_reward.setDataArr(ComUtil.convertFormulaKVData(breakReward, { BRAVE_LEVEL: level }));
  }
}

/** A line for one of the best three. */
export class GodShiLianRankRender2 extends Row('GodShiLianRankRender2Skin')<RankEntry> {
  protected override dataChanged(): void {
    const { name, rankValue, rankLv } = this.data;
    this.lbl_name.text = name;
    this.lbl_level.textFlow = fill(lanTxt.trialLevel, rankValue);
    this.rankItem.setRank(rankLv);
  }
}
