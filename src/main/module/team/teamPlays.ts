/*
 * Connects the two team plays with the battle, the chat and its links by registering callbacks
 * when the module is loaded. For the team dungeon, `teamRun` takes each report before it is shown
 * and counts its actions, and `teamFbModel` takes the result.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, netSender, observer, StringUtil } from '#pub';
import type { BonusData } from '#protocol/item';
import { answerBattle } from '#battle/asks';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { textLinks } from '#core/jumps/textLinks';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { answerChat } from '#module/chat/chatAsks';
import { map } from '#scene/world';
import { TEAM_LAYER } from './events.ts';
import { KFTeamFightView } from './KFTeamFightView.ts';
import { kfTeamModel } from './KFTeamModel.ts';
import { TeamFbFightView } from './TeamFbFightView.ts';
import { teamFbModel } from './TeamFbModel.ts';
import { FailKFTeamView, WinKFTeamView, WinTeamView } from './teamResults.ts';
import { teamRun } from './teamRun.ts';

playRecords.add(Play.teamDungeon, {
  beforeReport: (start) => teamRun.hold(start),
  actionPlayed: (action) => teamRun.count(action),
  reportEnd: (result) => teamFbModel.battleOver(result),
  winPage: WinTeamView,
  backTo: () => Module.teamDungeon,
  exit: { leave: () => teamFbModel.leaveRoom() },
  // Clears the run's state and puts the map back, so that nothing of the fight is left for the
  // next play.
  end() {
    teamRun.clear();
    map.bottom.destroy();
    map.scene.lookat();
  },
});
observer.on(
  TEAM_LAYER,
  (layer: number, hasBoss: boolean, rewards: readonly BonusData[]) =>
    runningPlay.show(TeamFbFightView, { params: [layer, hasBoss, rewards] }),
  null,
);

playRecords.add(Play.crossTeamBoss, {
  display: KFTeamFightView,
  winPage: WinKFTeamView,
  failPage: FailKFTeamView,
  exit: { question: () => StringUtil.substitute(lanTxt.k_2788, kfTeamModel.enterTeamCd) },
});

const isInTeamFight = (): boolean => userModel.playsType === Play.crossTeamBoss;
answerBattle({
  teamPlace: (playerId) => teamRun.placeOf(playerId),
  // The player's settings for hiding things count in the fight across servers alone; in other
  // plays the answer is false.
  hidesTeamGoddesses: () => isInTeamFight() && kfTeamModel.hideGod,
  hidesTeamEffects: () => isInTeamFight() && kfTeamModel.hideEffect,
});
answerChat({ teamRoom: () => kfTeamModel });

// Links in the chat with which players call others: a tap joins their room.
textLinks.add('teamFb', (roomId = 0) => {
  // Sends the same request as accepting an invitation, but only if the module is open to this
  // player.
  if (ModuleOpenUtil.checkModuleOpenById(Module.teamDungeon, true)) netSender.c_11207(roomId, 1);
});
textLinks.add('kfTeam', (roomId = 0) => {
  if (ModuleOpenUtil.checkModuleOpenById(Module.crossTeamBoss, true)) netSender.c_12104(roomId, 1);
});
