import type { ComponentProps, KindOf } from '#engine';
import { ComUtil } from '#core/util/ComUtil';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { moduleGroups } from '#core/jumps/moduleLinks';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { ResultVo } from './BattleWinFailModel.ts';

declare module '#engine' {
  interface Kinds {
    FailSameView: KindOf<FailSameView, ComponentProps>;
  }
}

const MOST_WAYS = 4;
/** Where the words stand over rewards, and without any. */
const [HIGH, LOW] = [124, 164];

/** Where a module leads: to its own page, or to the first open one of those that it stands for. */
const pageOf = (moduleId: number): number | undefined =>
  [moduleId, ...(moduleGroups[moduleId] ?? []).map(([id]) => id)].find(
    (id) => linkModel.getPageClass(id) && ModuleOpenUtil.checkModuleOpenById(id),
  );

/** What every lost fight tells. */
export class FailSameView extends View('FailSameSkin') {
  override anima = 0;

  setData({ rewards, data }: ResultVo): void {
    const { name } = (typeof data === 'object' && data ? data : {}) as { name?: string };
    const by = name
      ? `勇者<font color='#ff0c0c'>${name}</font>击败了您`
      : '首领太强大了，提升实力后再来挑战吧';
    this.txtStr.textFlow = typeof data === 'string' && data ? data : by;
    const cells = rewards.flatMap((reward) => gridModel.getGridVo(reward) ?? []);
    cells.sort((a, b) => (b.cfg.quality ?? 0) - (a.cfg.quality ?? 0));
    this.rwdhList.setDataArr(cells);
    this.grp_Rwd.visible = cells.length > 0;
    this.grp_Des.visible = !cells.length;
    this.grpTop.y = cells.length ? HIGH : LOW;
    const ways = ComUtil.linkToList().filter(({ moduleId }) => pageOf(moduleId));
    this.lstWay.setDataArr(ways.slice(0, MOST_WAYS));
    this.grpWay.visible = ways.length > 0;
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
