import type { Point } from '#engine';
import { ColorUtil, MovieClip } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import type { AbyssPiece } from './records.ts';

/** Where each layout has the glow of a quality; the large cell has none. */
const GLOWS: Readonly<Record<string, { pos: Point; scale: number }>> = {
  AbyssGridSkin: { pos: { x: 53, y: 52 }, scale: 1.1 },
  AbyssGrid1Skin: { pos: { x: 44, y: 42 }, scale: 0.9 },
};
const GLOWING_QUALITIES = [5, 6];

/** One of the eight parts, with its piece or empty. */
export class AbyssGridView extends View('AbyssGridSkin') {
  pos = 0;
  abyssInfo: AbyssPiece | undefined;
  enabledTip = true;

  override onOpen(): void {
    this.clk(this.showTip, this);
  }

  setData(pos: number, piece?: AbyssPiece, showName = true, showStar = true): void {
    const { imgIcon, txtName } = this;
    const row = config.equipHunting.get(piece?.id);
    const quality = row?.quality ?? 0;
    this.pos = pos;
    this.abyssInfo = row && piece;
    this.imgSelect.visible = false;
    this.jieGrp.visible = !!row;
    // The number font writes the word for a stage in place of the letter.
    this.txtJie.text = row ? `${row.stage}j` : '';
    this.imgQuality.source = row ? `str_color_${quality}_png` : null;
    imgIcon.source = row ? `${row.icon}_png` : ResNameUtil.getEquipStrengIconByPos(pos);
    imgIcon.filters = row ? null : ColorUtil.FILTER_GRAY;
    txtName.visible = showName;
    txtName.text = row?.name ?? '';
    txtName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.starGrp.visible = !!row && showStar;
    this.txtStar.text = piece?.star ?? 0;
    const place = GLOWS[String(this.skinName)];
    const glows = !!place && GLOWING_QUALITIES.includes(quality);
    MovieClip.addDisplayMc(this.eftGrp, { url: `xb_dk_color${quality}`, ...place }, glows);
  }

  private showTip(): void {
    const { abyssInfo } = this;
    if (this.enabledTip && abyssInfo)
      openNamed('AbyssEquipTipsView', { params: [abyssInfo, abyssInfo.isWear] });
  }

  override destroy(): void {
    this.abyssInfo = undefined;
  }
}

/** The part cells of a page, by part from 1. */
export type PartCells = Readonly<Record<`equip${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}`, AbyssGridView>>;
export const cellOf = (cells: PartCells, pos: number): AbyssGridView =>
  cells[`equip${pos}` as keyof PartCells];
