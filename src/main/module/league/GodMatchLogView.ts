/*
 * Lists the player's fights of the week and lets him replay one of them. The view draws at once
 * from what godMatchModel holds, then requests the week; the answer leads to
 * LEAGUE_MATCHES_CHANGED, which draws the list again. A row works out the opponent from its fight,
 * and its button requests the replay.
 */
import { fill, lanTxt, observer, request } from '#pub';
import { powerText } from '#core/player/powerText';
import type { LeagueFight } from '#protocol/league';
import { fitText } from '#common/controls/texts/fitText';
import { userModel } from '#core/player/UserModel';
import { serverNameOf } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { LEAGUE_MATCHES_CHANGED } from './events.ts';
import { showFace } from './fighters.ts';
import { godMatchModel } from './GodMatchModel.ts';
import { roundTitle } from './schedule.ts';

const NAME = { room: 160, sizes: [20, 18, 16] };

/** The player's matches of the week, the last one first. */
export class GodMatchLogView extends View('GodMatchLogSkin') {
  override onOpen(): void {
    observer.on(LEAGUE_MATCHES_CHANGED, this.draw, this);
    this.draw();
    godMatchModel.requestWeekData();
  }
  /**
   * toReversed makes a copy, so the model's list keeps its order. The notice for an empty list
   * waits for isWeekKnown, since before the first answer an empty list just means no data.
   */
  private draw(): void {
    const fights = godMatchModel.getFightVos().toReversed();
    this.lst.setDataArr(fights);
    this.boxEmpty.visible = godMatchModel.isWeekKnown && !fights.length;
  }
}

export class GodMatchLogRender extends Row('GodMatchLogRenderSkin')<LeagueFight> {
  override onToStage(): void {
    this.btnPlay.clk(() => {
      const { day, group, count } = this.data;
      request(12515).c_12514(userModel.playerid, day, group, count);
    }, this);
  }
  protected override dataChanged(): void {
    // The opponent is att if the player defends, otherwise def; if that side is missing, name and
    // server stay blank and the power is 0.
    const { day, group, count, att, def, winId } = this.data;
    const other = (def?.id === userModel.playerid ? att : def) ?? undefined;
    this.txtTitle.textFlow = fill(lanTxt.leagueMatch, roundTitle(day, group), count);
    this.resultView.setData(winId === userModel.playerid ? 0 : 1);
    showFace(this.face, other);
    this.txtServer.text = other ? serverNameOf(other.id) : '';
    fitText(this.txtName, other?.name ?? '', NAME.room, NAME.sizes);
    this.fntPowerLeft0.text = powerText(other?.powerNum ?? 0);
  }
}
