import type { ComponentProps, KindOf } from '#engine';
import { observer } from '#pub';
import { showWays } from './growWays.ts';
import { showAdvice } from './lossAdvice.ts';
import type { ResultVo } from './ResultVo.ts';
import { View } from '#core/views/View';
import { CLOSE_LOST } from '#core/events';
import { Play, guildWarTypes } from '#core/play/playTypes';
import { cellsOf } from './resultParts.ts';
import { ADVICE_FOLLOWED } from '../events.ts';

declare module '#engine' {
  interface Kinds {
    FailSameView: KindOf<FailSameView, ComponentProps>;
  }
}

/** What every lost fight tells. */
export class FailSameView extends View('FailSameSkin') {
  override anima = 0;

  /** The view is empty until a page hands it the result. */
  override onOpen(): void {
    this.grp_Rwd.visible = this.grp_Des.visible = false;
  }

  setData(result: ResultVo): void {
    const cells = cellsOf(result.rewards, result.playsType !== Play.godMaze);
    this.rwdhList.setDataArr(cells);
    this.grp_Rwd.visible = cells.length > 0;
    this.grp_Des.visible = !cells.length;
    const { text, go } = showAdvice(this);
    this.txtBtn.text = text;
    const follow = (): void => {
      // In the guild wars the screen stays: it counts down to the revival.
      if (!guildWarTypes.includes(result.playsType)) observer.post(CLOSE_LOST);
      observer.post(ADVICE_FOLLOWED);
      go();
    };
    this.btnGet.clk(follow, this);
    // Only hides the ways to become stronger, and never shows them: a page may have put something else in their place.
    if (!showWays(this.lstWay)) this.grpWay.visible = false;
  }

  override destroy(): void {
    this.rwdhList.setDataArr([]);
    this.lstWay.setDataArr([]);
  }
}
