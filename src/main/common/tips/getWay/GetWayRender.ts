import type { Label } from '#engine';
import { HtmlUtil, lanTxt, StringUtil } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { fitText } from '../../controls/texts/fitText.ts';
import { jumpForItem } from './jumpForItem.ts';

/** A module where an item can be had. */
export interface GetWay {
  readonly link: number;
  readonly itemId: number;
}

/** The text has to end before the link. */
const TEXT = { room: 210, sizes: [22, 20, 18, 16] };

/** One way to an item, with a link that goes there. The first one is recommended. */
export class GetWayRender extends Row('GetWayRenderSkin')<GetWay> {
  constructor() {
    super();
    this.btnLink.part<Label>('lblLink').textFlow = HtmlUtil.getHtmlStr(lanTxt.k_262);
  }

  override onToStage(): void {
    this.btnLink.clk(() => jumpForItem(this.data.link, this.data.itemId), this);
  }

  protected override dataChanged(): void {
    const { link: moduleId } = this.data;
    const name = config.menu?.get(moduleId)?.name.replace(/\s|\\n/g, '');
    this.imgIcon.data = { moduleId };
    this.img_tuiJian.visible = this.itemIndex === 0;
    fitText(this.lblTips, name ? StringUtil.substitute(lanTxt.k_313, name) : '', TEXT.room, TEXT.sizes);
  }
}
