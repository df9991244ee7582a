/*
 * Lets the player put together a set of goddesses from the `wishList` table and sends it to the
 * server. The picks live in `goddessCallModel`, not in the view: a tap changes them there, and
 * `PICKS_CHANGED` makes the view redraw ticks, counts and the selected goddesses. `BOARD_CHANGED`
 * rebuilds the whole list, as the round decides which rows appear and whether picking is allowed.
 */
import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt, observer, request } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BOARD_CHANGED, PICKS_CHANGED } from './events.ts';
import { goddessCallModel } from './GoddessCallModel.ts';
import type { WishListRow } from './tables.ts';

/**
 * A count is green once it reaches its limit and red while it is lower.
 */
const [AT_LIMIT, BELOW_LIMIT] = ['#00ff00', '#ff0c0d'];
/** The qualities whose limits the caption shows. */
const LIMITED_QUALITIES = [6, 5];

/** A goddess who can be put on the wish board. She has a tick when selected, and is grey until the round is over. */
export class GodCallWishRender extends Row('GodCallWishRenderSkin')<WishListRow> {
  protected override dataChanged(): void {
    const { quality, goddess } = this.data;
    const row = config.goddess.get(goddess);
    this.imgBg.source = ResNameUtil.getItemColorById(quality);
    this.imgIcon.source = row?.headPortraitRes ?? null;
    this.imgType.source = row ? `ns_type_${row.godType}_png` : null;
    this.lblName.text = row?.name;
    this.refushState();
  }
  /**
   * Kept apart from `dataChanged` so that `showPicks` can update rows in place. `includes`
   * compares by identity: the picks must be the same row objects as in the list.
   */
  refushState(): void {
    this.boxFight.visible = goddessCallModel.selectWishGodList.includes(this.data);
    this.boxGray.filters = goddessCallModel.isRoundOver ? null : ColorUtil.FILTER_GRAY;
  }
}

export class GodCallWishSelectRender extends Row('GodCallWishSelectRenderSkin')<WishListRow> {
  protected override dataChanged(): void {
    const row = config.goddess.get(this.data.goddess);
    this.item.setData(row?.cost[0]?.key);
    this.item.lblName.visible = false;
    this.lbl_name.text = row?.name;
  }
}

/** Here the player selects the six goddesses for the next round of the wish board. */
export class GodCallWishView extends View('GodCallWishSkin') {
  override onOpen(): void {
    this.list_god.on(Ev.ITEM_TAP, ({ data }) => this.pick(data.item), this);
    this.btn_sure.clk(this.confirm, this);
    observer.on(BOARD_CHANGED, this.load, this);
    observer.on(PICKS_CHANGED, this.showPicks, this);
    this.load();
  }

  private load(): void {
    const round = goddessCallModel.godLotteryInfo?.group ?? 0;
    // In round 3, rows with a `leastround` up to 3 appear; without lottery info the round counts
    // as 0. `filter` returns a new array, so the sort below leaves the table's own order alone.
    const rows = config.wishList.list.filter(({ leastround }) => leastround <= round);
    this.list_god.setDataArr(rows.sort((a, b) => b.quality - a.quality));
    this.btn_sure.enabled = goddessCallModel.isRoundOver;
    this.showPicks();
  }

  private pick(row: WishListRow): void {
    if (goddessCallModel.isRoundOver) goddessCallModel.selectWishGodStateChange(row);
    else ui.showMsg(lanTxt.k_1581);
  }

  private showPicks(): void {
    const { list_god } = this;
    const { selectWishGodList: picks, isRoundOver } = goddessCallModel;
    // Yields colour, count and limit for quality 6, then for 5, as one flat list of arguments.
    // With 2 picked of 3, a quality adds '#ff0c0d', 2, 3.
    const counts = LIMITED_QUALITIES.flatMap((quality) => {
      const picked = goddessCallModel.getCurSelectWishGodQualityNum(quality);
      const limit = goddessCallModel.getSelectWishGodQualityMaxNum(quality);
      return [picked >= limit ? AT_LIMIT : BELOW_LIMIT, picked, limit];
    });
    for (let i = 0; i < list_god.itemCount; i++) list_god.rowAt(i)?.refushState();
    this.lbl_numDes.textFlow = fill(lanTxt.k_1597, ...counts);
    this.list_selectGod.setDataArr(picks);
    this.lbl_none.text = picks.length ? '' : isRoundOver ? lanTxt.summonPickWishes : lanTxt.k_1581;
  }

  private confirm(): void {
    const { selectWishGodList: picks, WishGodNum, isRoundOver } = goddessCallModel;
    // The number must match exactly: if 6 are needed, 5 picks stop here and 7 at the next line.
    if (picks.length < WishGodNum) return ui.showMsg(fill(lanTxt.k_1582, WishGodNum));
    if (picks.length > WishGodNum) return ui.showMsg(fill(lanTxt.k_1583, WishGodNum));
    if (!isRoundOver) return ui.showMsg(lanTxt.k_1584);
    // `toSorted` copies, so the model's picks keep their order while the ids go out by rising
    // rank. The popup stays open if the request returns a falsy value.
    if (request(9959).c_9960(picks.toSorted((a, b) => a.rank - b.rank).map(({ id }) => id))) this.close();
  }
}
