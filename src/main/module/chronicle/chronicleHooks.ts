/*
 * Connects the chronicle module to the general fight and skill code when it is loaded. The play
 * records supply the steps around a fight, the observer opens the scene's display once the model
 * has taken over message 5213, and the skill answers read from `jigsawModel`.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import type { Answers } from '#protocol/wire';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { Play } from '#core/play/playTypes';
import { ui } from '#core/views/UIMgr';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { asks } from '#scene/asks';
import { BIOGRAPHY_BEGUN } from './events.ts';
import { jigsawModel } from './JigsawModel.ts';
import { ZjFbSceneFightView } from './ZjFbSceneFightView.ts';

playRecords.add(Play.biographyReport, {
  beforeReport(start) {
    // `start` is handed to the dialog, so the fight waits for it; without a dialog it begins at
    // once.
    if (jigsawModel.curDialogId) asks.npcDialog(jigsawModel.curDialogId, start);
    else start();
  },
  reportEnd: () => netSender.c_5208(jigsawModel.curZjFbCfg?.group ?? 0),
  backTo: () => Module.chronicle,
  // The dialog before the fight may still be open when the player leaves.
  end: () => ui.closeByName('NpcDialogView'),
});
playRecords.add(Play.biographyScene, { backTo: () => Module.chronicle });

observer.on(
  BIOGRAPHY_BEGUN,
  (start: Answers['n_5213']) => runningPlay.show(ZjFbSceneFightView, { params: [start] }),
  null,
);

answerSkillFamilies({
  chapterSkill() {
    // Without an open tip there is no `curCfg`, and the answer is undefined.
    const { curCfg, isYjh = false } = jigsawModel.tipsVO ?? {};
    return curCfg && { ...jigsawModel.nowSkillCfg(curCfg.skillId), isYjh };
  },
  allChaptersActive: () => jigsawModel.isAllAct(),
});
