/*
 * Lists the dragons that can be robbed and lets the player ask for others. The view keeps no data
 * of its own: DARTS_CHANGED makes it read the list from escortModel again, and the events about
 * cards, skipped robberies and the race make it read the count again. A tap on a row hands its
 * dragon to robDragon, which opens the popup or tells what is in the way.
 */
import { fill, lanTxt, observer, request } from '#pub';
import type { Dart } from '#protocol/escort';
import { ROBBERY_SKIPPED } from '#battle/events';
import { fitText } from '#common/controls/texts/fitText';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CARDS_CHANGED } from '#module/vip/events';
import { dragonColour } from './dragons.ts';
import { EscortCntType, escortModel } from './EscortModel.ts';
import { DARTS_ASKED, DARTS_CHANGED, ESCORT_CHANGED } from './events.ts';
import { robDragon } from './robDragon.ts';

const NAME = { room: 150, sizes: [18, 16, 14] };

/** The dragons that can be robbed. */
export class EscortToRobView extends View('EscortToRobSkin') {
  override onOpen(): void {
    observer.on(DARTS_CHANGED, this.showDarts, this, true);
    for (const event of [CARDS_CHANGED, ROBBERY_SKIPPED, ESCORT_CHANGED])
      observer.on(event, this.showCount, this);
    this.showCount();
    this.btnFight.clk(this.refresh, this);
  }

  private showDarts(): void {
    const darts = escortModel.getDartsArr();
    this.list.setDataArr(darts);
    this.lblEmpty.visible = !darts.length;
  }
  private showCount(): void {
    this.lblLD.textFlow = escortModel.cnt(EscortCntType.ldCnt);
  }

  private refresh(): void {
    // During the wait nothing is sent, and the toast counts the seconds left: 2.5 seconds after a
    // request it says 7.
    if (!escortModel.gapBo) return ui.showMsg(escortModel.lastTime + lanTxt.k_937);
    request(3103).c_3100();
    observer.post(DARTS_ASKED);
  }
}

export class EscortToRobRender extends Row('EscortToRobRenderSkin')<Dart> {
  override onToStage(): void {
    this.clk(() => robDragon(this.data), this);
  }
  protected override dataChanged(): void {
    const { playerName, familyName, dartId, spareRobCount, fight } = this.data;
    const row = config.dragonGame.get(dartId);
    // A dartId that the table lacks leaves the row without a background, and its name gets the
    // colour of quality 0.
    this.img_bg.source = row ? `ldlb_panel_0${row.quality}_png` : null;
    fitText(this.lblName, playerName, NAME.room, NAME.sizes);
    this.lblName.textColor = dragonColour(row);
    fitText(this.lblFamily, lanTxt.k_920 + (familyName || lanTxt.k_134), NAME.room, [16, 14, 12]);
    this.lblCnt.textFlow = fill(lanTxt.k_547, spareRobCount);
    this.lblFight.text = fight;
  }
}
