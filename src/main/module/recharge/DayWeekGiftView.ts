/*
 * Shows the packs of one period as a sorted list with a countdown, and supplies the tile that
 * draws each entry. The page fixes its period when it opens, then reads everything else from the
 * model. A change of the packs redraws the countdown and the list, and a change of the counts
 * redraws the list alone. A tap on a tile leads to the payment popup or, for a free pack, straight
 * to a claim.
 */
import { Ev } from '#engine';
import { lanTxt, observer, request } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { PACK_COUNTS_CHANGED, PACKS_CHANGED } from '#core/events';
import { asksForModeration } from '#core/pay/offers';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BundleTile } from './BundleTile.ts';
import { BuyKind, DayWeekBuyView } from './DayWeekBuyView.ts';
import { dayWeekGiftModel } from './DayWeekGiftModel.ts';
import { type PackRow, Period } from './tables.ts';

/** Added to the order of packs that are sold out, so that they come last. */
const SOLD_OUT_ORDER = 100_000;

interface PackEntry {
  readonly cfg: PackRow;
  readonly order: number;
  /** The pack's index in its group, which selects the picture. */
  readonly index: number;
}

/** The daily or the weekly packs; the model's `curSelectType` selects which. */
export class DayWeekGiftView extends View('DayWeekGiftSkin') {
  private type: number = Period.day;

  override onOpen(): void {
    // Read once: a later change of `curSelectType` does not affect a page that is already open.
    this.type = dayWeekGiftModel.curSelectType;
    const ground = this.type === Period.day ? 'xslb_bg_mrlb' : 'xslb_bg_mzlb';
    this.img_bg.source = `${ground}_1_jpg`;
    this.img_bg1.source = `${ground}_jpg`;
    this.lbl_qq.visible = asksForModeration();
    this.lbl_des.textFlow = lanTxt.k_1901;
    this.lbl_des.on(Ev.LINK, ComUtil.handleDoTextLink, this);
    observer.on(PACKS_CHANGED, this.showPeriod, this, true);
    observer.on(PACK_COUNTS_CHANGED, this.showPacks, this);
  }

  private showPeriod(): void {
    const { lbl_time } = this;
    const endTime = dayWeekGiftModel.getGiftInfo(this.type)?.endTime ?? 0;
    countDownTo(lbl_time, endTime, '', () => (lbl_time.text = lanTxt.k_1393));
    this.showPacks();
  }

  private showPacks(): void {
    // A sold-out pack with sort 2 gets order 100002 and lands behind an unsold one with sort 5.
    // The index is taken before sorting, so a pack keeps its picture when it moves.
    const entries = dayWeekGiftModel.packsOf(this.type).map((cfg, index) => ({
      cfg,
      index,
      order: cfg.sort + (dayWeekGiftModel.isSoldOut(cfg) ? SOLD_OUT_ORDER : 0),
    }));
    // `sort` works in place, here on the new array from `map`, so the configured order stays
    // untouched.
    this.list.setDataArr(entries.sort((a, b) => a.order - b.order));
  }
}

export class DayWeekGiftRender extends BundleTile<PackEntry> {
  protected get row(): PackRow {
    return this.data.cfg;
  }
  protected get boughtCount(): number {
    return dayWeekGiftModel.getHadBuyCount(this.row.id);
  }
  protected get picture(): number {
    return this.data.index;
  }
  protected get isRed(): boolean {
    return dayWeekGiftModel.checkOneDayWeekCfgRed(this.row);
  }
  protected buyOrClaim(): void {
    if (this.row.rechargeId) ui.popup(DayWeekBuyView, { params: [BuyKind.pack, this.row] });
    else request(8902).c_8903(this.row.id);
  }
}
