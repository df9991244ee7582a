import { HtmlUtil } from '#pub';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { View } from '#core/views/View';

/** The rules of a feature, by the id that its button names: its module's, as a rule. */
export interface ExplainRow extends Row {
  readonly desc: string;
  /** Picture with the title; "how to play" unless given. */
  readonly title?: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    explain: ExplainRow;
  }
}

const TITLE = 'wfsm_title_wfsm_png';
/** The frame above and below the text. */
const AROUND = 56 + 30;
const HEIGHT = { least: 180, most: 600 };

/** Tells the rules of a feature: `ui.popup('ExplainPlayView', { params: [id] })`. */
export class ExplainPlayView extends View('ExplainPlaySkin') {
  override onOpen(id = 0): void {
    const row = config.explain?.get(id);
    const { lbl_desc: text, desc_grp: page } = this;
    this.img_bg.source = row?.title || TITLE;
    text.textFlow = HtmlUtil.getHtmlStr(row?.desc ?? config.menu?.get(id)?.name);
    page.scrollV = 0;
    this.height = Math.min(HEIGHT.most, Math.max(HEIGHT.least, text.height + AROUND + 12));
  }
}
