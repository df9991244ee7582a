/*
 * Connects the couple's dungeon to the rest of the game when the module loads. It registers how a
 * play of this kind is shown, entered, won and left, and it answers questions from the battle,
 * assistant and trial code. The answers read wedFight and wedModel at the moment of each question,
 * so nothing is stored here.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import { answerBattle } from '#battle/asks';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { MAP_READY } from '#core/events';
import { Play } from '#core/play/playTypes';
import { answerAssistant } from '#module/assistant/assistantAsks';
import { assistantModel } from '#module/assistant/AssistantModel';
import { wedModel } from '#module/marriage/WedModel';
import { answerTrial } from '#module/trial/trialAsks';
import { wedFight } from './WedFightModel.ts';
import { WedFightView } from './WedFightView.ts';
import { WedSayView } from './WedSayView.ts';
import { WinWedView } from './WinWedView.ts';

const BEST_RATING = 1;

playRecords.add(Play.coupleDungeon, {
  display: WedFightView,
  // The strip has to wait for the new map, which closes all popups.
  enter: () => observer.once(MAP_READY, () => WedSayView.showView(), runningPlay),
  winPage: WinWedView,
  backTo: assistantModel.backTo(Module.coupleDungeon),
  exit: { leave: () => netSender.c_8545() },
});

answerBattle({ coupleRewards: () => wedFight.takeTouchRewards() });
answerAssistant({
  // An open dungeon is ready, except for a modest request once the best rating is reached: with
  // highRating 1, a modest caller gets false.
  coupleDungeonIsReady: (isModest) => wedFight.isOpen && !(isModest && wedFight.highRating === BEST_RATING),
});
answerTrial({
  loveDungeon() {
    const { buyCount, challenged, todayChallenged, highRating } = wedFight;
    const { holdWedding } = wedModel;
    return { holdWedding, buyCount, challenged, todayChallenged, highRating };
  },
});
