import { DateUtil, fill, lanTxt, type Markup } from '#pub';
import type { RoseRecord } from '#protocol/marriage';
import { TimeTextRow } from '#common/controls/lists/TimeTextRow';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { marriageRechargeModel } from './MarriageRechargeModel.ts';
import { MarriageText } from './tables.ts';

/** The type of a record of roses that the player gave; any other type is for roses that he received. */
const GIVEN = 0;
const TIME_FORMAT = '{Y}/{M}/{D} ({H}:{MI}:{S})';

/** The log of roses that the partners gave each other. */
export class MarriageRecordView extends View('MarriageRecordSkin') {
  override onOpen(): void {
    const { records } = marriageRechargeModel;
    const given = records.filter(({ type }) => type === GIVEN).length;
    this.bgView.btnClose.clk(() => this.close(), this);
    this.list.setDataArr([...records]);
    this.grpNo.visible = !records.length;
    this.lblGetNum.text = records.length - given + lanTxt.k_2279;
    this.lblSendNum.text = given + lanTxt.k_2279;
  }
}

export class MarriageRecordRender extends TimeTextRow<RoseRecord> {
  protected timeOf({ time }: RoseRecord): string {
    return DateUtil.getTimeStrByYMD(time, TIME_FORMAT);
  }
  protected textOf({ type, name }: RoseRecord): Markup {
    const text = type === GIVEN ? MarriageText.rosesTo : MarriageText.rosesFrom;
    return fill(config.sysMSG.get(text)?.des, name);
  }
}
