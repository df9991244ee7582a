/*
 * Draws a ship on the sea map, keeps it rocking and reacts to a tap. The record set last drives
 * both the drawing and the tap: an own ship opens a popup, another one is announced through an
 * event for listeners to handle. The rocking starts on opening and runs until the view is
 * destroyed, independent of the record.
 */
import { Tween } from '#engine';
import { fill, lanTxt, MovieClip, observer, StringUtil } from '#pub';
import type { BayShip } from '#protocol/treasureBay';
import { fitText } from '#common/controls/texts/fitText';
import { loadServerName } from '#core/player/serverNames';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BAY_SHIP_AIMED } from './events.ts';
import { attacksLeft, isOwnShip, ownerOf, shipBadge } from './shipTexts.ts';
import { TreasureBayEndView } from './TreasureBayEndView.ts';

const NAME = { room: 224, sizes: [18, 17, 16] };
const HERE = { x: 0, y: 0 };
/** The ship rocks: angles in degrees, each with the milliseconds to reach it. */
const ROCKING = [
  [3, 1500],
  [0, 1400],
  [-3, 1600],
  [0, 1500],
] as const;

/** Another guild's ship at sea, or one of the player's own. */
export class TreasureShipItemView extends View('TreasureShipItemSkin') {
  private record: BayShip | null = null;

  override onOpen(): void {
    this.boxInfo.clk(this.pick, this);
    const rocking = Tween.get(this.boxShip, { loop: true });
    // The steps are chained into one loop of 6000 ms. The last one returns to 0 degrees, so the
    // next round starts without a jump.
    for (const [rotation, ms] of ROCKING) rocking.to({ rotation }, ms);
  }
  override destroy(): void {
    // The rocking loops without end, so it has to be removed here; a shot's pulse may also still
    // be running on the icon.
    for (const part of [this.boxShip, this.boxIcon]) Tween.removeTweens(part);
  }

  get familyId(): number {
    // 0 stands for a view that has no record yet.
    return this.record?.familyId ?? 0;
  }
  setXYPoint(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  setShipInfo(record: BayShip): void {
    this.record = record;
    const { carLevel, nowNum, hitCount, familyId } = record;
    this.imgLvl.source = shipBadge(carLevel);
    this.imgBg.source = `cbw_icn_${carLevel}jia_png`;
    this.lblFight.textFlow = fill(lanTxt.k_1354, attacksLeft(record));
    this.lblPlayer.textFlow = fill(lanTxt.k_1412, nowNum);
    MovieClip.addDisplayMc(this.boxIcon, { url: `boat${carLevel}`, pos: HERE }, true);
    // Both fires use the clip for the number of hits, such as boat_flare2 after two, and the flag
    // is false at 0 hits.
    for (const fire of [this.boxFire0, this.boxFire1])
      MovieClip.addDisplayMc(fire, { url: `boat_flare${hitCount}`, pos: HERE }, hitCount > 0);
    void loadServerName(familyId).then((server) => {
      // The server name may arrive after another record was set; writing it then would put the old
      // owner on the new ship.
      if (this.record !== record) return;
      const owner = StringUtil.substitute(lanTxt.k_1466, ownerOf(record, server));
      fitText(this.lblServer, owner, NAME.room, NAME.sizes);
    });
  }

  private pick(): void {
    if (!this.record) return;
    if (isOwnShip(this.record)) ui.popup(TreasureBayEndView, { params: [true] });
    else observer.post(BAY_SHIP_AIMED, this.record);
  }

  playBoomMc(): void {
    MovieClip.playViewMc({ contianer: this.boxBoom, playTp: 'boat_skill2', loopCnt: 1, pos: HERE });
    // A second shot within the 200 ms of the pulse replaces the first one, so two tweens don't
    // pull at the same scale.
    Tween.removeTweens(this.boxIcon);
    Tween.get(this.boxIcon).to({ scale: 0.5 }, 100).to({ scale: 1 }, 100);
  }
}
