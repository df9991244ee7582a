import { Shape } from '#engine';
import { ColorUtil } from '#pub';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { goddessCallModel } from './GoddessCallModel.ts';
import type { WishListRow } from './tables.ts';

const HEAD_RADIUS = 40;
/** The mode of `HolyLandGoddessInfoView` for a preview. */
const PREVIEW = 0;

/** A slot of the wish board, grey once the player has got its goddess. */
export class GodLotteryCallItemView extends View('GodLotteryCallItemSkin') {
  itemIndex = 0;
  /** The slot's place on the arc of the board, in degrees. */
  boardAngle = 0;
  private row: WishListRow | undefined;

  override onCreate(): void {
    this.img_icon.mask = this.addChild(new Shape().fillEllipse(this.width / 2, this.height / 2, HEAD_RADIUS));
  }
  override onOpen(): void {
    this.clk(this.present, this);
  }

  setData(row: WishListRow | undefined, refresh = true): void {
    const goddess = config.goddess.get(row?.goddess);
    this.row = row;
    this.img_icon.source = goddess?.headPortraitRes ?? null;
    this.img_quality.source = goddess ? `ns_bq_${goddess.quality}_png` : null;
    if (goddess) this.img_bg.source = `ns_icn_${goddess.quality}_png`;
    if (refresh || !row) this.refushState();
  }
  refushState(): void {
    const isTaken = this.row && goddessCallModel.godLotteryInfo?.takeIndex.includes(this.itemIndex);
    this.filters = isTaken ? ColorUtil.FILTER_GRAY : null;
  }

  private present(): void {
    if (this.row) openNamed('HolyLandGoddessInfoView', { params: [this.row.goddess, PREVIEW] });
  }
}
