import type { ServerModule } from '../Server.ts';
import { sayInGuild } from './chat.ts';

export const answers: ServerModule['answers'] = {
  c_3808: (player) => sayInGuild(player, '我刚刚在寻宝中满载而归，快来沾沾好运！'),
};
