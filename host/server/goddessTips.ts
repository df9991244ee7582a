import type { ServerModule } from '../Server.ts';
import { rowsById } from '../world/tables.ts';
import { grant, spend } from './bag.ts';

export const answers: ServerModule['answers'] = {
  c_1437(player, cards) {
    const { id, count } = JSON.parse(cards) as { id: number; count: number };
    const split = rowsById('goddessMaterial').get(id)?.goddessSplit;
    if (split && Number.isInteger(count) && spend(player, [{ key: id, value: 1 }], count))
      grant(player, split, count);
  },
};
