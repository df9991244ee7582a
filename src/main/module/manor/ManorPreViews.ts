/*
 * Lists the bonus table for the player to read, one view for the hall's rows and one for those of
 * the other buildings. Both read the tables directly and listen to no events, as nothing in them
 * depends on the player's state.
 */
import { DateUtil } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { BonusType, type ManorBonusRow } from './ManorModel.ts';

const levels = ({ level: [first, last] }: ManorBonusRow): string => `${first}-${last}`;
/**
 * The table holds hundredths of a percent, so 150 becomes 1.5%.
 */
const percent = ({ add }: ManorBonusRow): string => `${add / 100}%`;

/** The bonus that goddesses give in the hall, by their level. */
export class ManorPreAView extends View('ManorPreASkin') {
  override onOpen(): void {
    this.list.setDataArr(config.manorbonus?.getCfgListByProp('type', BonusType.hall));
  }
}
export class ManorPreARender extends Row('ManorPreARenderSkin')<ManorBonusRow> {
  protected override dataChanged(): void {
    this.lblLvl.text = levels(this.data);
    // Only the hall's rows show a time, since the limit on accumulation is extended by the hall's
    // goddesses alone.
    this.lblTm.text = DateUtil.getTimeStrHMS(this.data.time);
    this.lblPer.text = percent(this.data);
  }
}

/** The bonus that goddesses give in any other building, by their level. */
export class ManorPreBView extends View('ManorPreBSkin') {
  override onOpen(): void {
    this.list.setDataArr(config.manorbonus?.getCfgListByProp('type', BonusType.other));
  }
}
export class ManorPreBRender extends Row('ManorPreBRenderSkin')<ManorBonusRow> {
  protected override dataChanged(): void {
    this.lblLvl.text = levels(this.data);
    this.lblPer.text = percent(this.data);
  }
}
