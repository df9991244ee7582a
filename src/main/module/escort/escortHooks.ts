/*
 * Connects the race to the rest of the game as soon as it is imported: to the end of its fights,
 * to the assistant's questions and to the dragon's return. The answers are read from escortModel
 * at the moment of asking, so nothing here can go stale.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import { playRecords } from '#battle/play/playRecords';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { answerAssistant } from '#module/assistant/assistantAsks';
import { EscortGetRwdView } from './EscortGetRwdView.ts';
import { escortModel } from './EscortModel.ts';
import { ESCORT_ENDED } from './events.ts';
import { EscortState } from './tables.ts';

// Both plays share one way to end: the model reports the fight, and the way back leads to the
// race.
for (const play of [Play.escortRobbery, Play.escortFight])
  playRecords.add(play, {
    reportEnd: (_, reportId, isSkip) => escortModel.robberyEnds(reportId, isSkip),
    backTo: () => Module.escort,
  });

answerAssistant({
  escortIsReady: () =>
    ModuleOpenUtil.checkModuleOpenById(Module.escort) &&
    escortModel.state === EscortState.waits &&
    escortModel.raceCount > 0,
  // Without a dragon the quality is 0.
  dragonQuality: () => escortModel.dragon?.quality ?? 0,
  startEscort: () => netSender.c_3102(),
});

/** Tells that the dragon is back, but not during a fight or over a screen: there the red dot has to do. */
function tellEnd(): void {
  const isFree = userModel.playsType === Play.city || userModel.playsType === Play.stage;
  if (isFree && ui.isAllPnlClose()) ui.popup(EscortGetRwdView);
}
observer.on(ESCORT_ENDED, tellEnd, null);
