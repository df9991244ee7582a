import { Tween } from '#engine';
import { common, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { type HomeRow, HouseConst } from '#module/house/WedRoomModel';

const STEP = 500;

/** The first furniture of a new house. The ceremony that shows it takes it away. */
export class WedShowEffView extends View('WedShowEffSkin') {
  override anima = 0;

  override onOpen(): void {
    const ids = common(HouseConst.ceremony).split(',');
    this.list.setDataArr(ids.flatMap((id) => config.marriageHome.get(id) ?? []));
    this.alpha = 0;
    Tween.get<WedShowEffView>(this).to({ alpha: 0.5 }, STEP).to({ alpha: 1 }, STEP);
  }
}

export class WedShowEffRender extends Row('WedShowEffRenderSkin')<HomeRow> {
  protected override dataChanged(): void {
    const { id, name } = this.data;
    this.imgIcon.source = `homeItem_${id}_png`;
    this.lblName.text = name;
  }
}
