/*
 * Draws two kinds of list row for the orange suits: a suit, grey until it is active, and the
 * attributes for one number of active pieces. The suit row asks `orangeSuit` for its state while
 * it draws, whereas the tier row finds everything in its data, even whether the tier is reached.
 */
import { ColorUtil, lanTxt } from '#pub';
import { EquipPosList } from '#core/items/EquipModel';
import { PropUtil } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { orangeSuit } from './OrangeSuitModel.ts';
import type { SuitRow } from './tables.ts';

/** A suit, with how many of its pieces are active. */
export class OrangeSuitRender extends Row('OrangeSuitRenderSkin')<SuitRow> {
  protected override dataChanged(): void {
    const { id, name, icon } = this.data;
    const isActive = orangeSuit.getOrangeSuitActById(id);
    this.imgIcon.source = `${icon}_png`;
    this.imgBg.filters = isActive ? null : ColorUtil.FILTER_GRAY;
    // A suit that is not yet active shows its progress: three active pieces with eight entries in
    // `EquipPosList` read "3/8".
    this.lblAct.text = isActive
      ? lanTxt.legendSuitActive
      : `${orangeSuit.getOrangeSuitActCountById(id)}/${EquipPosList.length}`;
    this.lblName.text = name;
    this.imgRed.visible = orangeSuit.getOrangeSuitRedById(id);
  }
  /**
   * The frame follows the selection alone, without asking the model again.
   */
  protected override updateSelected(): void {
    this.img_select.visible = this.selected;
  }
}

interface SuitTier {
  readonly count: number;
  readonly prop: string;
  readonly isReached: boolean;
}

/** The attributes that a suit gives for a number of active pieces. */
export class OrangeSuitTierRender extends Row('OrangeSuitTierRenderSkin')<SuitTier> {
  protected override dataChanged(): void {
    const { count, prop, isReached } = this.data;
    this.lblCount.text = count + lanTxt.k_2506;
    this.lblProp.textFlow = PropUtil.getFormatPropStr(prop, '{0}+{1}', '   ', '');
    this.lblProp.textColor = isReached ? ColorUtil.GREEN : ColorUtil.GRAY;
  }
}
