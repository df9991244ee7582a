import type { ServerModule } from '../Server.ts';
import { BEHIND_QUESTS, roleOf } from './login.ts';

export const entered: ServerModule['entered'] = (player) => {
  const { taskId, createTime } = roleOf(player);
  const isEnd = taskId >= BEHIND_QUESTS ? 1 : 0;
  player.send(1304, { taskId, progress: 0, status: 1, isEnd, groupId: 0, relicTime: createTime });
};
