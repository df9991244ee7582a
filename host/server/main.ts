import type { ServerModule } from '../Server.ts';
import { clock, SECOND } from '../world/clock.ts';
import { rankingOf } from './rank/rank.ts';

const LEADER_COMES = 45 * SECOND;
/** The rankings for which the announcement has badges. */
const BADGES = [1, 2, 3, 7];

/**
 * A while after a late-game player, the strongest robot of his server logs in, and is announced if he leads a ranking.
 */
export const entered: ServerModule['entered'] = (player) => {
  const [leader] = player.world.locals;
  if (player.profile !== 'late' || !leader) return;
  const { id, name, vipLv: vipLevel, head, headFrame } = leader;
  clock.after(LEADER_COMES, () => {
    const rankTypeList = BADGES.filter((type) => rankingOf(player, type)[0]?.id === id);
    const [rankType] = rankTypeList;
    if (!rankType) return;
    player.send(1230, { time: clock.now, info: { name, vipLevel, head, headFrame, rankType, rankTypeList } });
  });
};
