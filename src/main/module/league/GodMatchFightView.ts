/*
 * Fills the fight screen and the result page of a replayed match with the two players' faces,
 * names and teams. Both take the players from `playerOf` and the state of the replay from
 * `godMatchModel`, which must be set before they open. During the fight, an event for each
 * entering team refreshes the team numbers and shows a caption for a short time.
 */
import { HtmlUtil, fill, lanTxt, loopMgr, observer } from '#pub';
import type { LeaguePlayer } from '#protocol/league';
import { FightDisplay } from '#battle/display/FightDisplay';
import { NEXT_TEAM_ENTERED } from '#battle/events';
import type { ResultVo } from '#battle/result/ResultVo';
import { WinSubView } from '#battle/result/WinSubView';
import { fitText } from '#common/controls/texts/fitText';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { showFace } from './fighters.ts';
import { godMatchModel } from './GodMatchModel.ts';

const CAPTION_MS = 2500;
const NAME = { room: 170, sizes: [18, 16] };

/**
 * The player's own data comes from `ownInfo`, other players' from the model's lookup. A missing id
 * is looked up as 0, and callers must cope with undefined.
 */
export const playerOf = (id: number | undefined): LeaguePlayer | undefined =>
  id === userModel.playerid ? godMatchModel.ownInfo : godMatchModel.getPlayerInfo(id ?? 0);

/** Shows the players of a replayed match, and announces each team that enters. */
export class GodMatchFightView extends View('GodMatchFightSkin', FightDisplay) {
  override onOpen(leftId?: number, rightId?: number): void {
    for (const [id, face, name] of [
      [leftId, this.faceLeft, this.txtNameLeft],
      [rightId, this.faceRight, this.txtNameRight],
    ] as const) {
      const player = playerOf(id);
      showFace(face, player);
      fitText(name, player?.name ?? '', NAME.room, NAME.sizes);
    }
    this.grpCaption.visible = false;
    observer.on(NEXT_TEAM_ENTERED, this.announce, this);
    this.showTeams();
  }

  /**
   * Reads the model again at each call, since the team numbers change during the replay. A side
   * without data counts as being on team 1.
   */
  private showTeams(): void {
    const { fightLeftBottom, fightRightTop } = godMatchModel;
    this.txtTeamLeft.textFlow = fill(lanTxt.k_2886, fightLeftBottom?.teamIndex ?? 1);
    this.txtTeamRight.textFlow = fill(lanTxt.k_2886, fightRightTop?.teamIndex ?? 1);
  }
  private announce(caption: string): void {
    this.showTeams();
    this.txtCaption.textFlow = HtmlUtil.getHtmlStr(caption);
    this.grpCaption.visible = true;
    loopMgr.once(this.hideCaption, this, CAPTION_MS);
  }
  private hideCaption(): void {
    this.grpCaption.visible = false;
  }
}

/** The result page of a replayed match. */
export class WinGodMatchView extends View('WinGodMatchSkin', WinSubView) {
  /**
   * Ignores the result passed in, as the outcome of a replay is in `replyResult`.
   */
  override setData(_result: ResultVo): void {
    const { fightLeftBottom, fightRightTop, replyResult } = godMatchModel;
    const [left, right] = [playerOf(fightLeftBottom?.playerId), playerOf(fightRightTop?.playerId)];
    showFace(this.faceLeft, left);
    showFace(this.faceRight, right);
    this.txtNameLeft.text = left?.name ?? '';
    this.txtNameRight.text = right?.name ?? '';
    // The mark for the winner is 0.
    this.resultLeft.setData(1 - replyResult);
    // With a `replyResult` of 1 the left side gets 0 and has won; with 0 the right side has.
    this.resultRight.setData(replyResult);
  }
}
