/*
 * Hooks the abyss into shared registries as soon as it is loaded. Each play in ABYSS_PLAYS gets
 * its ways out and its result page, the start of a fight opens the boss view, and links in the
 * chat lead to a call for help. The answers for other modules are callbacks, so they read the
 * model at the moment of the question.
 */
import { netSender, observer } from '#pub';
import type { Answers } from '#protocol/wire';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { WinBossView } from '#battle/result/WinBossView';
import { textLinks } from '#core/jumps/textLinks';
import { answerMain } from '#core/mainScreen/asks';
import { answerAssistant } from '#module/assistant/assistantAsks';
import { answerBoss } from '#module/boss/bossAsks';
import { answerScene } from '#scene/asks';
import { abyssModel, ABYSS_PLAYS } from './AbyssBossModel.ts';
import { AybssTipView } from './AbyssBossRemindView.ts';
import { AbyssBossView } from './AbyssBossView.ts';
import { ABYSS_FIGHT_BEGUN } from './events.ts';

/** Leads back to the layer's world map. When a result is closed the player may be elsewhere already. */
function leaveFight(): void {
  if (abyssModel.isinFightMap) netSender.c_8020();
}

for (const play of ABYSS_PLAYS) {
  playRecords.add(play, {
    exit: {
      atOnce() {
        // Outside the world map nothing is sent, and false tells the caller so.
        if (!abyssModel.isInWorldMap) return false;
        netSender.c_1053();
        return true;
      },
      leave: leaveFight,
    },
    winPage: WinBossView,
    afterWin: leaveFight,
    afterLoss: leaveFight,
  });
}

observer.on(
  ABYSS_FIGHT_BEGUN,
  (start: Answers['n_8012']) => runningPlay.show(AbyssBossView, { params: [start] }),
  null,
);

// A call for help in the chat has a link that leads into the fight.
textLinks.add('abyssHelp', (groupId = 0) => abyssModel.helpAgainst(groupId));

let prompt: AybssTipView | undefined;

// The view is made at the first prompt and kept for later ones, so setBoss has to run each time.
answerBoss({
  abyssPrompt: () =>
    abyssModel.bossPromtShow
      ? (prompt ??= new AybssTipView()).setBoss(abyssModel.reminders.promptedId)
      : null,
});
answerMain({ isInAbyss: () => abyssModel.isInWorldMap });
answerScene({ abyssLayer: () => abyssModel.curMapLayer });
answerAssistant({
  abyssTopLayer: () => abyssModel.getMaxLayerInfo()?.index ?? 0,
  abyssBosses: (layer) =>
    abyssModel.getLayerBossGrpIds(layer).flatMap((id) => {
      // An id without info is dropped, so the result can be shorter than the layer's list.
      const info = abyssModel.getBossInfo(id);
      return info ? [{ ...info, isAllowed: abyssModel.checkCanBoss(id) }] : [];
    }),
});
