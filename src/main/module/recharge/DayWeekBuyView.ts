/*
 * Handles the purchase popup for one daily, weekly or recommended gift. Opening it stores the row
 * and the end of its period, then hands the row with a title and a count line to the inherited
 * `showPack`. A tap on the button closes the popup and decides from the stored row and the model's
 * current count whether to refuse, to start a payment or to claim.
 */
import { fill, lanTxt, request } from '#pub';
import { PackBuyView } from '#common/costs/PackBuyView';
import { buyOffer, NO_END } from '#core/pay/offers';
import { ui } from '#core/views/UIMgr';
import { dayWeekGiftModel } from './DayWeekGiftModel.ts';
import { type BundleRow, type PackRow, Period } from './tables.ts';

/** All kinds up to `pack` are daily or weekly packs. */
export const BuyKind = { pack: 4, recommended: 200 } as const;

/** Sells a pack or a recommended gift. */
export class DayWeekBuyView extends PackBuyView {
  private row: BundleRow | undefined;
  private isPack = true;
  /** The end of the period in which the popup opened: the next period sells other goods. */
  private endTime = NO_END;

  override onOpen(kind: number, row?: BundleRow): void {
    this.btn_buy.clk(this.pressed, this);
    this.row = row;
    if (!row) return;
    this.isPack = kind <= BuyKind.pack;
    const { type } = row as PackRow;
    const period = this.isPack ? dayWeekGiftModel.getGiftInfo(type) : dayWeekGiftModel.getRecommendGiftInfo();
    this.endTime = period?.endTime ?? NO_END;
    // A recommended gift is not weekly whatever its row holds, so it shares the title of the daily
    // packs.
    const isWeekly = this.isPack && type !== Period.day;
    const packLine = isWeekly ? lanTxt.k_1384 : lanTxt.k_1383;
    this.showPack({
      ...row,
      title: isWeekly ? 'mrlb_title_mzlb_png' : 'mrlb_title_mrlb_png',
      countLine: fill(this.isPack ? packLine : lanTxt.k_1388, this.boughtCount(row), row.limit),
    });
  }
  override destroy(): void {
    this.row = undefined;
  }

  private boughtCount({ id }: BundleRow): number {
    return this.isPack ? dayWeekGiftModel.getHadBuyCount(id) : dayWeekGiftModel.getRecommendGiftBuyCount(id);
  }

  private pressed(): void {
    // Taken into a local before `close`, so the checks below do not depend on the field, which
    // `destroy` empties.
    const { row } = this;
    this.close();
    if (!row) ui.showMsg(lanTxt.k_1385);
    else if (this.boughtCount(row) >= row.limit) ui.showMsg(lanTxt.k_1386);
    else if (row.rechargeId) buyOffer(row.rechargeId, row.id, this.endTime);
    else if (this.isPack) request(8902).c_8903(row.id);
  }
}
