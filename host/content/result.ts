import type { Content } from '../Content.ts';

const rewards = [
  [2, 8000],
  [1001, 2],
  [1014, 1],
].map(([id, count]) => ({ bType: 0, id: id!, count: count!, extraParam: 0 }));
const [NOTHING, BOSS] = [undefined, 4];

/** Nobody has to be led out of a fight that was skipped. */
const SKIPPED = true;
export const openings: Content['openings'] = {
  BattleWinView: [NOTHING, rewards, BOSS, NOTHING, SKIPPED],
  BattleFailView: [NOTHING, NOTHING, [], NOTHING, BOSS, SKIPPED],
};
