import { observer } from '#pub';
import type { WedBlessing } from '#protocol/marriage';
import { showCards, showVip, vipRules } from '#common/players/playerMarks';
import { common, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { BLESSINGS_CHANGED } from './events.ts';
import { MarriageConst } from './tables.ts';
import { wedModel } from './WedModel.ts';

/** Blessings of the system have ids up to this one. */
const LAST_OF_SYSTEM = 100;

/** The blessings that the couple has received. */
export class WedShowZfView extends View('WedShowZfSkin') {
  override onOpen(): void {
    observer.on(BLESSINGS_CHANGED, this.draw, this);
    for (const way of [this.btnOk, this.btnClose]) way.clk(() => this.close(), this);
    this.draw();
  }
  private draw(): void {
    this.list.setDataArr([...wedModel.congratulations]);
  }
}

/** The entry for a blessing of the system in a row of `common`, which lists the entries for all of them. */
const ofSystem = (row: number, id: number): string => common(row).split(',')[id] ?? '';

export class WedShowZfRender extends Row('WedShowZfRenderSkin')<WedBlessing> {
  protected override dataChanged(): void {
    const { id, name, msg, head, headFrame, vipLv } = this.data;
    const isSystem = id <= LAST_OF_SYSTEM;
    this.boxFace.visible = !isSystem;
    this.grpHead.visible = isSystem;
    showCards(this.imgyue, this.imgCard, 0);
    showVip(this.vip_bg, this.fntVip, isSystem ? 0 : vipLv, vipRules.known);
    if (isSystem) {
      this.imgHead.source = `${ofSystem(MarriageConst.systemHeads, id)}_png`;
      this.lblName.text = ofSystem(MarriageConst.systemNames, id);
      this.lblMsg.text = config.sysMSG.get(ofSystem(MarriageConst.systemTexts, id))?.des;
    } else {
      this.boxFace.setHeadInfo(head, headFrame);
      this.lblName.text = name;
      this.lblMsg.text = msg;
    }
  }
}
