import { HtmlUtil, lanTxt } from '#pub';
import type { GridVo } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { tipFacts } from '../tipFacts.ts';
import { describe, rowOf } from './itemTexts.ts';

/** Colours of the name by quality. They are paler than elsewhere, because the card itself has the quality's colour. */
const COLOURS = ['', '#c7d1de', '#b1febc', '#a0dfff', '#ffae66', '#f4b1fe', '#feb1b1'];

/** Long names are written smaller. */
const TITLE = { size: 38, room: 268 };

/** What the speed turntable adds to the record of its card. */
interface CardExtra {
  /** A second part of the name. */
  readonly itemSpeedName?: string;
  /** The record's count is added to the number of cards that the player has. */
  readonly countAdd?: boolean;
  /** Shows the record's count instead of the number of cards that the player has. */
  readonly origin?: boolean;
}

/** A card of the turntable, large. */
export class ItemCardTipView extends View('ItemCardTipSkin') {
  override onOpen(vo: GridVo): void {
    const row = rowOf(vo);
    const { id, quality = 1, name, icon, scale = 1 } = row;
    const { itemSpeedName, countAdd, origin } = (typeof vo.com === 'object' && (vo.com as CardExtra)) || {};
    this.imgBg.source = `card_${quality}_png`;
    this.imgIcon.source = `${icon}b_png`;
    this.imgIcon.scale = scale;
    const title = itemSpeedName ? `${name}·${itemSpeedName}` : name;
    this.lblTheme.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_1487, COLOURS[quality], title);
    this.lblTheme.size = TITLE.size;
    const { measuredWidth } = this.lblTheme;
    if (measuredWidth > TITLE.room)
      this.lblTheme.size = Math.floor((TITLE.size * TITLE.room) / measuredWidth);
    this.lblDesc.textFlow = describe({ ...row, access: '' });
    this.txtCount.text = tipFacts.turntableCount(id) + (countAdd ? vo.count : 0);
    this.lblCount.text = vo.count;
    this.grpNum.visible = !!origin;
    this.grpYyy.visible = !origin;
  }
}
