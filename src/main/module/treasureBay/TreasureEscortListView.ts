/*
 * Fills a popup with the crew of one ship, while the row class formats a single guard. Nothing is
 * requested or observed here, so the popup shows the ship and players it was given on opening.
 */
import { fill, lanTxt, StringUtil } from '#pub';
import type { BayGuard, BayShip } from '#protocol/treasureBay';
import { fitText } from '#common/controls/texts/fitText';
import { getLvstring } from '#core/player/levelText';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { shipColour } from './shipTexts.ts';

const NAME = { room: 210, sizes: [18, 16, 14] };

/** The players who escort a ship of the guild. */
export class TreasureEscortListView extends View('TreasureEscortListSkin') {
  /**
   * Both parameters have defaults: opened without them, the popup shows a count of 0, no ship line
   * and the label for an empty list.
   */
  override onOpen(ship: BayShip | null = null, players: readonly BayGuard[] = []): void {
    this.lblPlayer.textFlow = fill(lanTxt.bayCrew, players.length);
    this.lblNpc.textFlow = ship ? fill(lanTxt.k_1366, shipColour(ship.carLevel), ship.carLevel) : '';
    this.lstPlayer.setDataArr(players);
    this.lblEmpty.visible = !players.length;
  }
}

export class TreasureEscortRender extends Row('TreasureEscortRenderSkin')<BayGuard> {
  protected override dataChanged(): void {
    const { playerName, level, fight } = this.data;
    fitText(this.lblName, playerName, NAME.room, NAME.sizes);
    this.lblLevel.text = getLvstring(level);
    this.lblEscort.text = StringUtil.getDigitString(fight);
  }
}
