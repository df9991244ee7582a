import type { Group, Img, Label } from '#engine';
import { ColorUtil } from '#pub';
import { gridModel, GridType } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import type { Pair } from '#core/tables/config';
import type { HomeRow } from '#module/house/WedRoomModel';

/** Shows a piece's name in the colour of its quality. */
export function showName(label: Label, { name, quality }: HomeRow): void {
  label.text = name;
  label.textColor = ColorUtil.COLOR_NUM[quality]!;
}
export const frameOf = ({ quality }: HomeRow): string => `sy_bg_0${quality}_png`;
export const iconOf = ({ id }: HomeRow): string => `homeItem_${id}_png`;

/** Shows a price, or hides icon and label if there is none. */
export function showPrice(icon: Img, label: Label, [price]: readonly Pair[]): void {
  icon.visible = icon.inLayout = label.visible = label.inLayout = !!price;
  icon.source = price ? `itemIcon_${price.key}_png` : null;
  label.text = price ? price.value : '';
}

/** Lets a tap on `part` open the tip of a piece. */
export function describes(part: Group, row: () => HomeRow): void {
  part.clk(() => {
    const vo = gridModel.getGridVo(row().id, true, true, true, GridType.furniture);
    if (vo) linkModel.linkItemTips(vo);
  }, part);
}
