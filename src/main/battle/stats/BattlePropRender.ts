/*
 * Fills one row of the fight statistics with a picture, a name, an amount and a bar. What the
 * fighter's stats hold decides the picture: a name means a player's head, an item found for a
 * goddess or pet means an item cell, and otherwise a monster's head or a fixed image is shown.
 */
import { lanTxt, StringUtil } from '#pub';
import { config, tableOf } from '#core/tables/config';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import type { StatsRow } from './shares.ts';

const BAR = 121;
const GODDESS_ITEM = 2;
const SOMEBODY = 'gqtz_icn_bstx_png';

/** A fighter in the statistics of a fight. */
export class BattlePropRender extends Row('BattlePropRenderSkin')<StatsRow> {
  protected override dataChanged(): void {
    const { stats, amount, share } = this.data;
    const { name, heard = 0, headFrame = 0, godId, petId, bossId = 0 } = stats;
    const item = godId
      ? tableOf('goddessMaterial')?.getCfgByProp(['goddessId', 'type'], [godId, GODDESS_ITEM])
      : undefined;
    const pet = tableOf('pet')?.get(petId);
    const itemId = item?.id ?? Number(pet?.['itemId'] ?? 0);
    // The row has the name already.
    const cell = itemId ? gridModel.getGridVo(itemId, false, false, false) : undefined;
    const boss = config.monster?.get(bossId);
    const isPlayer = name !== undefined;
    this.faceView.visible = isPlayer;
    this.itemView.visible = !!cell;
    this.imgHead.visible = this.imgHeadBg.visible = !isPlayer && !cell;
    if (isPlayer) this.faceView.setHeadInfo(heard, headFrame);
    else if (cell) this.itemView.data = { ...cell, eff: false };
    else this.imgHead.source = boss ? ResNameUtil.getMonsterHead(boss.res) : SOMEBODY;
    const companion = String((pet ?? tableOf('goddess')?.get(godId))?.['name'] ?? '');
    // An empty companion name falls through to the boss and then to the general text, while a
    // player's name stays even if empty.
    this.lblName.text = name ?? (companion || boss?.name || lanTxt.k_1860);
    // The small addition lifts products that fall just short: 0.29 * 100 gives 28.999999999999996,
    // which would lose 0.01 where digits are cut off.
    const percent = StringUtil.getFiexd(share * 100 + 1e-9, 2);
    this.lblValue.text = StringUtil.substitute(lanTxt.k_1831, StringUtil.getDigitString(amount), percent);
    this.imgBar.width = BAR * share;
    this.imgBar.visible = share > 0;
  }
}
