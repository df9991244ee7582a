import type { BattleReport } from '#protocol/battle';
import type { Player } from '../Player.ts';
import { bossReport } from '../scene/bossReport.ts';
import { Body, fighterOf } from '../scene/Body.ts';
import type { ServerModule } from '../Server.ts';
import { personOf } from '../world/people.ts';
import { grant } from './bag.ts';
import { roleOf } from './login.ts';
import { answers as plays } from './player.ts';
import { canFightBoss, passStage, stageOf } from './stage.ts';

const STAGE_BOSS = 4;
const PRIZE = '2:8000,1001:2,1014:1';

interface State {
  last: number;
  /** Fights that were not seen to their end yet. */
  open: Map<number, BattleReport>;
}
const stateOf = (player: Player): State => player.part('battle', () => ({ last: 0, open: new Map() }));

export const answers: ServerModule['answers'] = {
  c_1205(player, monsterId) {
    if (!canFightBoss(player, monsterId)) return;
    const state = stateOf(player);
    const { id, name, sex, level } = roleOf(player);
    const body = new Body(id, { x: 0, y: 0 }, 1);
    const hero = fighterOf(body, { name, sex, level }).player!.playerInfo!;
    const report = bossReport(
      hero,
      [...personOf(player).team],
      monsterId,
      ++state.last,
      Math.random,
      stageOf(player),
    );
    state.open.set(report.id, report);
    plays!.c_1051!(player, STAGE_BOSS);
    player.send(1206, { reports: [report] });
  },
  c_1207(player, reportId) {
    const { open } = stateOf(player);
    const report = open.get(reportId);
    if (!open.delete(reportId) || !report) return;
    const win = report.battleResult === 0;
    const rewards = win ? grant(player, PRIZE) : [];
    if (win) passStage(player);
    player.send(1208, { win: win ? 1 : 0, rewards });
  },
};
