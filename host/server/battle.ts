import { Play } from '#core/play/playTypes';
import { monsterOf } from '../scene/opponents.ts';
import { endReport, startReport } from '../scene/reportPlays.ts';
import type { ServerModule } from '../Server.ts';
import { canFightBoss, passStage, stageOf } from './stage.ts';

const PRIZE = '2:8000,1001:2,1014:1';

export const answers: ServerModule['answers'] = {
  c_1205(player, monsterId) {
    if (!canFightBoss(player, monsterId)) return;
    startReport(player, {
      playType: Play.stageBoss,
      waves: [[monsterOf(monsterId, stageOf(player))]],
      rewards: PRIZE,
      ended: (win) => win && passStage(player),
    });
  },
  c_1207: (player, reportId) => endReport(player, Play.stageBoss, reportId),
};
