/*
 * Fills the rows for washing inscriptions: one shows a whole inscription with its part and
 * entries, the other a single entry that explains itself on a tap. A light can sweep across the
 * latter, drawn by a shared helper that takes a clip and gives it back after its run.
 */
import { type Container, type TouchEvent, Tween } from '#engine';
import { ColorUtil, MovieClip } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { Row } from '#core/views/Row';
import { explainEntry } from './AbyssMaxProView.ts';
import { entryLines, entryText } from './entryTexts.ts';
import type { AbyssEntry, MingWenDetail } from './records.ts';

const SWEEP = 400;

/** A light that runs once from left to right. */
export function sweep(parent: Container, from: number, to: number, y: number): void {
  const clip = MovieClip.get(true).playAndAdd('us_jdt1', 0, null, parent, [from, y]);
  Tween.get(clip)
    .to({ x: to }, SWEEP)
    .call(() => clip.recoverMc());
}

export interface AbyssXilianRow {
  readonly info: MingWenDetail;
  /** The part with the inscription; `undefined` for an inscription in the bag. */
  readonly pos?: number;
  readonly select?: boolean;
}

export class AbyssXilianMwGridRender extends Row('AbyssXilianMwGridRenderSkin')<AbyssXilianRow> {
  protected override dataChanged(): void {
    const { info, pos, select } = this.data;
    this.grid.setData(gridModel.getGridVo(info, false, false));
    // Without a part the picture is cleared, so a row given new data doesn't keep the last part's
    // icon.
    this.imgType.source = pos ? `mw_icn_${pos}_png` : null;
    this.imgSelect.visible = !!select;
    this.txtPro.textFlow = entryLines(info.enchants);
  }
}

export const WASH_STYLE = { spaced: true, valueColour: ColorUtil.NORMAL_S };

/** A current entry of the inscription that is being washed. */
export class AbyssXilianMwPreProRender extends Row('AbyssXilianMwPreProRenderSkin')<AbyssEntry> {
  override onToStage(): void {
    const { txtPro } = this;
    // The entry is read at the tap, so the handler still fits after the row's data changes.
    txtPro.clk((tap: TouchEvent) => explainEntry(this.data, txtPro, tap, txtPro.height + 5), this);
  }
  protected override dataChanged(): void {
    this.txtPro.textFlow = entryText(this.data, { ...WASH_STYLE, underlined: true });
  }
  playSweep(): void {
    // The run begins and ends outside the row: at a width of 300 it goes from -50 to 360.
    sweep(this, -50, this.width + 60, this.height / 2);
  }
}
