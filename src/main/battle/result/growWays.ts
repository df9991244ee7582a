import type { List } from '#engine';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { moduleGroups } from '#core/jumps/moduleLinks';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';

const MOST = 4;

/** Where a module leads: to its own page, or to the first open one of those that it stands for. */
const pageOf = (moduleId: number): number | undefined =>
  [moduleId, ...(moduleGroups[moduleId] ?? []).map(([id]) => id)].find(
    (id) => linkModel.getPageClass(id) && ModuleOpenUtil.checkModuleOpenById(id),
  );

/** Lists the modules that would make a loser's hero stronger; false where there is none. */
export function showWays(list: List): boolean {
  const ways = ComUtil.linkToList().filter(({ moduleId }) => pageOf(moduleId));
  list.setDataArr(ways.slice(0, MOST));
  return ways.length > 0;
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
