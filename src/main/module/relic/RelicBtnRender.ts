/*
 * Draws one relic's button from its id: grey until the relic is owned, and marked if it is the
 * fighting one. Changes of any relic redraw it, because the fighting mark can move from one button
 * to another.
 */
import { ColorUtil, coloured, observer } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { FIGHTING_RELIC_CHANGED, RELIC_CHANGED } from './events.ts';
import { greyUnless, iconOf } from './pieces.ts';
import { RelicRed } from './RelicChecks.ts';
import { relicModel } from './RelicModel.ts';

const DOT = { right: 3, top: 10 };

/** A relic in the row at the top of their screen. */
export class RelicBtnRender extends Row('RelicBtnRenderSkin')<number> {
  override onToStage(): void {
    observer.on(FIGHTING_RELIC_CHANGED, this.dataChanged, this);
    observer.on(RELIC_CHANGED, this.dataChanged, this);
    this.dataChanged();
  }

  protected override dataChanged(): void {
    const row = config.relic.get(this.data);
    // Without a known id there is no row, and the button stays as it was.
    if (!row) return;
    const { id, name, relicType, quality } = row;
    this.img_icon.source = iconOf(id);
    this.img_icon.filters = greyUnless(!!relicModel.getBaseData(id));
    this.img_fighting.visible = id === relicModel.fightId;
    // A relic with a nonzero type is orange whatever its quality.
    this.lbl_level.textFlow = coloured(name, relicType ? ColorUtil.ORANGE_S : ColorUtil.COLOR_STR[quality]!);
    this.bindRedCtrl(RelicRed.relic, { ctrl: this, pos: DOT }, id);
  }
}
