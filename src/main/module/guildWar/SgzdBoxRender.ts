/*
 * Draws one row of the personal score rewards and sends its claim. Score and claimed stages are
 * read from the war's scene model at each redraw, so the row keeps no state of its own.
 */
import { ColorUtil, coloured, fill, lanTxt, request } from '#pub';
import { Row } from '#core/views/Row';
import { sgzdModel } from './SgzdModel.ts';
import type { WarRewardRow } from './tables.ts';

const { sceneModel } = sgzdModel;

/** The reward for a personal score. */
export class SgzdBoxRender extends Row('SgzdBoxRenderSkin')<WarRewardRow> {
  override onToStage(): void {
    this.btnGet.clk(this.claim, this);
  }

  private get isReached(): boolean {
    // A row without `point` counts as reached from a score of 0.
    return sceneModel.myScore >= (this.data.point ?? 0);
  }

  protected override dataChanged(): void {
    const { btnGet, imgHas, isReached } = this;
    const { reward, stage = 0, point } = this.data;
    const score = coloured(sceneModel.myScore, isReached ? ColorUtil.GREEN_S : ColorUtil.RED_S);
    this.txtTitle.textFlow = fill(lanTxt.k_540, score, point);
    this.rwdLst.setDataArr(reward);
    imgHas.visible = sceneModel.hasGetPerRwd(stage);
    btnGet.visible = !imgHas.visible;
    btnGet.setEnabled(isReached);
    btnGet.label = isReached ? lanTxt.k_197 : lanTxt.k_1081;
    btnGet.showEffect = btnGet.visible && isReached;
  }

  private claim(): void {
    // The click handler does not depend on the button's look, so the score is tested again at the
    // tap.
    if (this.isReached) request(4764).c_4763(this.data.stage ?? 0);
  }
}
