/*
 * Shows the furniture named in a comma-separated setting, one row for each id found in the table,
 * and fades the window in.
 */
import { Tween } from '#engine';
import { common, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { type HomeRow, HouseConst } from '#module/house/WedRoomModel';

const FADE_STEP_MS = 500;

/** The list of the first furniture in a new house. The house's ceremony opens and closes it. */
export class WedShowEffView extends View('WedShowEffSkin') {
  override anima = 0;

  override onOpen(): void {
    const ids = common(HouseConst.ceremony).split(',');
    // An id without a table row yields an empty array, which flatMap drops.
    this.list.setDataArr(ids.flatMap((id) => config.marriageHome.get(id) ?? []));
    this.alpha = 0;
    // The steps run one after the other, so full opacity is reached after 1000 ms.
    Tween.get<WedShowEffView>(this).to({ alpha: 0.5 }, FADE_STEP_MS).to({ alpha: 1 }, FADE_STEP_MS);
  }
}

export class WedShowEffRender extends Row('WedShowEffRenderSkin')<HomeRow> {
  protected override dataChanged(): void {
    const { id, name } = this.data;
    this.imgIcon.source = `homeItem_${id}_png`;
    this.lblName.text = name;
  }
}
