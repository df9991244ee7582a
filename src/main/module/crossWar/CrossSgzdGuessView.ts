/*
 * Lists the finalists and sends the player's stake on one of them after he has confirmed it. The
 * rows come from `crsModel.familys`, which the popup reads on opening and again when
 * `FINALISTS_ARRIVED` is posted. Two events lead to the same check of `waitsForStake`.
 */
import { fill, lanTxt, observer, request } from '#pub';
import type { CrossWarFinalist } from '#protocol/crossWar';
import { fitText } from '#common/controls/texts/fitText';
import { serverNameOf } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CROSS_WAR_STAGE_CHANGED, FINALISTS_ARRIVED, STAKE_CHANGED } from '#module/guildWar/events';
import { sgzdModel } from '#module/guildWar/SgzdModel';

export class CrossSgzdGuessRender extends Row('CrossSgzdGuessRenderSkin')<CrossWarFinalist> {
  override onToStage(): void {
    this.btnYazhu.clk(() => void this.stake(), this);
  }
  protected override dataChanged(): void {
    const { lbl_family, data } = this;
    const name = `${serverNameOf(data.familyId)}.${data.familyName}`;
    fitText(lbl_family, name, lbl_family.width);
    this.lbl_score.text = data.value;
  }

  private async stake(): Promise<void> {
    const { familyId, familyName } = this.data;
    // A refusal sends nothing and leaves the popup open, so that the player can choose another
    // guild.
    if (!(await ui.ask(fill(lanTxt.k_2718, familyName)))) return;
    request(13_003).c_13004(familyId);
    // Closes at once, without waiting for the server's answer.
    ui.closeByName(CrossSgzdGuessView);
  }
}

/** Lets the player stake on a guild of the final. The popup closes once he has, or when the final begins. */
export class CrossSgzdGuessView extends View('CrossSgzdGuessSkin') {
  override onOpen(): void {
    observer.on(FINALISTS_ARRIVED, this.showGuilds, this);
    for (const event of [STAKE_CHANGED, CROSS_WAR_STAGE_CHANGED]) observer.on(event, this.checkStake, this);
    // Shows what the model already holds, as the finalists may have arrived before the popup
    // opened.
    this.showGuilds();
  }
  private checkStake(): void {
    if (!sgzdModel.crsModel.waitsForStake) this.close();
  }
  private showGuilds(): void {
    this.lst.setDataArr(sgzdModel.crsModel.familys);
  }
}
