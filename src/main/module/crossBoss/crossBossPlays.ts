/*
 * Connects the two kinds of fight to the rest of the game, as a side effect of being imported:
 * their records, the view that opens when a battlefield begins, and the harbour's question about
 * the season.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { WinBossView } from '#battle/result/WinBossView';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { answerHarbour } from '#module/harbour/harbourAsks';
import { CrossBossFightView } from './CrossBossFightView.ts';
import { crossBossModel } from './CrossBossModel.ts';
import { CROSS_FIGHT_BEGUN } from './events.ts';
import { preBossRow } from './tables.ts';

playRecords.add(Play.crossBattlefield, { winPage: WinBossView });
playRecords.add(Play.crossSingleBoss, {
  reportEnd: () => netSender.c_10151(),
  // The server's boss is fought in the same play as the single one, so the group decides which
  // page the player returns to.
  backTo: () =>
    userModel.portGroupId === preBossRow()?.portGroupId ? Module.preBoss : Module.crossSingleBoss,
  exit: {
    atOnce() {
      crossBossModel.singleBoss.quit();
      return true;
    },
  },
});

observer.on(
  CROSS_FIGHT_BEGUN,
  (entry: Msg<8852>) => runningPlay.show(CrossBossFightView, { params: [entry] }),
  null,
);

answerHarbour({ crossBossSeason: () => crossBossModel.checkSeason() });
