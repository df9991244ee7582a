/*
 * Fills the list rows that tell what advancing a rare relic brings: its own attributes, the boosts
 * of all relics, and the steps with their holes. Each row redraws its skin from its data in
 * dataChanged, and the step row also compares itself with the relic's present advance level.
 */
import { fill, lanTxt } from '#pub';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { relicModel } from './RelicModel.ts';
import type { RelicAdvanceRow } from './tables.ts';

const HOLE_COLOUR = { reached: 0xffb739, ahead: 0xff0c0c } as const;

/**
 * The value counts in parts of 10,000: 250 becomes "+2.5%", and a missing value "+0%".
 */
const percent = (value = 0): string => `+${value / 100}%`;

/** An attribute of a rare relic, now and after the next advance. */
export class RareRelicFumoProRender extends Row('PropRender2Skin')<PropVo> {
  protected override dataChanged(): void {
    const { name, valueStr, nextValue = 0, nValueStr = '' } = this.data;
    this.oneBox.visible = false;
    this.lblCurStr.text = name;
    this.lblCurProp.text = ` +${valueStr}`;
    this.nextBox.visible = nextValue > 0;
    this.lblnextProp.text = nValueStr;
  }
}

/** A boost of all relics, now and at the next step. */
export class RareEffectProRender extends Row('PropRender2Skin')<PropVo> {
  protected override dataChanged(): void {
    const { name, value, nextValue = 0 } = this.data;
    this.oneBox.visible = false;
    this.lblCurStr.textFlow = fill(lanTxt.k_2239, name);
    this.lblCurProp.text = percent(value);
    // A boost that the next step leaves unchanged isn't shown as a gain.
    this.nextBox.visible = nextValue > 0 && nextValue !== value;
    this.lblnextProp.text = percent(nextValue);
  }
}

/** One step of the boosts and holes, reached or still ahead. */
export class RareRelicSuitProRender extends Row('RareRelicSuitProRenderSkin')<RelicAdvanceRow> {
  protected override dataChanged(): void {
    const { relicId, advanced, extraProp, hole } = this.data;
    // The present step counts as reached: at level 5, step 3 is reached and step 6 is ahead.
    const enough = relicModel.advanceOf(relicId) >= advanced;
    this.txtJie.text = String(advanced || 0);
    this.proList.setDataArr(PropUtil.getPropVos(extraProp).map((row) => ({ ...row, enough })));
    this.txtHole.textFlow = fill(lanTxt.k_2233, hole);
    this.txtHole.textColor = enough ? HOLE_COLOUR.reached : HOLE_COLOUR.ahead;
  }
}
