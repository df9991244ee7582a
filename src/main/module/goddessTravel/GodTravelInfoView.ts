import { ColorUtil, fill, lanTxt, observer, purchase } from '#pub';
import type { TravelJourney } from '#protocol/goddessTravel';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { Currency } from '#core/items/currencies';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TRAVELS_CHANGED } from './events.ts';
import { goddessTravelModel } from './GoddessTravelModel.ts';
import { priceOfWait } from './journeys.ts';
import { TIME_COLOUR, timeText } from './texts.ts';

/** All goddesses on their way, the first to come back on top. */
export class GodTravelInfoView extends View('GodTravelInfoSkin') {
  override onOpen(): void {
    observer.on(TRAVELS_CHANGED, this.draw, this);
    this.draw();
  }
  private draw(): void {
    const { journeys } = goddessTravelModel;
    this.list.setDataArr(journeys.toSorted((one, two) => one.endTime - two.endTime));
    this.grpNo.visible = !journeys.length;
  }
}

export class GodTravelInfoRender extends Row('GodTravelInfoRenderSkin')<TravelJourney> {
  override onToStage(): void {
    this.btnEndCD.clk(() => void endWait(this.data), this);
  }
  protected override dataChanged(): void {
    const { realmId, goddessId, startTime, endTime } = this.data;
    const { name = '', quality = 1, headPortraitRes = null } = config.goddess.get(goddessId) ?? {};
    this.imgBg.source = `color_small_${quality}_png`;
    this.imgIcon.source = headPortraitRes;
    this.lblName.text = name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    const realm = config.goddessTravel.get(realmId)?.name ?? '';
    this.lblInfo.textFlow = fill(lanTxt.k_507, realm, timeText(endTime - startTime), TIME_COLOUR);
    countDownTo(this.lblTime, endTime, '{0}', () => {});
  }
}

/** Brings a goddess back at once, for a price that sinks with the time that is left. */
async function endWait(journey: TravelJourney): Promise<void> {
  const { realmId, goddessId, endTime } = journey;
  const priceNow = (): number => priceOfWait(endTime - svrTmModel.serverTime);
  const price = priceNow();
  const name = config.goddess.get(goddessId)?.name ?? '';
  if (!(await ui.ask(fill(lanTxt.goddessTravelEndWait, price, name)))) return;
  // The goddess may have come back while the player thought, and another one may be there now.
  if (goddessTravelModel.journeyTo(realmId)?.endTime !== endTime) return;
  // The player learns of a lower price before he pays.
  if (priceNow() !== price) return endWait(journey);
  if (ComUtil.checkItemIsEnough({ key: Currency.diamond, value: price }))
    purchase(11_711).c_11710(realmId, price);
}
