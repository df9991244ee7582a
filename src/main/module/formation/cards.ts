import { ColorUtil } from '#pub';
import { Row } from '#core/views/Row';
import { faZhenModel } from './FaZhenModel.ts';
import { FORMATION_RED, type FormationRow } from './tables.ts';

/** The card of a formation, grey until it is active. */
export class FaZhenFightOutRender extends Row('FaZhenFightOutRenderSkin')<FormationRow> {
  protected override dataChanged(): void {
    const { id, name, quality } = this.data;
    this.img_icon.source = `fz_card_${id - 1}_png`;
    this.img_icon.filters = faZhenModel.getFaZhenInfo(id) ? null : ColorUtil.FILTER_GRAY;
    this.img_fight.visible = id === faZhenModel.equipedId;
    this.lbl_name.text = name;
    this.lbl_name.textColor = ColorUtil.COLOR_NUM[quality] ?? ColorUtil.GRAY;
  }
}

/** The card on the page of all formations, which also has a red dot. */
export class FaZhenItemRender extends FaZhenFightOutRender {
  constructor() {
    super();
    this.skinName = 'FaZhenItemRenderSkin';
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.rmvRedCtrls();
    this.bindRedCtrl(FORMATION_RED, { ctrl: this, pos: { top: 4, right: 6 } }, this.data.id);
  }
}
