import { ColorUtil, coloured, fill, lanTxt } from '#pub';
import type { GridKey } from '#core/items/gridSource';
import { gridModel } from '#core/items/GridModel';
import { Row } from '#core/views/Row';

interface FloorReward {
  readonly rwd: readonly GridKey[];
  /** The floor that gives it. */
  readonly curId: number;
  /** Set once the player has reached that floor. */
  readonly status: unknown;
}

/** What a floor gives, and whether it was reached. */
export class TowerRwdPreRender extends Row('TowerRwdPreRenderSkin')<FloorReward> {
  protected override dataChanged(): void {
    const { rwd, curId, status } = this.data;
    this.list.setDataArr(gridModel.getGridVoList(rwd));
    this.lbl_target.textFlow = fill(lanTxt.k_2465, curId);
    this.lbl_state.textFlow = status
      ? coloured(lanTxt.k_2466, ColorUtil.GREEN)
      : coloured(lanTxt.k_1646, ColorUtil.RED);
  }
}
