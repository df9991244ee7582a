/*
 * Registers what the cross-server ladder adds to shared features: the replay of a battle, the
 * chest popup, the harbour and the assistant. Loading the module is enough to register it, and the
 * callbacks look into `cLadderModel` when they are called, so they see its current record and
 * opponent. Before a replay both sides and an introduction appear, and the replay waits until the
 * introduction is closed.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, netSender, request } from '#pub';
import { LadderFightView } from '#battle/display/LadderFightView';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { reports } from '#battle/report/reports';
import { FailLadderView, WinLadderView } from '#battle/result/ladderPages';
import { ChestKind, chestKinds } from '#common/rewards/DailyTaskBoxTipView';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { answerAssistant } from '#module/assistant/assistantAsks';
import { assistantModel } from '#module/assistant/AssistantModel';
import { answerHarbour } from '#module/harbour/harbourAsks';
import { cLadderModel } from './CLadderModel.ts';
import { CLadderVSAniView } from './CLadderVSAniView.ts';

/** Shows both players with their divisions over the replay. */
function showSides(): void {
  // Takes the first report of the list. With an empty list no sides are shown, but `beforeReport`
  // still goes on.
  const [report] = reports.list;
  if (!report) return;
  const sides = {
    aterkInfo: report.attacker,
    atkerDw: cLadderModel.getCLadderInfo().dan || 1,
    enemyInfo: report.defender,
    enemyDw: cLadderModel.getMatchInfo()?.dan || 1,
    type: Play.crossLadder,
  };
  runningPlay.show(LadderFightView, { params: [sides] });
}

playRecords.add(Play.crossLadder, {
  beforeReport(start) {
    showSides();
    const otherInfo = cLadderModel.getMatchInfo();
    // Without an opponent there is no introduction whose closing could call `start`, so it must be
    // called here or the replay would never begin.
    if (!otherInfo) return start();
    const intro = ui.popup(CLadderVSAniView, {
      params: [{ myInfo: cLadderModel.getCLadderInfo(), otherInfo }],
      closeOnClick: false,
      hideCloseImg: true,
    });
    void intro.waitClose().then(start);
  },
  reportEnd: () => netSender.c_5506(),
  winPage: WinLadderView,
  failPage: FailLadderView,
  // Left open, the introduction would cover the result.
  end: () => ui.closeByName(CLadderVSAniView),
  backTo: assistantModel.backTo(Module.crossLadder),
});

chestKinds.add(ChestKind.crossLadder, {
  need(id) {
    // An id without a row or without `matchTime` needs 0 matches.
    const need = config.worldRankReward.get(id)?.matchTime ?? 0;
    const { todayNum } = cLadderModel.getCLadderInfo();
    return fill(lanTxt.k_578, ColorUtil.compareBackColor(todayNum, need), todayNum, need);
  },
  extra: (id) => fill(lanTxt.k_584, config.worldRankReward.get(id)?.star ?? 0),
  claim: (id) => request(5513).c_5512(id),
});

answerHarbour({
  askLadder: () => netSender.c_5501(),
  ladderState: () => cLadderModel.getCLadderInfo().state,
});
answerAssistant({ crossLadderIsReady: () => cLadderModel.isReady });
