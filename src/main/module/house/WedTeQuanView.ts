/*
 * Lists every level row from the table, each drawn by one renderer that shows the picture, the
 * attributes and the privileges. The privilege lines come from `getSingleArr`, the source that the
 * level screen also uses, and a second renderer draws a single line.
 */
import { fill, HtmlUtil, lanTxt } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { levelPicture } from './levelFacts.ts';
import { marriageTeQuanModel, type PrivilegeLine } from './MarriageTeQuanModel.ts';
import type { HomeLevelRow } from './tables.ts';

/** All levels of the house, with their attributes and privileges. */
export class WedTeQuanView extends View('WedTeQuanSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwhy_txt_djtq_png';
    this.list.setDataArr(config.marriageHomeLevel.list);
  }
}

export class WedTeQuanRender extends Row('WedTeQuanRenderSkin')<HomeLevelRow> {
  protected override dataChanged(): void {
    const { id, prop } = this.data;
    this.imgRoomLvl.source = levelPicture(this.data);
    // A row with id 0 gets no level text, only its picture.
    this.lblRoomLvl.textFlow = id > 0 ? fill(lanTxt.k_81, id) : '';
    this.listProp.setDataArr(PropUtil.getPropVos(prop));
    this.listDes.setDataArr(marriageTeQuanModel.getSingleArr(id));
  }
}

export class WedPropRender extends Row('WedPropRenderSkin')<PrivilegeLine> {
  protected override dataChanged(): void {
    this.lblDes.textFlow = HtmlUtil.getHtmlStr(this.data.des);
    // Just the item at index 1 has the arrow; the others set null, which removes an arrow set
    // earlier.
    this.imgJianTou.source = this.itemIndex === 1 ? 'jjzsx_icn_jt_png' : null;
  }
}
