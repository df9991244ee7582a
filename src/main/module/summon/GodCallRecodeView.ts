/*
 * Draws a popup from the records that `goddessCallModel` holds: opening it, changing the tab and
 * `POOLS_CHANGED` all lead to the same redraw, and a row turns its record into a line of coloured
 * text.
 */
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import type { LotteryRecord } from '#protocol/summon';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { POOLS_CHANGED } from './events.ts';
import { goddessCallModel } from './GoddessCallModel.ts';

export class GodCallRecodeRender extends Row('GodCallRecodeRenderSkin')<LotteryRecord> {
  protected override dataChanged(): void {
    const { player, itemId, count } = this.data;
    // An item that the table lacks still gives a line, with the colour of quality 1 and an empty
    // name.
    const row = config.item.get(itemId);
    this.lbl_content.textFlow = fill(
      lanTxt.summonRecord,
      player,
      ColorUtil.COLOR_STR[row?.quality ?? 1],
      row?.name ?? '',
      count,
    );
  }
}

/**
 * The records of a pool, of all players and of the player himself: `ui.popup(GodCallRecodeView, { params: [pool] })`.
 */
export class GodCallRecodeView extends View('GodCallRecodeSkin') {
  private pool = 0;

  override onOpen(pool = 0): void {
    // `draw` takes no pool from the events that call it, so the pool is kept before a listener can
    // fire.
    this.pool = pool;
    this.tabBtn.on(TAB_CHANGED, this.draw, this);
    observer.on(POOLS_CHANGED, this.draw, this);
    this.tabBtn.init(null, null, 0);
    this.draw();
  }
  private draw(): void {
    const records = goddessCallModel.getRecords(this.pool, this.tabBtn.selectIndex === 1);
    this.list_recode.setDataArr(records);
    this.group_noneRecode.visible = !records.length;
  }
}
