import type { ComponentProps, KindOf } from '#engine';
import { observer } from '#pub';
import { showAdvice } from '#battle/result/lossAdvice';
import type { ResultVo } from '#battle/result/ResultVo';
import { ComUtil } from '#core/util/ComUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { moduleGroups } from '#core/jumps/moduleLinks';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { CLOSE_LOST } from '#core/events';
import { Play } from '#core/play/playTypes';
import { cellsOf } from './resultParts.ts';
import { ADVICE_FOLLOWED } from './events.ts';

declare module '#engine' {
  interface Kinds {
    FailSameView: KindOf<FailSameView, ComponentProps>;
  }
}

const MOST_WAYS = 4;
/** In the guild wars the screen stays: it counts down to the revival. */
const STAYS: readonly number[] = [Play.guildWar, Play.crossGuildWar];

/** Where a module leads: to its own page, or to the first open one of those that it stands for. */
const pageOf = (moduleId: number): number | undefined =>
  [moduleId, ...(moduleGroups[moduleId] ?? []).map(([id]) => id)].find(
    (id) => linkModel.getPageClass(id) && ModuleOpenUtil.checkModuleOpenById(id),
  );

/** What every lost fight tells. */
export class FailSameView extends View('FailSameSkin') {
  override anima = 0;

  /** Empty, unless a page hands it the result. */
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
      if (!STAYS.includes(result.playsType)) observer.post(CLOSE_LOST);
      observer.post(ADVICE_FOLLOWED);
      go();
    };
    this.btnGet.clk(follow, this);
    const ways = ComUtil.linkToList().filter(({ moduleId }) => pageOf(moduleId));
    this.lstWay.setDataArr(ways.slice(0, MOST_WAYS));
    if (!ways.length) this.grpWay.visible = false;
  }

  override destroy(): void {
    this.rwdhList.setDataArr([]);
    this.lstWay.setDataArr([]);
  }
}

/** A way to become stronger. */
export class BattleLinkRender extends Row('BattleLinkRenderSkin')<{ moduleId: number }> {
  override onToStage(): void {
    this.clk(() => linkModel.doLinkTo(pageOf(this.data.moduleId)!), this);
  }
  protected override dataChanged(): void {
    this.btnWay.data = this.data;
  }
}
