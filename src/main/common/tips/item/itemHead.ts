import type { Img, Label } from '#engine';
import { ColorUtil } from '#pub';
import type { GridVo } from '#core/items/GridModel';
import type { GridItemView } from '#common/cells/GridItemView';
import { fitText } from '#common/controls/texts/fitText';
import { describe, levelOf, levelText, rowOf, type TipRow } from './itemTexts.ts';

/** Names stand alone in their line; very long ones are written smaller. */
export const NAME = { room: 400, sizes: [22, 20, 18, 16] };

/** The parts at the head of a tip; some layouts have fewer of them. */
interface HeadParts {
  itemView: GridItemView;
  lblDesc: Label;
  imgBg?: Img;
  lblName?: Label;
  lblCount?: Label;
  lblLv?: Label;
  lblLvl?: Label;
}
interface Head {
  /** In place of the item's own row. */
  row?: TipRow;
  name?: string;
  count?: number;
  level?: number | string;
  text?: string;
}

/**
 * Fills the head of a tip: the item's name and count, the level that it requires, what it is for and where to get it.
 */
export function showHead(parts: HeadParts, vo: GridVo, head: Head = {}): void {
  const { row = rowOf(vo), name = row.name, count = vo.count, level } = head;
  const { itemView, imgBg, lblName, lblCount, lblLv = parts.lblLvl } = parts;
  const { quality = 1 } = row;
  itemView.setData(vo);
  // The record is shared with the cell that was tapped, so only the label is hidden.
  itemView.lblName.visible = false;
  if (imgBg) imgBg.source = `tips_bg_pz_${quality}_png`;
  if (lblName) {
    fitText(lblName, name, NAME.room, NAME.sizes);
    lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
  }
  if (lblCount) lblCount.text = count || 0;
  if (lblLv) lblLv.text = level ?? levelText(levelOf(row));
  parts.lblDesc.textFlow = describe(row, head.text);
}
