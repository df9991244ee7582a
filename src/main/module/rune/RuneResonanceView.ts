/*
 * Shows the bonuses for wearing several runes of a quality, in two popups. One lists the steps of
 * a quality for each tab, with the count the model has worked out, and follows changes of tab and
 * of worn runes. The other shows the rows it was opened with and fits its height to them.
 */
import type { Label } from '#engine';
import { ColorUtil, fill, lanTxt, markup, observer } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { WORN_RUNES_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { type Resonance, runeModel } from './RuneModel.ts';
import { RESONANCE_QUALITIES, type ResonanceRow } from './tables.ts';

const ICONS: Readonly<Record<number, string>> = { 4: 'fw_btn_wjgm_png', 5: 'fw_btn_dzgm_png' };
const TIP = { row: 130, gap: 10, around: 178, least: 458 };

/** The two attributes of a resonance, a label for each. */
function showProps(labels: readonly Label[], { prop }: ResonanceRow, format: string): void {
  const pairs = costs(prop);
  labels.forEach((label, i) => {
    // A label beyond the last pair gets an empty slice, hence no `vo`, and its text is cleared.
    const [vo] = PropUtil.getPropVos(pairs.slice(i, i + 1));
    label.textFlow = vo ? fill(format, vo.name, vo.valueStr) : markup('');
  });
}

export class ResonanceRender extends Row('ResonanceRenderSkin')<Resonance> {
  protected override dataChanged(): void {
    const { des, count, openNum } = this.data;
    this.lblDesc.textFlow = fill(lanTxt.k_16, des, count, openNum);
    this.lblAct.text = count >= openNum ? lanTxt.k_17 : lanTxt.k_58;
    this.lblAct.textColor = ColorUtil.compareBackNumColor(count, openNum);
    showProps([this.lblProp, this.lblProp0], this.data, PropUtil.format_6);
  }
}

/** What wearing many runes of a quality gives; a tab for each quality. */
export class RuneResonanceView extends View('RuneResonanceSkin') {
  override onOpen(): void {
    this.tabBtn.on(TAB_CHANGED, this.showSteps, this);
    observer.on(WORN_RUNES_CHANGED, this.showSteps, this);
    // Comes after the listeners, so that a tab change during `init` already fills the list.
    this.tabBtn.init(null, null, this.showOpt.tab);
  }
  private showSteps(): void {
    this.lstProps.setDataArr(runeModel.getResonanceInfo(RESONANCE_QUALITIES[this.tabBtn.selectIndex] ?? 0));
  }
}

export class ResonanceTipsRender extends Row('ResonanceTipsRenderSkin')<ResonanceRow> {
  protected override dataChanged(): void {
    const { quality, des, openNum } = this.data;
    this.imgIcon.source = ICONS[quality] ?? 'fw_btn_szgm_png';
    // These steps have just been reached, so the needed number also fills the place of the current
    // count.
    this.lblDesc.textFlow = fill(lanTxt.k_448, des, openNum, openNum);
    showProps([this.lblProp, this.lblProp0], this.data, PropUtil.format_8);
  }
}

/** The resonances that a rune has just brought about. */
export class ResonanceTipsView extends View('ResonanceTipsSkin') {
  override onOpen(rows: readonly ResonanceRow[] = []): void {
    const height = rows.length * (TIP.row + TIP.gap);
    this.lstTips.setDataArr(rows);
    // The last row has no gap below it: three rows make 420, and the scroller gets 410. Without
    // rows the height stays at 0.
    this.scroller.height = Math.max(0, height - TIP.gap);
    // One row would make 318, so the least height of 458 applies; two rows reach exactly 458, and
    // from the third on the popup grows.
    this.height = Math.max(TIP.least, height + TIP.around);
  }
}
