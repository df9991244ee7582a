import type { TouchEvent } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import { GridItemView } from '#common/grid/GridItemView';
import { PACK_COUNTS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { rechargeModel } from '#core/pay/RechargeModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { showPrice } from './showPrice.ts';
import type { BundleRow } from './tables.ts';

const MOST_CELLS = 3;

/** The tile of a pack or a recommended gift. */
export abstract class BundleTile<T> extends Row('DayWeekGiftRenderSkin')<T> {
  protected abstract get row(): BundleRow;
  /** How often the player has had it in its period. */
  protected abstract get had(): number;
  /** The number of its picture. */
  protected abstract get picture(): number;
  protected abstract get isRed(): boolean;
  /** A tap while some are left. */
  protected abstract take(): void;

  override onToStage(): void {
    this.clk(this.tapped, this);
    observer.on(PACK_COUNTS_CHANGED, this.showCounts, this);
  }
  private tapped({ target }: TouchEvent): void {
    if (target instanceof GridItemView) return;
    if (this.row.limit <= this.had) ui.showMsg(lanTxt.k_1387);
    else this.take();
  }

  protected override dataChanged(): void {
    const { rechargeId, rebateShow, reward } = this.row;
    this.boxPrice.visible = !!rechargeId;
    this.img_freeBuy.visible = !rechargeId;
    showPrice(rechargeModel.getRechargeCfgByOrderId(rechargeId), this.fntPrice, this.lblPrice);
    this.group_rate.visible = !!rebateShow;
    this.bmp_rate.textFlow = fill(lanTxt.k_476, rebateShow ?? 0);
    this.img_icon.source = `czsc_z${this.picture}_png`;
    this.list_reward.scale = reward.length > 2 ? 0.7 : 0.8;
    this.list_reward.setDataArr(gridModel.getGridVoList(reward.slice(0, MOST_CELLS), false, false));
    this.showCounts();
  }

  private showCounts(): void {
    if (!this.data) return;
    const { had, row } = this;
    this.img_red.visible = this.isRed;
    this.lbl_limitBuy.textFlow = fill(lanTxt.k_1388, had, row.limit);
    this.group_notTimes.visible = row.limit <= had;
  }
}
