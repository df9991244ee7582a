/*
 * Fights the team dungeon for the rooms in which teams gather. When a room starts, the whole
 * battle is worked out at once, and each player in the team gets his own run, which walks through
 * the finished reports one floor at a time as his client asks for the next. A run ends in
 * `settle`, either through `finish`, after a lost floor, the last one or the end of the time, or
 * through `leaveRun`, when the player goes elsewhere. `settle` clears the run from the player's
 * state, so that it can't be paid twice.
 */
import { Module } from '#core/jumps/modules';
import type { BattleReport } from '#protocol/battle';
import type { BonusData } from '#protocol/item';
import type { TeamHurt, TeamRecord } from '#protocol/team';
import { Play } from '#core/play/playTypes';
import { TeamCommon } from '#module/team/tables';
import { REWARDED_FIGHTS, TeamNotice, TeamRefusal } from '../../content/team.ts';
import type { Player } from '../../Player.ts';
import { combatantOf } from '../../scene/combatants.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { showOnceBack } from '../../scene/reportPlays.ts';
import { reportsOf } from '../../scene/reports.ts';
import type { ServerModule } from '../../Server.ts';
import { membersOf, Rooms } from './rooms.ts';
import type { Person } from '../../world/Person.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { personOf, playerOf, playersAmong, playersIn } from '../../world/people.ts';
import { constantNumber, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { bonusOf, grant } from '../bag.ts';
import { Channel, postChat, refuse } from '../chat.ts';
import { roleOf, totalLevelOf } from '../login.ts';
import { enterPlay, home, playWatchers } from '../player.ts';

const playType = Play.teamDungeon;
const layers = rowsOf('teamFbLayer');
const runTime = constantNumber(TeamCommon.runTime) * SECOND;
/** How much stronger each layer is than the one before. */
const GROWTH = { hp: 0.35, att: 0.16 } as const;
const BOSS = { hp: 4, att: 1.6 } as const;
/** This long after the player has opened the dungeon, robots invite him. */
const INVITED = 25 * SECOND;

/** A run as one of its players sees it. */
interface Run {
  /**
   * The room's own list, shared by the runs of the team. It stays as it is, since `Rooms` deletes
   * the room before the start and lets nobody join a deleted one.
   */
  readonly members: readonly Person[];
  readonly reports: readonly BattleReport[];
  readonly endsAt: number;
  /** The player's runs on the day on which this one began: one that goes on past midnight belongs to that day. */
  readonly today: Today;
  /**
   * Index of the floor on show, from 0, and so also the number of floors already passed.
   */
  at: number;
}
interface Today {
  runs: number;
}

const stateOf = (player: Player) =>
  player.part('team', (isLateGame): { best: number; run?: Run | undefined; wasInvited: boolean } => ({
    best: isLateGame ? 6 : 0,
    wasInvited: false,
  }));
const todayOf = (player: Player) => player.daily('team', (): Today => ({ runs: 0 }));
const isPaid = ({ today }: Run): boolean => today.runs < REWARDED_FIGHTS;

/**
 * One set of rooms for each world. A player without a room is sent id 0 and no members.
 */
const roomsOf = (world: World): Rooms =>
  world.part('teamRooms', () => {
    return new Rooms(world, {
      tell: (player, room) =>
        player.send(11201, { roomId: room?.id ?? 0, members: room ? membersOf(room) : null }),
      invite: (player, { id }, { name }) => player.send(11202, { roomId: id, name }),
      start: ({ members }) => start(world, members),
    });
  });

function send(player: Player): void {
  player.send(11208, { best: stateOf(player).best, left: REWARDED_FIGHTS - todayOf(player).runs });
}

// ---- the run ----

function start(world: World, members: readonly Person[]): void {
  const players = playersAmong(world, members);
  const level = Math.max(...players.map(totalLevelOf));
  // Growth is added per layer, not compounded: the layer with id 2 gives its monsters 1 + 0.35 * 2
  // = 1.7 times the hp and 0.6 + 0.16 * 2 = 0.92 times the attack. A monster alone on its layer
  // counts as a boss, here with 6.8 and 1.472.
  const waves = layers.map(({ id, monsters }) =>
    monsters.map((rowId) => {
      const boss = monsters.length === 1 ? BOSS : { hp: 1, att: 1 };
      return monsterOf(rowId, level, {
        hp: boss.hp * (1 + GROWTH.hp * id),
        att: boss.att * (0.6 + GROWTH.att * id),
      });
    }),
  );
  const reports = reportsOf({ playType, attackers: members.map(combatantOf), waves }, clock.now);
  for (const player of players) {
    // The client moves the hero within the reports, so each player gets a copy.
    const run: Run = {
      members,
      reports: structuredClone(reports),
      endsAt: clock.now + runTime,
      today: todayOf(player),
      at: 0,
    };
    // `Rooms.start` deletes the room without telling anybody, so the client learns here that it is
    // gone.
    player.send(11201, { roomId: 0, members: null });
    enterPlay(player, playType);
    stateOf(player).run = run;
    sendLayer(player, run);
  }
}

/** Removes the fighters who fell on a lower floor. */
function withoutFallen(report: BattleReport): BattleReport {
  const { attacker } = report;
  if (!attacker) return report;
  const fallen = new Set((attacker.unitInfos ?? []).filter(({ hp }) => hp <= 0).map(({ id }) => id));
  const stands = ({ playerInfo }: { playerInfo: { playerId: number } | null }): boolean =>
    !fallen.has(playerInfo?.playerId ?? 0);
  // A copy, because `hurtsOf` still needs the units of the fallen in the run's own reports.
  return {
    ...report,
    attacker: {
      ...attacker,
      otherPlayers: attacker.otherPlayers?.filter(stands) ?? null,
      unitInfos: attacker.unitInfos?.filter(({ id }) => !fallen.has(id)) ?? null,
    },
  };
}

function sendLayer(player: Player, run: Run): void {
  const { reports, at } = run;
  player.send(11218, {
    report: [withoutFallen(reports[at]!)],
    layer: at,
    nowLayer: at + 1,
    reward: isPaid(run) ? bonusOf(layers[at]!.reward) : null,
  });
}

/** The members' damage on the floors that were shown. */
function hurtsOf({ members, reports, at }: Run): TeamHurt[] {
  const sums = new Map(members.map(({ id }) => [id, 0]));
  // Floors that were worked out but not reached add nothing: with `at` 2, the reports 0, 1 and 2
  // count.
  for (const { attacker, rounds } of reports.slice(0, at + 1)) {
    // What a unit with a host does is credited to the host; a unit without one stands for itself.
    const hosts = new Map(attacker?.unitInfos?.map(({ id, hostId }) => [id, hostId || id]));
    for (const { actor, skillInfo } of rounds?.flatMap(({ actions }) => actions ?? []) ?? []) {
      const owner = hosts.get(actor);
      // Actors that aren't among the attackers' units are left out.
      if (owner === undefined) continue;
      // Damage is negative in the reports: hits of -120, 30 and -50 add up to 170.
      const hurt = (skillInfo ?? []).reduce((sum, hit) => sum + Math.max(0, -hit.hurt), 0);
      sums.set(owner, (sums.get(owner) ?? 0) + hurt);
    }
  }
  return members.map(({ id, name, head, headFrame, server }) => ({
    playerId: id,
    name,
    head,
    headFrame,
    serverId: server % 1e5,
    hurt: sums.get(id) ?? 0,
  }));
}

/** Ends a run. Returns what the layers bring that the team has passed: each one's reward, and the last one's extra. */
function settle(player: Player, run: Run, layer: number): { reward: BonusData[]; extra: BonusData[] } {
  const state = stateOf(player);
  // Must be read before the run is counted below, or the last paid run of the day would bring
  // nothing.
  const passed = isPaid(run) ? layers.slice(0, layer) : [];
  // A run that passes no layer costs none of the day's paid runs.
  if (layer) {
    run.today.runs = Math.min(REWARDED_FIGHTS, run.today.runs + 1);
    countTask(player, Module.teamDungeon);
  }
  state.run = undefined;
  state.best = Math.max(state.best, layer);
  send(player);
  return {
    reward: passed.flatMap(({ reward }) => bonusOf(reward)),
    extra: bonusOf(passed.at(-1)?.extraReward ?? []),
  };
}
function finish(player: Player, run: Run, layer: number): void {
  const { reward, extra } = settle(player, run, layer);
  const rewards = grant(player, reward);
  // The extra is granted apart from `rewards`, so the message below doesn't list it.
  grant(player, extra);
  player.send(11215, {
    win: Number(layer > 0),
    layer,
    paid: Number(rewards.length > 0),
    hurts: hurtsOf(run),
    rewards,
  });
}
/** Pays a player who leaves during a run for the layers so far. He sees the rewards once he is back on the field. */
function leaveRun(player: Player): void {
  const { run } = stateOf(player);
  if (!run) return;
  // The floor on show doesn't count here, even if its report is a victory: with `at` 2, the first
  // two layers are paid.
  const { reward, extra } = settle(player, run, run.at);
  showOnceBack(player, grant(player, [...reward, ...extra]));
}

playWatchers.push((player, play) => {
  if (play !== playType) leaveRun(player);
  roomsOf(player.world).playEntered(player, play);
});

function ranksOf(world: World): TeamRecord[] {
  // Robots' records fall by one layer after every third robot, down to 1. With 10 layers, the
  // first three have 8 and the next three 7.
  const robots = world.locals.map((person, i) => ({
    person,
    value: Math.max(1, layers.length - 2 - Math.floor(i / 3)),
  }));
  return [...robots, ...playersIn(world, (player) => stateOf(player).best)]
    .filter(({ value }) => value)
    .map(({ person: { id, name, power }, value }) => ({ playerId: id, name, power, layer: value }))
    .sort((a, b) => b.layer - a.layer || b.power - a.power);
}

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  send(player);
  roomsOf(player.world).show(player);
};
export const hears: ServerModule['hears'] = {
  newDay: send,
  left(player) {
    leaveRun(player);
    roomsOf(player.world).leave(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_11200(player) {
    roomsOf(player.world).open(player);
    const state = stateOf(player);
    if (state.wasInvited) return;
    // Set before the wait, so that opening the dungeon again doesn't queue a second invitation.
    state.wasInvited = true;
    // `wanted` does nothing while the player is in a room, so he must have left the one opened
    // above by then.
    clock.after(INVITED, () => state.run || roomsOf(player.world).wanted(player));
  },
  c_11203: (player, roomId) => roomsOf(player.world).leave(player, roomId),
  c_11204(player, id) {
    const { world } = player;
    const room = roomsOf(world).ledBy(player);
    // The captain can't remove himself. If the member has already gone, `remove` returns false and
    // no message follows.
    if (!room || id === roleOf(player).id || !roomsOf(world).remove(room, id)) return;
    const removed = playerOf(world, id);
    if (removed) refuse(removed, TeamRefusal.removed);
  },
  c_11205(player) {
    const room = roomsOf(player.world).ledBy(player);
    // The room needn't be full. If its countdown is still running, it later finds the room deleted
    // and does nothing.
    if (room) roomsOf(player.world).start(room);
  },
  c_11206(player, withGuild) {
    const { world } = player;
    const from = personOf(player);
    const room = roomsOf(world).of(player);
    if (!room) return;
    const call = { from, noticeId: TeamNotice.dungeon, replaces: [String(room.id)] };
    postChat(world, call);
    if (withGuild && from.guild) postChat(world, { ...call, channel: Channel.guild });
    roomsOf(world).find(player, false);
  },
  c_11207(player, roomId, joins) {
    // A player who declines gets no answer, and neither does one who joins: `joinBy` then returns
    // `undefined`.
    const obstacle = joins && roomsOf(player.world).joinBy(player, roomId);
    if (obstacle) refuse(player, obstacle);
  },
  c_11209: (player, _kind, id) => roomsOf(player.world).invite(player, id),
  // Entering the other play is what ends a run still going on, through the watcher above.
  c_11210: (player) => enterPlay(player, home.playOf(player)),
  c_11211: (player) => player.send(11212, { ranks: ranksOf(player.world) }),
  c_11213: (player) => roomsOf(player.world).find(player, true),
  c_11214(player) {
    const { run } = stateOf(player);
    if (!run) return;
    // A `battleResult` of 0 is a victory.
    const isPassed = !run.reports[run.at]!.battleResult;
    const isLast = run.at + 1 >= run.reports.length || clock.now >= run.endsAt;
    // With 5 reports and `at` 4, a victory ends the run with layer 5 and a defeat with layer 4.
    // When the time is over, a floor just won still counts.
    if (!isPassed || isLast) return finish(player, run, run.at + Number(isPassed));
    run.at++;
    sendLayer(player, run);
  },
};
