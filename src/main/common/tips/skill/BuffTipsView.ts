/*
 * Fills a tip once, when it opens, from the table row of a buff or a skill; for a buff, the level
 * and cool-down lines stay empty.
 */
import { HtmlUtil, lanTxt, StringUtil } from '#pub';
import { View } from '#core/views/View';
import { skillLevelLine } from './levelLine.ts';
import { powerOf } from './powers.ts';
import { skillFacts } from './skillFacts.ts';

/** Names and describes a buff, or a skill if `isSkill` is true. */
export class BuffTipsView extends View('BuffTipsSkin') {
  override onOpen(id = 0, isSkill = false): void {
    const skill = isSkill ? skillFacts.row(id) : undefined;
    const { name, icon, desc } = powerOf({ buffId: id, isSkill });
    const cd = skill?.cd;
    this.lblName.text = name;
    this.imgIcon.source = icon;
    this.lblType.textFlow = skill ? skillLevelLine(id, 1) : '';
    // `cd` is in milliseconds, so 8000 is filled in as 8. A skill without a cool-down gets an
    // empty line.
    this.lblLvl.textFlow = cd ? HtmlUtil.getHtmlStr(lanTxt.k_1226, cd / 1000) : '';
    this.lblDesc.textFlow = HtmlUtil.getHtmlStr(
      skill ? skillFacts.text(id) : StringUtil.getLineBreakStr(desc),
    );
  }
}
