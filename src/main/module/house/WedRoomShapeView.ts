/*
 * Shows how far the decoration has come towards the next level of the house and lets the player
 * apply a level already reached. Two levels are in play: `wedRoom.level`, which is reached, and
 * `wrapLevel`, which is applied and drives everything shown here. A tap sends a request and
 * changes nothing on the screen itself; the events bound on opening redraw it.
 */
import { ColorUtil, fill, HtmlUtil, lanTxt, observer, request } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HOUSE_CHANGED, HOUSE_FURNISHED, HOUSE_LEVEL_APPLIED } from './events.ts';
import { PALE } from './houseState.ts';
import { levelPicture, zeroed } from './levelFacts.ts';
import { marriageTeQuanModel } from './MarriageTeQuanModel.ts';
import { HouseRed } from './tables.ts';
import { wedRoom } from './WedRoomModel.ts';
import { WedTeQuanView } from './WedTeQuanView.ts';

const BAR_WIDTH = 280;

/** The level of the house: the decoration that the next one needs, attributes and privileges. */
export class WedRoomShapeView extends View('WedRoomShapeSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwhy_txt_xwzy_png';
    this.lblTeQuan.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_214);
    this.lblTeQuan.clk(() => ui.popup(WedTeQuanView), this);
    this.btnUp.clk(this.apply, this);
    this.bindRedCtrl(HouseRed.level, this.btnUp);
    for (const event of [HOUSE_FURNISHED, HOUSE_CHANGED, HOUSE_LEVEL_APPLIED])
      observer.on(event, this.show, this);
    this.show();
  }

  private show(): void {
    const { wrapLevel } = marriageTeQuanModel;
    const { marriageHomeLevel: levels } = config;
    const [row, next] = [levels.get(wrapLevel), levels.get(wrapLevel + 1)];
    const decoration = wedRoom.getDecorationNum();
    // At the top level there is no next row, so the goal of the current row is shown instead.
    const needed = (next ?? row)?.needDecoration ?? 0;
    this.lblCount.text = `${decoration}/${needed}`;
    // The ratio is capped at 1, so 150 of 100 still gives 280 pixels. A goal of 0 gives a full bar
    // and avoids a division by zero.
    this.imgBar.width = BAR_WIDTH * (needed ? Math.min(1, decoration / needed) : 1);
    this.lblLvl.textFlow = fill(lanTxt.k_81, wrapLevel);
    this.imgLvl.source = row ? levelPicture(row) : null;

    // At level 0 the attributes of level 1 are listed with zero values, so the list isn't empty
    // and `gain` below counts from nothing.
    const props = wrapLevel > 0 ? row?.prop : zeroed(levels.get(1));
    this.listProp.setDataArr(PropUtil.getPropVos(props));
    const gain = PropUtil.getCombat(next?.prop) - PropUtil.getCombat(props);
    this.lblPower.textFlow = next ? fill(lanTxt.k_1396, gain) : lanTxt.k_78;
    this.lblPower.textColor = next ? PALE : ColorUtil.RED;
    const lines = marriageTeQuanModel.getSingleArr(wrapLevel);
    this.listDes.setDataArr(lines);
    this.lblNone.visible = !lines.length;
  }

  private apply(): void {
    // Only a reached level that isn't applied yet is requested; with equal levels the player just
    // gets a message.
    if (wedRoom.level > marriageTeQuanModel.wrapLevel) request(9184).c_9183();
    else ui.showMsg(lanTxt.k_263);
  }
}
