/*
 * Fills two lists for biography fights: advice on each boss, taken from the row passed on opening,
 * and the buffs now active, read from `zjfbModel` and drawn again when the assists change.
 */
import { fill, lanTxt, markup, observer } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { ASSISTS_CHANGED } from './events.ts';
import type { BiographyRow, BossMethod } from './tables.ts';
import { zjfbModel } from './ZjFbModel.ts';

/** Advice on how to defeat the bosses of a biography. */
export class ZjFbMethodView extends View('ZjFbMethodSkin') {
  override onOpen(row?: BiographyRow): void {
    this.lstMethod.setDataArr(row?.method);
  }
}
export class ZjFbMethodRender extends Row('ZjFbMethodRenderSkin')<BossMethod> {
  protected override dataChanged(): void {
    const { monster, danger, info } = this.data;
    // A monster missing from the table leaves the picture and name empty, while danger and advice
    // still show.
    const row = config.monster.get(monster);
    this.imgMons.source = row ? ResNameUtil.getMonsterHead(row.res) : null;
    this.txtName.text = row?.name ?? '';
    // The danger is shown as stars, so 3 gives "★★★" and 0 gives none.
    this.txtDanger.textFlow = fill(lanTxt.chronicleDanger, '★'.repeat(danger));
    this.txtInfo.textFlow = markup(info);
  }
}

/** The buffs that the player has in the scene. */
export class ZjFbFIghtBuffView extends View('ZjFbFIghtBuffSkin') {
  override onOpen(): void {
    observer.on(ASSISTS_CHANGED, this.draw, this, true);
  }
  private draw(): void {
    const buffs = zjfbModel.activeBuffs;
    // The list's rows get nothing but the buff's id.
    this.lstBuff.setDataArr(buffs.map(({ buffId }) => ({ buffId })));
    this.lblEmpty.visible = !buffs.length;
  }
}
