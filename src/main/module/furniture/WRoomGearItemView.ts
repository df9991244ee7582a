import { Ev } from '#engine';
import { MovieClip, observer } from '#pub';
import { View } from '#core/views/View';
import { BANQUET_CHANGED, BANQUET_ENDED } from '#module/banquet/events';
import { wedDinnerModel } from '#module/banquet/WedDinnerModel';
import { type HomeRow, wedRoom } from '#module/house/WedRoomModel';

const DINING_TABLE = 5;
const FOOD = 'home_party_food';

/** A slot on the map, with the placed piece. */
export class WRoomGearItemView extends View('WRoomGearItemSkin') {
  override anima = 0;
  /** The placed piece. Without one, the first row of the slot's type. */
  params: HomeRow | null = null;

  override onOpen(): void {
    for (const event of [BANQUET_CHANGED, BANQUET_ENDED]) observer.on(event, this.playJiaJuEff, this);
    // The dishes' place depends on the size of the table's picture.
    this.imgGear.on(Ev.COMPLETE, this.playJiaJuEff, this);
  }

  /** Shows the placed piece of the row's type, in the own house or in the visited one. */
  setVoData(row: HomeRow, isOther = false, hasPicture = true): void {
    this.params = wedRoom.getDresId(row.type, isOther) ?? row;
    this.imgGear.source = hasPicture ? `${this.params.showRes}_png` : null;
    this.playJiaJuEff();
  }
  /** Shows a piece for a preview, whether it is placed or not. */
  updateShow(row: HomeRow): void {
    this.params = row;
    this.imgGear.source = `${row.showRes}_png`;
  }
  setShowStatus(shows: boolean): void {
    this.grpPanel.visible = shows;
  }

  /** Plays the effect of a piece that was just placed. */
  playItemEff(): void {
    MovieClip.get().playAndAdd('home_fangzhi', 1, null, this.grpEff, this.imgGear);
  }

  /** Shows dishes on the dining table during a banquet. */
  playJiaJuEff(): void {
    const { params, grpFood, imgFood, imgGear } = this;
    const { isHere, banquetLv } = wedDinnerModel;
    const placed = [...wedRoom.wearFurnitIds, ...wedRoom.getOthehrIds()];
    const isSet = isHere && params?.type === DINING_TABLE && placed.includes(params.id);
    imgFood.source = isSet && banquetLv ? `food_${banquetLv}_png` : null;
    const [x, y] = [imgGear.width / 2, imgGear.height / 3];
    Object.assign(imgFood, { x: x - imgFood.width / 2, y: y - imgFood.height });
    MovieClip.addDisplayMc(grpFood, { url: FOOD, loopCnt: 0, pos: { x, y } }, isSet);
  }
}
