/*
 * Draws the tile of one bundle and handles taps on it, while subclasses supply the row, the count,
 * the picture and the action. New data redraws the whole tile, whereas `PACK_COUNTS_CHANGED`
 * redraws only the counts.
 */
import type { TouchEvent } from '#engine';
import { lanTxt, observer } from '#pub';
import { GridItemView } from '#common/cells/GridItemView';
import { showPack, showBoughtCount } from '#common/costs/packTile';
import { PACK_COUNTS_CHANGED } from '#core/events';
import { rechargeModel } from '#core/pay/RechargeModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { showPrice } from './showPrice.ts';
import type { BundleRow } from './tables.ts';

/** The tile of a pack or a recommended gift. */
export abstract class BundleTile<T> extends Row('DayWeekGiftRenderSkin')<T> {
  protected abstract get row(): BundleRow;
  /** How often the bundle was bought or claimed in this period. */
  protected abstract get boughtCount(): number;
  protected abstract get picture(): number;
  protected abstract get isRed(): boolean;
  /** Runs on a tap, unless the bundle is sold out. */
  protected abstract buyOrClaim(): void;

  override onToStage(): void {
    this.clk(this.tapped, this);
    observer.on(PACK_COUNTS_CHANGED, this.showCounts, this);
  }
  private tapped({ target }: TouchEvent): void {
    // Taps on a reward's cell belong to that cell; without this line they would also buy or claim
    // the bundle.
    if (target instanceof GridItemView) return;
    // With a limit of 2, the second purchase makes the count 2 and closes the tile.
    if (this.row.limit <= this.boughtCount) ui.showMsg(lanTxt.k_1387);
    else this.buyOrClaim();
  }

  protected override dataChanged(): void {
    const { rechargeId, rebateShow, reward } = this.row;
    this.boxPrice.visible = !!rechargeId;
    this.img_freeBuy.visible = !rechargeId;
    showPrice(rechargeModel.getRechargeCfgByOrderId(rechargeId), this.fntPrice, this.lblPrice);
    this.img_icon.source = `czsc_z${this.picture}_png`;
    showPack(this, reward, rebateShow);
    this.showCounts();
  }

  private showCounts(): void {
    // The event can arrive while the tile has no data, and then there is no row to read.
    if (this.data) showBoughtCount(this, this.boughtCount, this.row.limit, this.isRed);
  }
}
