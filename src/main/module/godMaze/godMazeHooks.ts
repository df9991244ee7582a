/*
 * Plugs the goddess maze into the shared battle and activity code when it is imported; it exports
 * nothing. Play.godMaze gets its fight view, end report, result pages and the module to return to.
 * Battle questions about teams and buff texts are passed on to godMazeModel, and rows of the
 * GODDESS_MAZE activity get a checker that measures recharges against a target.
 */
import { Module } from '#core/jumps/modules';
import { netSender } from '#pub';
import { answerBattle } from '#battle/asks';
import { playRecords } from '#battle/play/playRecords';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityStateChecker, canIf, isClaimed } from '#activity/checkers/ActivityStateChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { Play } from '#core/play/playTypes';
import { GodMazeFightView } from './GodMazeFightView.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { FailGodMazeView, WinGodMazeView } from './mazePages.ts';
import { GODDESS_MAZE } from './tables.ts';

playRecords.add(Play.godMaze, {
  display: GodMazeFightView,
  reportEnd: () => netSender.c_11010(),
  winPage: WinGodMazeView,
  failPage: FailGodMazeView,
  // A player who has skipped the fight is still in the maze.
  backTo: ({ isSkip }) => (isSkip ? undefined : Module.godMaze),
});

answerBattle({
  mazeTeam: (unitId) => godMazeModel.getFightTeamIdByOnlyId(unitId),
  mazeTalentText: (buffId) => godMazeModel.getBuffText(buffId),
});

/** The activity's rows are rewards for recharges that the player makes while it runs. */
class MazeRechargeChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    // A row without diamondNumber has target 0, so a recharge total of 0 already reaches it.
    node.targetValue = node.cfg.diamondNumber ?? 0;
    node.currValue = node.parent.rechargeNum;
    // A claimed row stays Complete whatever the amounts; otherwise reaching the target exactly is
    // enough.
    node.state = isClaimed(node) ? ActivityStateType.Complete : canIf(node.currValue >= node.targetValue);
  }
}
ActivityChecker.addKind(GODDESS_MAZE, { checker: new MazeRechargeChecker() });
