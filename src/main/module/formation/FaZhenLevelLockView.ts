/*
 * Lists the steps of the chain's table, with the cap that each gives and the total of stages that
 * it needs. A row compares that need with the total that the model keeps.
 */
import { ColorUtil, fill, lanTxt } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { faZhenModel } from './FaZhenModel.ts';
import type { ChainCapRow } from './tables.ts';

export class FaZhenLevelLockRender extends Row('FaZhenLevelLockRenderSkin')<ChainCapRow> {
  protected override dataChanged(): void {
    const { limit, totalStage } = this.data;
    // `getFaZhenLimit` uses the same comparison, so a marked step also counts for the cap: a total
    // of 30 reaches a step that needs 30.
    const isReached = faZhenModel.totalStage >= totalStage;
    this.lbl_needLv.textFlow = fill(lanTxt.formationCap, limit);
    this.lbl_des.textFlow = fill(lanTxt.formationCapNeeds, totalStage);
    this.lbl_progress.text = `${faZhenModel.totalStage}/${totalStage}`;
    this.lbl_progress.textColor = isReached ? ColorUtil.GREEN : ColorUtil.ORANGE;
    this.img_active.visible = isReached;
  }
}

/** The steps by which the cap of the chain rises. */
export class FaZhenLevelLockView extends View('FaZhenLevelLockSkin') {
  override onOpen(): void {
    this.list_faZhenLock.setDataArr(config.formationChain.list);
  }
}
