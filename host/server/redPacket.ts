import { RewardState } from '#core/items/rewardState';
import { Module } from '#core/jumps/modules';
import type { RedPacketContent } from '#module/redPacket/DataRedBag';
import type { NodeCfg } from '#activity/records/rows';
import { mailLeftToday } from './activity/leftRewards.ts';
import { addPromotion } from './activity/plans.ts';
import { addRules, runsOf } from './activity/Run.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { type Cancel, clock, DAY, MINUTE, SECOND } from '../world/clock.ts';
import type { World } from '../world/World.ts';
import { grant } from './bag.ts';
import { roleOf } from './login.ts';

const ROUND = 10 * MINUTE;
/** Packets can be grabbed in the first part of a round. */
const OPEN = 6 * MINUTE;
const PACKETS = 50;
/** Robots grab one packet after the other, but leave some for the player. */
const MOST_FOR_ROBOTS = 40;
const ROBOT_PACE = 8 * SECOND;
const EXTRA = 88;
const Operation = { grab: 0, extra: 1 } as const;

interface RedBagRow extends NodeCfg {
  /** The smallest and the largest number of diamonds in a packet. */
  readonly least: number;
  readonly most: number;
}

const rounds: RedBagRow[] = [
  { id: 210_701, least: 5, most: 30 },
  { id: 210_702, least: 10, most: 50 },
  { id: 210_703, least: 20, most: 88 },
];

addPromotion(
  {
    id: 2107,
    activityType: 'redBag',
    moduleId: Module.activities,
    activityName: '天降红包',
    desc: '每隔一段时间天降红包，先到先得',
    icon: 'activity_btn_hb',
    sortId: 60,
    startDay: 8,
    duration: 30,
  },
  {
    redBag: rounds,
  },
);

function roundNow(rows: readonly RedBagRow[]) {
  const passed = clock.now - clock.midnight();
  const begun = passed % ROUND;
  const id = (passed - begun) / ROUND + 1;
  const { least, most } = rows[(id - 1) % rows.length]!;
  /** The diamonds in a packet only depend on its place in the order of grabbing. */
  const valueOf = (place: number): number =>
    least + ((place * (place * 17 + 5) + id * 11) % (most - least + 1));
  return { id, begun, nextTime: clock.now - begun + ROUND, valueOf };
}

const todayOf = (player: Player) => player.daily('redPacket', () => ({ extra: 0 }));

/** A player who has grabbed a packet, and his place in the order of grabbing, from 0 on. */
interface Grab {
  readonly player: Player;
  readonly place: number;
}
/** What the players of a server have grabbed in a round, in their order. */
function grabsOf(world: World, round: number): Grab[] {
  const latest = world.daily('redPackets', () => ({ round, grabs: [] as Grab[] }));
  if (latest.round !== round) Object.assign(latest, { round, grabs: [] });
  return latest.grabs;
}

/** The packet for a recharge, if the player has it and hasn't claimed it yet. */
function takeExtra(today: { extra: number }): string[] {
  if (today.extra !== RewardState.ready) return [];
  today.extra = RewardState.claimed;
  return [`1:${EXTRA}`];
}

function contentOf(player: Player, rows: readonly RedBagRow[]) {
  const { id, begun, nextTime, valueOf } = roundNow(rows);
  const grabs = grabsOf(player.world, id);
  const own = grabs.find((grab) => grab.player === player);
  const grabbedByRobots = 5 + Math.floor(Math.min(begun, OPEN) / ROBOT_PACE);
  const length = Math.min(MOST_FOR_ROBOTS, PACKETS - grabs.length, grabbedByRobots);
  const { locals } = player.world;
  const names = Array.from({ length }, (_, i) => locals[(i + id) % locals.length]!.name);
  for (const grab of grabs) names.splice(grab.place, 0, roleOf(grab.player).name);
  const leftNum = begun < OPEN ? PACKETS - names.length : 0;
  const content = {
    roundId: id,
    maxRound: DAY / ROUND,
    nextTime,
    leftNum,
    redValue: own ? valueOf(own.place) : 0,
    extraValue: EXTRA,
    extraState: todayOf(player).extra,
    panelState: leftNum && !own ? 0 : 1,
    ranks: names.map((playerName, place) => ({ playerName, value: valueOf(place) })),
  };
  return content satisfies RedPacketContent;
}

addRules<RedBagRow>('redBag', {
  content: ({ player, rows }) => contentOf(player, rows),
  operate({ player, rows }, operation) {
    const { roundId, panelState, ranks } = contentOf(player, rows);
    if (operation === Operation.grab && panelState === 0) {
      grabsOf(player.world, roundId).push({ player, place: ranks.length });
      grant(player, `1:${contentOf(player, rows).redValue}`);
    } else if (operation === Operation.extra)
      for (const extra of takeExtra(todayOf(player))) grant(player, extra);
  },
  paid(run) {
    const today = todayOf(run.player);
    today.extra ||= RewardState.ready;
    mailLeftToday(run, () => takeExtra(today));
  },
});

/** Sends the activity to all connected players when a round begins, and when its packets are gone. */
function watch(world: World): void {
  const watching = world.part<{ stop?: Cancel }>('redPacket', () => ({}));
  const begun = (clock.now - clock.midnight()) % ROUND;
  watching.stop?.();
  watching.stop = clock.after((begun < OPEN ? OPEN : ROUND) - begun, () => {
    const playing = [...world.players.values()].filter(({ connection }) => connection);
    for (const player of playing) for (const run of runsOf(player, 'redBag')) run.send();
    if (playing.length) watch(world);
  });
}

export const entered: ServerModule['entered'] = ({ world }) => watch(world);
