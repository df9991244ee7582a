/*
 * Shows one journey at a time and remembers it by realm id rather than by list position, because
 * the journeys can change while the view is open. The arrows move that id and TRAVELS_CHANGED
 * leaves it, but both end in the same redraw. If nobody travels to that realm any more, the redraw
 * takes the first journey, and with none left it closes the view.
 */
import { DateUtil, fill, lanTxt, observer } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { TRAVELS_CHANGED } from './events.ts';
import { goddessTravelModel } from './GoddessTravelModel.ts';
import { landPicture } from './texts.ts';

/** A travelling goddess. The arrows lead to the others who are travelling. */
export class GodTravelingView extends View('GodTravelingSkin') {
  private realmId = 0;

  override onOpen(realmId = 0): void {
    this.realmId = realmId;
    this.btnLeft.clk(() => this.step(-1), this);
    this.btnRight.clk(() => this.step(1), this);
    observer.on(TRAVELS_CHANGED, this.draw, this);
    this.draw();
  }

  private step(by: 1 | -1): void {
    const { journeys } = goddessTravelModel;
    const at = journeys.findIndex(({ realmId }) => realmId === this.realmId) + by;
    // Adding the length wraps a step left from the first journey: with three, (-1 + 3) % 3 is 2.
    // An empty list gives NaN and so realm 0.
    this.realmId = journeys[(at + journeys.length) % journeys.length]?.realmId ?? 0;
    this.draw();
  }

  private draw(): void {
    const { journeys } = goddessTravelModel;
    const journey = goddessTravelModel.journeyTo(this.realmId) ?? journeys[0];
    if (!journey) return this.close();
    this.realmId = journey.realmId;
    const realm = config.goddessTravel.get(journey.realmId);
    this.bgView.title = realm?.name;
    this.imgRealm.source = landPicture(journey.realmId);
    this.btnLeft.visible = this.btnRight.visible = journeys.length > 1;
    this.figure.show(journey.goddessId);
    this.listRwd.setDataArr(realm?.rare);
    this.lblEndTime.textFlow = fill(lanTxt.goddessTravelEnd, DateUtil.getTimeStrMDHM(journey.endTime));
  }
}
