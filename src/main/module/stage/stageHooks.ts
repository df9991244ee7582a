import { loopMgr, netSender, observer } from '#pub';
import { answerBattle } from '#battle/asks';
import { BATTLE_ENTERED, fightMgr } from '#battle/FightModule';
import { NormalBattle } from '#battle/field/NormalBattle';
import { playRecords } from '#battle/play/playRecords';
import { isInPlayOf, leaveResult } from '#battle/result/leaveResult';
import { conditionValues } from '#core/conditions/conditionValues';
import { config } from '#core/tables/config';
import { Formula } from '#core/tables/Formula';
import { ComUtil } from '#core/util/ComUtil';
import { MathUtil } from '#core/util/MathUtil';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { answerScene } from '#scene/asks';
import { answerMain } from '#core/mainScreen/asks';
import { Play } from '#core/play/playTypes';
import { STAGE_PROGRESS } from '#core/events';
import { answerSkillTips } from '#common/tips/skill/skillFacts';
import { AUTO_CHANGED } from './events.ts';
import { KillReports } from './KillReports.ts';
import { portModel } from './PortModel.ts';
import { StageBossFightView } from './StageBossFightView.ts';
import { WinPortView } from './WinPortView.ts';

/** The time between a boss's defeat and the next automatic challenge. */
const PAUSE_MS = 1200;
/** The hero earns nothing before he is back on the field: he doesn't wait longer than for the result's countdown. */
const RESULT_WAITS_MS = 7000;

const reports = new KillReports();

// Answers to the questions of the battle, the scene and the main screen about the stages.

answerBattle({
  wave: () => portModel.getPortMonster(),
  waveOf: (groupId, wave) => portModel.getPortGroupMonster(groupId, wave) ?? undefined,
  waveIndex: () => portModel.waveCount,
  waveKills: () => portModel.killCount,
  killMonsters: (attacker, hits) => reports.add(attacker, hits),
  bossToChallenge: () => portModel.getPortBoss(portModel.curWavePass),
  nextStageLock: () => portModel.canTaskPassNext().desc,
  heroEntered: () => portModel.portMapLink.checkEnterIn(),
  bonusSkill: () => portModel.getPortSkill().id,
  bonusSkillCast: () => portModel.clearEneygy(),
  challenge: (monsterId) => portModel.pkGkBoss(monsterId),
  stage: () => portModel.curWavePass,
  robotLook() {
    const rows = config.portRobot?.list ?? [];
    const row = rows[MathUtil.random(0, rows.length - 1)];
    if (!row) return null;
    Formula.TempFormulaParams.CHAPTER_LEVEL = userModel.level;
    return { resBody: row.resBody, resWeapon: row.resWeapon, props: PropUtil.getPropDict(row.prop) };
  },
});
playRecords.add(Play.stageBoss, {
  display: StageBossFightView,
  reportEnd(result, reportId) {
    netSender.c_1207(reportId);
    // After a defeat the player has to start the next challenge himself.
    if (result) setAuto(false);
  },
  resultWaits: RESULT_WAITS_MS,
  winPage: WinPortView,
  afterWin(won) {
    const leave = (): void => leaveResult(won);
    if (isInPlayOf(won)) portModel.portMapLink.checkEnterNextMap(leave);
    else leave();
  },
});
answerScene({ monsterProps: ({ prop }) => PropUtil.getPropDict(prop) });
answerMain({
  stage: () => ({
    ...portModel.kills,
    number: portModel.curWavePass,
    isAuto: portModel.autoFightBoss,
    skillLevel: portModel.getPortSkill().level,
    energy: portModel.energy,
  }),
  hourlyExp: () => portModel.getHangUpNum(portModel.curWavePass),
  toggleAuto: () => setAuto(!portModel.autoFightBoss),
});
answerSkillTips({ chapter: () => portModel.getPortSkill() });
conditionValues.add('PASS', () => portModel.curWavePass);

/** Challenges the boss who stands on the field, or tells why that can't be done yet. */
export function challenge(): void {
  const { curBattle } = fightMgr;
  if (userModel.playsType === Play.stage && curBattle instanceof NormalBattle) curBattle.challengeBoss();
}

/** Whether the player can challenge the boss: he has enough kills, no quest to do first, and room in his bag. */
export const canChallenge = (): boolean =>
  portModel.canPassNext() && portModel.canTaskPassNext().ret && !ComUtil.checkBagFull(false);

function setAuto(on: boolean): void {
  portModel.autoFightBoss = on;
  observer.post(AUTO_CHANGED);
  // The player is told once what he has to do first.
  if (on && portModel.canPassNext() && !canChallenge()) challenge();
  goOn();
}
/** Challenges the next boss after a pause, if the player has switched that on and the boss can be challenged. */
function goOn(): void {
  // A challenge is already due: further kills must not restart its pause.
  if (loopMgr.has(challengeNext, null)) return;
  if (portModel.autoFightBoss && canChallenge()) loopMgr.once(challengeNext, null, PAUSE_MS);
}
function restartPause(): void {
  loopMgr.clear(challengeNext, null);
  goOn();
}
function challengeNext(): void {
  if (portModel.autoFightBoss && canChallenge()) challenge();
}
observer.on(STAGE_PROGRESS, goOn, null);
observer.on(BATTLE_ENTERED, restartPause, null);
