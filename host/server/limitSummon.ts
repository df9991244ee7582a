import type { ServerModule } from '../Server.ts';
import { sayInGuild } from './chat.ts';

export const answers: ServerModule['answers'] = {
  c_10708: (player) => sayInGuild(player, '我刚刚在限时召唤中遇见了女神，快来沾沾好运！'),
};
