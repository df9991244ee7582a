/*
 * Works out a rune's attributes through the replaceable answers in `tipFacts`, then hands them to
 * the shared head and the two-list layout, whose result sets the tip's height.
 */
import { HtmlUtil, lanTxt } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import type { GridVo } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { levelText } from '../item/itemTexts.ts';
import { type RuneRow, tipFacts } from '../tipFacts.ts';
import { showSteps, showWorn } from './wornHead.ts';

const EDGE = 50;

/** Shows a rune's attributes at its level and the next one, and what recycling it gives. */
export class RuneTipsView extends View('RuneTipsSkin') {
  override onOpen(vo: GridVo): void {
    const row = vo.cfg as RuneRow;
    // Without a usable `com`, or with 0, the rune counts as level 1.
    const level = Number(vo.com) || 1;
    const now = tipFacts.runeProps(row, level);
    // With a highest level of 3, level 2 still shows level 3 as next; level 3 shows none.
    const isLast = level >= tipFacts.runeMaxLevel(row.maxLevel);
    this.lblscore.text = showWorn(this, this.runeView, vo, now);
    this.lblLvl.text = levelText(level);
    const parts = ComUtil.convertFormulaKVData(row.split, { RUNE_LV: level });
    const list = ComUtil.getItemDesStr(parts, lanTxt.k_40);
    this.lblRecover.textFlow = list ? HtmlUtil.getHtmlStr(lanTxt.k_1639 + list) : '';
    this.height = showSteps(this, now, isLast ? null : tipFacts.runeProps(row, level + 1)) + EDGE;
  }
}
