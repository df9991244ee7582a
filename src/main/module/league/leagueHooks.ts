/*
 * Connects the league to the game's shared currency, battle and replay systems when it is loaded.
 * An arriving report opens the fight view and starts the playback. During it, entering teams are
 * announced, and at the end the result page leads back to the league.
 */
import { Module } from '#core/jumps/modules';
import { HtmlUtil, lanTxt, observer, StringUtil } from '#pub';
import type { BattleReport } from '#protocol/battle';
import { answerBattle } from '#battle/asks';
import { NEXT_TEAM_ENTERED } from '#battle/events';
import { fightModel } from '#battle/FightModel';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { LEAGUE_FIGHT_ARRIVED } from './events.ts';
import { GodMatchFightView, playerOf, WinGodMatchView } from './GodMatchFightView.ts';
import { godMatchModel, Part } from './GodMatchModel.ts';
import { LEAGUE_COIN } from './tables.ts';

itemModel.currencies.add(LEAGUE_COIN, () => godMatchModel.coin);
answerBattle({ matchSide: () => godMatchModel.myAtkState });

playRecords.add(Play.goddessMatch, {
  teamEnters(playerId) {
    const { fightLeftBottom, fightRightTop } = godMatchModel;
    // The side found is the model's own object, so its counter keeps rising through the replay:
    // from 1, the next team is announced as 2. An id on neither side is ignored.
    const side = [fightLeftBottom, fightRightTop].find((one) => one?.playerId === playerId);
    if (!side) return;
    const name = HtmlUtil.escape(playerOf(playerId)?.name ?? '');
    observer.post(NEXT_TEAM_ENTERED, StringUtil.substitute(lanTxt.k_2928, name, ++side.teamIndex));
  },
  reportEnd() {
    const { myAtkState, replyResult } = godMatchModel;
    // A spectator hasn't lost: he sees who has won, and no advice.
    void fightModel.showResult(myAtkState === Part.viewer || replyResult);
  },
  winPage: WinGodMatchView,
  backTo: () => Module.league,
});

observer.on(
  LEAGUE_FIGHT_ARRIVED,
  (report: BattleReport) => {
    // Both sides are read from the model, which must therefore hold this report before the event
    // is posted.
    const { fightLeftBottom, fightRightTop } = godMatchModel;
    runningPlay.show(GodMatchFightView, { params: [fightLeftBottom?.playerId, fightRightTop?.playerId] });
    fightModel.startReport([report]);
  },
  null,
);
