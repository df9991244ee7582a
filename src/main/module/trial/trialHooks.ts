/*
 * Connects the trials to the rest of the game when it is imported. It registers how the three
 * kinds of trial fights begin, report their end and lead on, gives the goddess level to the unlock
 * conditions, and answers the assistant's questions. Most entries are functions, so they read the
 * models when called and not at registration, when the server may have sent nothing yet.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import { WAVES_DONE } from '#battle/events';
import { DayShiLianBattle } from '#battle/field/DayShiLianBattle';
import { fightMgr } from '#battle/FightModule';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { WinBraveView } from '#battle/result/WinBraveView';
import { conditionValues } from '#core/conditions/conditionValues';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { answerAssistant } from '#module/assistant/assistantAsks';
import { assistantModel } from '#module/assistant/AssistantModel';
import { dayShiLianModel } from './DayShiLianModel.ts';
import { DayShiLianFightView } from './DayShiLianFightView.ts';
import { godShiLianModel } from './GodShiLianModel.ts';
import { WinZunkaView } from './WinZunkaView.ts';

/** Row of `portDungeonType`. */
const SUPREME_DUNGEON = 5000;

playRecords.add(Play.dailyTrial, {
  display: DayShiLianFightView,
  enter() {
    const { portGroupId } = userModel;
    // The running fight is known only by its group of waves, so the dungeon to report is found
    // through that. If no row has the group, nothing is reported.
    const dungeon = config.portDungeonType.getCfgByProp('portGroupId', portGroupId);
    // The listener is added before the fight starts, so the end of the waves can't be missed, and
    // it belongs to `runningPlay`.
    observer.on(WAVES_DONE, () => dungeon && netSender.c_2206(dungeon.id), runningPlay);
    if (fightMgr.curBattle instanceof DayShiLianBattle) fightMgr.curBattle.startFight(portGroupId);
  },
  winPage: WinZunkaView,
  backTo: assistantModel.backTo(Module.trial),
});
playRecords.add(Play.supremeDungeon, {
  reportEnd: () => netSender.c_2206(SUPREME_DUNGEON),
  backTo: assistantModel.backTo(Module.trial),
});
playRecords.add(Play.goddessTrial, {
  // `level` is the last one beaten, so the fight is for the level after it: at 9 the check is for
  // 10.
  isBossLevel: () => godShiLianModel.isBoss(godShiLianModel.level + 1),
  reportEnd: () => netSender.c_2503(),
  winPage: WinBraveView,
  level: () => godShiLianModel.level,
  goOn: () => godShiLianModel.goOn(),
  hasNext: () => godShiLianModel.canGoOn,
  backTo: () => Module.goddessTrial,
});

conditionValues.add('CHALLENGE', () => godShiLianModel.level);
answerAssistant({
  trialDungeons: () =>
    config.portDungeonType.list.map(({ id, moduleId }) => ({
      id,
      moduleId,
      attempts: dayShiLianModel.getCanFightTimes(id),
      record: dayShiLianModel.getInfo(id),
    })),
  sweepTakesTickets: () => dayShiLianModel.canSweepLove,
  // Without an id, or with 0, all dungeons are swept by one request.
  sweepTrials: (id) => (id ? netSender.c_2211(id) : netSender.c_2213()),
});
