/*
 * Runs the timed maze, in which players go through portals from floor 1 towards the last floor,
 * beat guards and open boxes. The progress is kept per player for one run and is rebuilt by
 * `stateOf` as soon as the run's end time changes. Doors and boxes aren't stored: they are worked
 * out from the floor number and the sets in the state whenever they are sent or checked. Requests
 * are checked against that same picture, and `climb` then moves the player into the shared scene
 * of the new floor and pays for floors reached for the first time.
 */
import { costs } from '#core/items/costs';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import type { Pair } from '#core/tables/config';
import { BoxState, Compass, DoorState, GREAT_BOX, type MazeBoxRow } from '#module/maze/tables';
import type { MazeBoxInfo, MazeDoorInfo } from '#protocol/maze';
import { BoxId, FLOORS, GREAT_EVERY, groupOfFloor, MazeNotice, PLACES, texts } from '../content/maze.ts';
import type { Player } from '../Player.ts';
import { enterScene, sceneNamed, sceneOf, scenesOfPlays } from '../scene/livePlays.ts';
import { equalsOf, monsterOf, totalLevelAfter } from '../scene/opponents.ts';
import { endReport, startReport } from '../scene/reportPlays.ts';
import type { SharedScene } from '../scene/SharedScene.ts';
import type { ServerModule } from '../Server.ts';
import { clock, MINUTE, SECOND } from '../world/clock.ts';
import { personOf } from '../world/people.ts';
import { constant, constantNumber, rowsById } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { grant, spend } from './bag.ts';
import { Channel, postChat, refuse } from './chat.ts';
import { isRunning, limitOf, sendHome } from './limitPlay.ts';
import { roleOf } from './login.ts';
import { playWatchers } from './player.ts';

const boxRows = rowsById('mazeBox');
const buffs = rowsById('mazeBuff');
const floors = rowsById('mazeFloor');

/** A player who has left between the first and the last floor can't come back for this time. */
const WAIT = constantNumber(2301) * SECOND;
/**
 * Two numbers joined by a colon: the VIP level needed, then how many exit compasses it gives each
 * day.
 */
const PRIVILEGE = constant(2302).split(':').map(Number);
/**
 * The time limit of a floor's scene when the maze isn't running and there is no end time to count
 * down to.
 */
const USUAL_RUN = 30 * MINUTE;
/** Guards are heroes of a share of the player's strength, which grows from floor to floor. */
const GUARDS = { first: 701, kinds: 10, share: 0.3, perFloor: 0.02 };
const GRAND_PRIZE = '1:500,1103:3';
/** How many floors each kind of portal leads up. A guarded one leads up two. */
const UP = { on: 1, back: -1, guarded: 2 } as const;

interface State {
  /** The end of the run to which this state belongs. */
  run: number;
  floor: number;
  /**
   * The highest floor reached in this run. Going back down doesn't lower it, which keeps `climb`
   * from paying for a floor twice.
   */
  best: number;
  /** Portals that were gone through, and guards who were beaten, as "floor idx". */
  known: Set<string>;
  /**
   * The floors whose guard is beaten. This opens the guarded portal and also unseals the great box
   * there.
   */
  beaten: Set<number>;
  /**
   * How many times each small box was picked, by box index. The number sets the price of the next
   * pick.
   */
  picks: Map<number, number>;
  /**
   * The floors, not the box indexes, whose great box was opened.
   */
  opened: Set<number>;
  mayEnterAt: number;
  speed: { buffId: number; endTime: number };
}
/**
 * The end time of the current run serves as its identity; 0 stands for no run.
 */
const runOf = (player: Player): number =>
  isRunning(player.world, LimitType.maze) ? limitOf(player.world, LimitType.maze)!.time : 0;
const fresh = (run: number): State => ({
  run,
  floor: 1,
  best: 1,
  known: new Set(),
  beaten: new Set(),
  picks: new Map(),
  opened: new Set(),
  mayEnterAt: 0,
  speed: { buffId: 0, endTime: 0 },
});
/**
 * Fetch the state anew in each request: when the run changes, the whole object is replaced, and a
 * reference kept from before no longer belongs to the player's progress.
 */
function stateOf(player: Player): State {
  const own = player.part('maze', () => ({ state: fresh(runOf(player)) }));
  // Every run begins at the entrance.
  if (own.state.run !== runOf(player)) own.state = fresh(runOf(player));
  return own.state;
}
const todayOf = (player: Player) => player.daily('maze', () => ({ hasGift: false }));

// ---- what there is on a floor ----

type Way = keyof typeof UP;
/** Which portal leads where differs from floor to floor. */
function wayOf(floor: number, idx: number): Way {
  // Three neighbouring indexes always give three different ways. On floor 1 the sums are 2, 3 and
  // 4, so door 0 is guarded, door 1 leads on and door 2 leads back.
  const ways: readonly Way[] = ['on', 'back', 'guarded'];
  return ways[(idx + floor * 2 + Math.floor(floor / 3)) % ways.length]!;
}
function doorsOf({ floor, known, beaten }: State): MazeDoorInfo[] {
  // Nothing leads away from the last floor.
  if (floor >= FLOORS) return [];
  return PLACES.doors.map(({ x, y }, idx) => {
    const way = wayOf(floor, idx);
    // A portal's kind stays hidden until the player has tried it on this floor.
    const isKnown = known.has(`${floor} ${idx}`);
    const guard = beaten.has(floor) ? DoorState.open : DoorState.guarded;
    const state = !isKnown ? DoorState.unknown : way === 'guarded' ? guard : DoorState[way];
    return { idx, x, y, state };
  });
}
/** A box's index tells its floor, and whether it is the great one. */
const indexOf = (floor: number, isGreat: boolean): number => floor * 2 + Number(isGreat);
/**
 * Lists the boxes of the player's present floor only, so a request with the index of a box on
 * another floor finds nothing. The small box is there on each floor and stays ready, however often
 * it is picked.
 */
function boxesOf({ floor, picks, opened, beaten }: State): MazeBoxInfo[] {
  const small = indexOf(floor, false);
  const id = floor % 2 ? BoxId.wood : BoxId.silver;
  const boxes: MazeBoxInfo[] = [
    { index: small, id, pickNum: picks.get(small) ?? 0, ...PLACES.box, state: BoxState.ready },
  ];
  if (floor % GREAT_EVERY) return boxes;
  // The last floor has no portals and so no guard to beat, which is why its great box is never
  // sealed.
  const isFree = beaten.has(floor) || floor >= FLOORS;
  const state = opened.has(floor) ? BoxState.opened : isFree ? BoxState.ready : BoxState.sealed;
  return [...boxes, { index: indexOf(floor, true), id: BoxId.great, pickNum: 0, ...PLACES.greatBox, state }];
}
const isAtEnd = ({ floor }: State): boolean => floor === 1 || floor >= FLOORS;

function sendFloor(player: Player): void {
  const state = stateOf(player);
  const { floor, best } = state;
  player.send(7702, {
    floor,
    best,
    isFloor: Number(isAtEnd(state)),
    doors: doorsOf(state),
    boxes: boxesOf(state),
  });
}

// ---- from floor to floor ----

function sceneOfFloor(player: Player, floor: number): SharedScene {
  const { world } = player;
  // The name holds only the floor, so players on the same floor share one scene. What depends on a
  // single player has to be sent in `entered`.
  return sceneNamed(world, `maze ${floor}`, () => ({
    playType: Play.maze,
    group: groupOfFloor(floor),
    peaceful: true,
    robots: equalsOf(player, 3)
      .slice(floor % 3)
      .map((person) => ({ person })),
    timeLimit: isRunning(world, LimitType.maze) ? runOf(player) - clock.now : USUAL_RUN,
    entered(_scene, hero) {
      sendFloor(hero.player!);
      hero.player!.send(7714, stateOf(hero.player!).speed);
    },
    ended: (scene) => sendHome(scene, MazeNotice.over),
  }));
}
scenesOfPlays[Play.maze] = (player) => sceneOfFloor(player, stateOf(player).floor);
const isInMaze = (player: Player): boolean => sceneOf(player)?.description.playType === Play.maze;

/** The prize for a player who reaches the last floor: only the first one of a server in each run gets it. */
function prizeOf(player: Player): string {
  // Starts at -1, which is no run's end time, so the first winner is always accepted.
  const winner = player.world.part('mazeWinner', () => ({ run: -1 }));
  const { run } = stateOf(player);
  if (winner.run === run) return '';
  winner.run = run;
  postChat(player.world, { noticeId: MazeNotice.first, replaces: [personOf(player).name] });
  return GRAND_PRIZE;
}

function climb(player: Player, floor: number): void {
  const state = stateOf(player);
  const before = state.best;
  // Keeps the floor between 1 and the last one: the portal back on floor 1 leads to floor 1 again,
  // and a guarded portal just below the top can't overshoot.
  state.floor = Math.min(Math.max(1, floor), FLOORS);
  state.best = Math.max(before, state.floor);
  enterScene(player, sceneOfFloor(player, state.floor));
  // Pays for each floor above the old best, including one that was skipped. With a best of 4, a
  // guarded portal from floor 4 to 6 pays for 5 and 6; going back to 5 and up again pays nothing.
  for (let reached = before + 1; reached <= state.best; reached++) {
    const reward = floors.get(reached)?.reward;
    if (!reward) continue;
    const prize = reached === FLOORS ? prizeOf(player) : '';
    player.send(7712, { floor: reached, rewards: grant(player, [...reward, ...costs<Pair>(prize)]) });
  }
}

function fightGuard(player: Player): void {
  const state = stateOf(player);
  const { floor } = state;
  const { first, kinds, share, perFloor } = GUARDS;
  // Solves power = 192 × level^1.4 for the level, which is at least 1. A power of 192 gives 1, and
  // about 4823 gives 10.
  const level = totalLevelAfter(Math.max(1, Math.round((personOf(player).power / 192) ** (1 / 1.4))));
  // On floor 5 this is 0.3 + 0.02 × 5 = 0.4, so the guard has 0.4 as his attack factor and 0.8 for
  // his health.
  const strength = share + perFloor * floor;
  startReport(player, {
    playType: Play.maze,
    stays: true,
    waves: [[monsterOf(first + (floor % kinds), level, { att: strength, hp: 2 * strength })]],
    // Uses the state and floor from the start of the fight. Winning only opens the portal; the
    // player must go through it again to climb.
    result(win) {
      if (win) state.beaten.add(floor);
      refuse(player, win ? MazeNotice.won : MazeNotice.lost);
      sendFloor(player);
    },
  });
}

/**
 * Whether the player is in the maze. If he leaves it between the first and the last floor, he can't come back at
 * once, unless he has lost his connection.
 */
const stayOf = (player: Player) => player.part('mazeStay', () => ({ isThere: false }));

// ---- messages ----

export const hears: ServerModule['hears'] = {
  left(player) {
    // Cleared on a lost connection, so that the watcher below no longer sees a departure from the
    // maze and sets no wait.
    stayOf(player).isThere = false;
  },
};
playWatchers.push((player, playType) => {
  // Reacts only to the step out of the maze. Moving between floors keeps the same play type and
  // returns early.
  const own = stayOf(player);
  const wasThere = own.isThere;
  own.isThere = playType === Play.maze;
  if (!wasThere || own.isThere) return;
  // After the end of a run this is already a fresh state on floor 1, so being sent home then
  // causes no wait.
  const state = stateOf(player);
  if (!isAtEnd(state)) state.mayEnterAt = clock.now + WAIT;
});

function openBox(player: Player, row: MazeBoxRow, index: number, pickNum: number): void {
  // A great box gives its whole pool; another box gives one entry, each with the same chance.
  const reward =
    row.type === GREAT_BOX
      ? row.rewardPool
      : [row.rewardPool[Math.floor(Math.random() * row.rewardPool.length)]!];
  player.send(7708, { index, pickNum, bonus: grant(player, reward) });
}

export const answers: ServerModule['answers'] = {
  c_7701(player) {
    if (!isRunning(player.world, LimitType.maze)) return refuse(player, MazeNotice.closed);
    const state = stateOf(player);
    // Rounded up to whole seconds, so a remaining 0.2 seconds still refuses with 1. The initial 0
    // gives a negative number and lets the player in.
    const wait = Math.ceil((state.mayEnterAt - clock.now) / SECOND);
    if (wait > 0) return refuse(player, MazeNotice.wait, wait);
    if (isInMaze(player)) return;
    const today = todayOf(player);
    const [level = 0, count = 0] = PRIVILEGE;
    // Comes after the refusals, so the daily gift is only used up by a player who really enters.
    if (!today.hasGift && roleOf(player).vipLv >= level) {
      grant(player, `${Compass.exit}:${count}`);
      today.hasGift = true;
    }
    countTask(player, Module.maze);
    enterScene(player, sceneOfFloor(player, state.floor));
  },
  c_7704(player, idx) {
    const state = stateOf(player);
    const { floor, known, beaten } = state;
    // Besides a player outside the maze, this stops an index without a portal, and any index on
    // the last floor.
    if (!isInMaze(player) || !doorsOf(state)[idx]) return sendFloor(player);
    known.add(`${floor} ${idx}`);
    const way = wayOf(floor, idx);
    if (way === 'guarded' && !beaten.has(floor)) {
      // The floor is sent before the fight so that the portal already shows as guarded.
      sendFloor(player);
      fightGuard(player);
    } else climb(player, floor + UP[way]);
  },
  c_7705(player, index) {
    const state = stateOf(player);
    const box = boxesOf(state).find((one) => one.index === index);
    if (!isInMaze(player) || box?.id !== BoxId.great || box.state !== BoxState.ready)
      return sendFloor(player);
    // Recorded before the floor is sent, so the box appears as opened and can't be opened again.
    state.opened.add(state.floor);
    sendFloor(player);
    openBox(player, boxRows.get(box.id)!, index, 0);
  },
  c_7706(player, index) {
    const state = stateOf(player);
    const box = boxesOf(state).find((one) => one.index === index);
    const row = boxRows.get(box?.id ?? 0);
    if (!isInMaze(player) || !box || !row || row.type === GREAT_BOX) return sendFloor(player);
    // The first pick is free. The second costs the first entry of the list, the third the second,
    // and once the list runs out its last entry applies to all further picks.
    const price = box.pickNum ? (row.cost[box.pickNum - 1] ?? row.cost.at(-1)!) : undefined;
    if (price && !spend(player, [price])) return sendFloor(player);
    state.picks.set(index, box.pickNum + 1);
    openBox(player, row, index, box.pickNum + 1);
  },
  c_7707(player, compass) {
    const state = stateOf(player);
    const doors = doorsOf(state);
    // Takes the first box that is still untouched. The great box always has a pick number of 0, so
    // its state must be checked too; a sealed one still counts.
    const box = boxesOf(state).find(({ pickNum, state: now }) => !pickNum && now !== BoxState.opened);
    const target = compass
      ? box && { idx: box.index, x: box.x, y: box.y }
      : doors.find(({ idx }) => wayOf(state.floor, idx) === 'on');
    // Checked before paying, so no compass is lost when there is nothing to find.
    if (!isInMaze(player) || !target) return refuse(player, MazeNotice.noTarget);
    if (!spend(player, `${compass ? Compass.box : Compass.exit}:1`)) return;
    player.send(7710, { idx: target.idx, x: target.x, y: target.y });
  },
  c_7709: (player) => endReport(player, Play.maze),
  c_7711(player, guildOnly) {
    const state = stateOf(player);
    // The portal on only has this state once the player has gone through it, so he must have come
    // back to this floor to tell others the way.
    const door = doorsOf(state).find((one) => one.state === DoorState.on);
    if (!door) return;
    const from = personOf(player);
    const name = [texts.mazeWest, texts.mazeEast, texts.mazeNorth][door.idx]!;
    postChat(player.world, {
      from,
      channel: guildOnly && from.guild ? Channel.guild : Channel.world,
      noticeId: MazeNotice.way,
      replaces: [String(state.floor), name],
    });
  },
  c_7716(player, buffId) {
    const state = stateOf(player);
    const buff = buffs.get(buffId);
    // Paying comes last in the condition, so an unknown buff or a player outside the maze costs
    // nothing. A new buff replaces the running one and its remaining time.
    if (buff && isInMaze(player) && spend(player, [buff.cost]))
      state.speed = { buffId, endTime: clock.now + buff.duration * MINUTE };
    player.send(7714, state.speed);
  },
};
