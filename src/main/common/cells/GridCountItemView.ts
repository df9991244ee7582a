import { lanTxt, StringUtil } from '#pub';
import { gridModel, type GridVo } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { Row } from '#core/views/Row';

/** An item of the player, and how many pieces of it are selected. The row changes `selectCount`. */
export interface CountItem {
  readonly itemInfo: GridKey;
  selectCount: number;
}

/** Event of a row that bubbles up to its list: true when a piece was added, false when one was removed. */
export const CHOSEN_STEP = 703;

/** An item of which the player chooses how many he gives away. */
export class GridCountItemView extends Row('GridCountItemSkin')<CountItem> {
  private _gridVo: GridVo | undefined;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.touchEnabled = false;
  }

  override onToStage(): void {
    const { btnAdd, btnSub } = this;
    btnAdd.clk(this.add, this);
    btnAdd.clklong(this.add, this);
    btnSub.clk(this.sub, this);
    btnSub.clklong(this.sub, this);
  }

  protected override dataChanged(): void {
    this._gridVo = gridModel.getGridVo(this.data.itemInfo);
    this.gridItem.setData(this._gridVo);
    this.updateSelectCount();
  }

  private add(): void {
    if (this.data.selectCount >= (this._gridVo?.count ?? 0)) return;
    this.data.selectCount++;
    this.updateSelectCount();
    this.post(CHOSEN_STEP, true, true);
  }
  private sub(): void {
    if (this.data.selectCount <= 0) return;
    this.subCount();
    this.post(CHOSEN_STEP, false, true);
  }
  /** Removes a piece without posting `CHOSEN_STEP`. */
  subCount(): void {
    this.data.selectCount = Math.max(0, this.data.selectCount - 1);
    this.updateSelectCount();
  }

  updateSelectCount(): void {
    const { gridItem, btnSub, _gridVo } = this;
    const { selectCount } = this.data;
    const owned = _gridVo?.count ?? 0;
    btnSub.visible = selectCount > 0;
    gridItem.boxCount.visible = !!_gridVo;
    gridItem.lblCount.text = selectCount ? StringUtil.substitute(lanTxt.k_4, selectCount, owned) : owned;
  }

  override destroy(): void {
    if (this.data) this.data.selectCount = 0;
  }
}
