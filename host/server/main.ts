import type { ServerModule } from '../Server.ts';
import { clock, SECOND } from '../world/clock.ts';

const LEADER_COMES = 45 * SECOND;
const LEADS = [1, 2, 7];

/** A while after a late-game player, the strongest player of his server logs in. */
export const entered: ServerModule['entered'] = (player) => {
  const [leader] = player.world.locals;
  if (player.profile !== 'late' || !leader) return;
  const { name, vipLv: vipLevel, head, headFrame } = leader;
  const info = { name, vipLevel, head, headFrame, rankType: LEADS[0]!, rankTypeList: LEADS };
  clock.after(LEADER_COMES, () => player.send(1230, { time: clock.now, info }));
};
