/*
 * Shows the pass as a page of the hot gifts: its rewards, a progress bar with one part per row,
 * the number of fights and the time left. Pass events redraw the lists, but the scroll position is
 * set on opening alone, so a claim does not make the page jump to another row. The module also
 * adds the page to hotPages, where openPass looks up its tab.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, observer } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ZODIAC_PASS_ARRIVED, ZODIAC_PASS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { hotPages } from '#module/recharge/rechargeAsks';
import { HolyLandGiftBuyView } from './HolyLandGiftBuyView.ts';
import { holyLandGiftModel } from './HolyLandGiftModel.ts';
import { HolyRed, type TokenZodiacRow } from './tables.ts';

/** Pixels from one row to the next. */
const PITCH = 119;

/** The zodiac pass, among the hot gifts. */
export class HolyLandGiftView extends View('HolyLandGiftSkin') {
  override onOpen(): void {
    this.btnHigh.clk(() => ui.popup(HolyLandGiftBuyView), this);
    observer.on(ZODIAC_PASS_ARRIVED, this.draw, this);
    observer.on(ZODIAC_PASS_CHANGED, this.draw, this);
    this.draw();
    const { rows } = holyLandGiftModel;
    // Finds the first row that is unclaimed or still out of reach: with numbers 5, 10 and 15, 12
    // fights and the first row claimed, this is index 1, and the list starts at 119 pixels. If no
    // row qualifies, -1 becomes 0 and the list starts at the top.
    const next = rows.findIndex(({ id, number }) => {
      const isClaimed = holyLandGiftModel.hasGetBaseReward(id);
      return !isClaimed || number > holyLandGiftModel.holyLandCount;
    });
    this.scroller.viewport!.scrollV = Math.max(0, next) * PITCH;
  }

  private draw(): void {
    const { endTime, rows, holyLandCount, hasBuyHighLingPai } = holyLandGiftModel;
    this.list.setDataArr(rows);
    this.listPass.setDataArr(rows.map((row, i) => ({ row, before: rows[i - 1]?.number ?? 0 })));
    this.lblCount.textFlow = fill(lanTxt.holyLandPassCount, holyLandCount);
    this.btnHigh.visible = !hasBuyHighLingPai;
    countDownTo(this.lblTime, endTime, lanTxt.k_208, () => (this.lblTime.text = lanTxt.k_1393));
  }
}

interface Step {
  readonly row: TokenZodiacRow;
  /** The number of fights that the row before requires. */
  readonly before: number;
}
/** The part of the progress bar that leads from the row before to this one. */
export class HolyLandGiftPassRender extends Row('HolyLandGiftPassRenderSkin')<Step> {
  protected override dataChanged(): void {
    const { row, before } = this.data;
    // With 12 fights, the part from 10 to 15 is filled to 2/5. The part from 5 to 10 gives 7/5 and
    // is cut to full; one from 15 to 20 gives -3/5 and stays empty.
    const share = (holyLandGiftModel.holyLandCount - before) / (row.number - before);
    this.lbl_num.text = row.number;
    this.img_progress.height = this.height * Math.min(1, Math.max(0, share));
  }
}

const page = {
  order: 40,
  view: HolyLandGiftView,
  icon: 'srsj_btn_jl_png',
  label: () => lanTxt.holyLandPass,
  red: [HolyRed.pass],
  shows: () => holyLandGiftModel.endTime > 0,
} as const;
hotPages.add('holyLand', page);

/** Opens the hot gifts on the pass. */
export function openPass(): void {
  // The tab is a position among the pages that show now, by rising order; a page without shows
  // counts as shown. filter makes a new array, so sort does not reorder the values of hotPages.
  const pages = hotPages.values.filter(({ shows }) => shows?.() ?? true).sort((a, b) => a.order - b.order);
  const tab = pages.findIndex(({ view }) => view === HolyLandGiftView);
  if (tab >= 0) linkModel.doLinkTo(Module.hotGifts, true, [], undefined, tab);
}
