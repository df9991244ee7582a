import { HtmlUtil } from '#pub';
import { config } from '#core/tables/config';
import { ruleText } from '#core/tables/ruleText';
import { View } from '#core/views/View';

const TITLE = 'wfsm_title_wfsm_png';
/** The frame above and below the text. */
const AROUND = 56 + 30;
const HEIGHT = { least: 180, most: 600 };

/** Tells the rules of a module: `openNamed('ExplainPlayView', { params: [moduleId] })`. */
export class ExplainPlayView extends View('ExplainPlaySkin') {
  override onOpen(moduleId = 0): void {
    const { lbl_desc: text, desc_grp: page } = this;
    this.img_bg.source = TITLE;
    text.textFlow = HtmlUtil.getHtmlStr(ruleText(moduleId) || config.menu.get(moduleId)?.name);
    page.scrollV = 0;
    this.height = Math.min(HEIGHT.most, Math.max(HEIGHT.least, text.height + AROUND + 12));
  }
}
