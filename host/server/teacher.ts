import type { CostSource } from '#core/items/costs';
import type { TeacherRelation, TeacherWallEntry } from '#protocol/teacher';
import {
  CALL_WAIT_S,
  milestones,
  MOST_PUPILS,
  pairTasks,
  PARTING_WAIT_S,
  TeacherNotice,
} from '../content/teacher.ts';
import type { Player } from '../Player.ts';
import { scenePlayerOf } from '../scene/combatants.ts';
import type { ServerModule } from '../Server.ts';
import { type Person, totalLevel } from '../world/Person.ts';
import { clock } from '../world/clock.ts';
import { findPerson, personOf, playerOf, playersAmong } from '../world/people.ts';
import { doneToday } from '../world/tasks.ts';
import { grant } from './bag.ts';
import { hasBlocked, postChat, refuse } from './chat.ts';
import { roleOf } from './login.ts';
import { mailLeftovers, mailUnclaimed, postMail } from './mail.ts';
import { testSetters } from './player.ts';

const [PUPIL, MASTER] = [1, 2];
/** The job stage from which a player is a master. */
const MASTER_STAGE = 3;
/** How many masters the wall shows at a time. */
const MASTERS_SHOWN = 8;
/** How long robots take to answer. */
const ANSWER_MS = 3000;
/** How long a notice stays on the wall. */
const NOTICE_MS = 600_000;
/** The title of mails with the rewards of tasks that nobody has claimed. */
const TASK_MAIL = '师徒任务奖励';

/** One of a pair, with the number of tasks that he has done for it and the milestones that he has claimed. */
interface Member {
  readonly id: number;
  tasks: number;
  readonly claimed: number[];
}
/** A master and his apprentice. Two players share the object. */
interface Pair {
  readonly master: Member;
  readonly pupil: Member;
}
interface State {
  /** The side that a tester has set. */
  chosenSide?: number;
  pairs: Pair[];
  /** The ids of the players who want to become apprentices of this one. */
  applicants: number[];
  /** The ids of the masters to whom this player has applied. */
  asked: number[];
  batch: number;
  waitUntil: number;
  wallUntil: number;
  callUntil: number;
}

const memberOf = (id: number, tasks = 0, claimed: number[] = []): Member => ({ id, tasks, claimed });

const stateOf = (player: Player): State =>
  player.part('teacher', (isLateGame) => {
    const { id } = roleOf(player);
    const [first, second] = player.world.locals.slice(-8);
    const pairs = [
      { master: memberOf(id, 10, [1]), pupil: memberOf(first!.id, 8) },
      { master: memberOf(id, 4), pupil: memberOf(second!.id, 2) },
    ];
    return {
      pairs: isLateGame ? pairs : [],
      applicants: [],
      asked: [],
      batch: 0,
      waitUntil: 0,
      wallUntil: 0,
      callUntil: 0,
    };
  });
const todayOf = (player: Player) =>
  player.daily('teacher', (isLateGame) => {
    mailLeftovers(player, { title: TASK_MAIL, take: () => takeTasks(player) });
    // In the middle of his first day, a late-game player has already done the first task.
    return { claimed: [] as number[], hasDoneFirst: isLateGame };
  });

/** An apprentice with a master stays on his side, even if his job stage would make him a master. */
function sideOf(player: Player): number {
  const { chosenSide, pairs } = stateOf(player);
  const { id, reinStage } = roleOf(player);
  const isMaster = pairs[0] ? pairs[0].master.id === id : reinStage >= MASTER_STAGE;
  return chosenSide ?? (isMaster ? MASTER : PUPIL);
}
const mastersOf = ({ world }: Player): Person[] => world.locals.slice(0, 2 * MASTERS_SHOWN);

export function masterOf(player: Player): Person | undefined {
  const [pair] = stateOf(player).pairs;
  return pair && sideOf(player) === PUPIL ? findPerson(player, pair.master.id) : undefined;
}

/** The player's own side of a pair, then the other one. */
const sidesOf = (player: Player, { master, pupil }: Pair): [own: Member, other: Member] =>
  master.id === roleOf(player).id ? [master, pupil] : [pupil, master];

/** The rewards of the milestones that both of a pair have reached and that the player hasn't claimed. */
function claimableOf(player: Player, pair: Pair) {
  const [{ claimed }] = sidesOf(player, pair);
  const tasks = Math.min(pair.master.tasks, pair.pupil.tasks);
  return milestones.filter(({ id, need }) => !claimed.includes(id) && tasks >= need);
}

/** A pair with the data of the member `shown`, and with the milestones that the member `claimer` has claimed. */
function relationOf(player: Player, pair: Pair, shown: Member, { claimed }: Member): TeacherRelation {
  const person = findPerson(player, shown.id)!;
  const { id, head, headFrame, name, power } = person;
  return {
    playerId: id,
    masterTaskNum: pair.master.tasks,
    pupilTaskNum: pair.pupil.tasks,
    recList: claimed,
    over: Number(claimed.length === milestones.length),
    headInfo: { head, headFrame, name, power },
    surface: scenePlayerOf(person),
  };
}
const relationsOf = (player: Player): TeacherRelation[] =>
  stateOf(player).pairs.map((pair) => {
    const [own, other] = sidesOf(player, pair);
    return relationOf(player, pair, other, own);
  });

/** The other pairs of an apprentice's master. A robot has one more apprentice. */
function otherPairsOf({ world }: Player, { master, pupil }: Pair): Pair[] {
  const played = playerOf(world, master.id);
  if (played) return stateOf(played).pairs.filter((pair) => pair.pupil !== pupil);
  return [{ master: memberOf(master.id, 9), pupil: memberOf(world.locals.at(-1)!.id, 5) }];
}

function sendRelations(player: Player): void {
  const [stateKey, relations] = [sideOf(player), relationsOf(player)];
  const [pair] = stateKey === PUPIL ? stateOf(player).pairs : [];
  const otherPairs = pair && otherPairsOf(player, pair);
  player.send(10900, {
    stateKey,
    master: pair ? relations[0]! : null,
    pupils: stateKey === MASTER ? relations : null,
    otherPupils: otherPairs?.map((other) => relationOf(player, other, other.pupil, other.pupil)) ?? null,
    waitUntil: stateOf(player).waitUntil,
  });
}

/** The players who see the pairs of this one: a master and his apprentices. */
function groupOf(player: Player): Player[] {
  const { world } = player;
  const master = playerOf(world, stateOf(player).pairs[0]?.master.id ?? 0);
  if (!master) return [player];
  const pupils = stateOf(master).pairs.map(({ pupil }) => pupil);
  return [master, ...playersAmong(world, pupils)];
}

/** A task's count of today. */
const countOf = (player: Player, { id, moduleId, need }: (typeof pairTasks)[number]): number =>
  todayOf(player).hasDoneFirst && id === 1 ? need : Math.min(need, doneToday(player, moduleId));

/** Claims a task if the player has a master or apprentice and has done it today, and returns its reward. */
function takeTask(player: Player, row: (typeof pairTasks)[number]): CostSource[] {
  const { pairs } = stateOf(player);
  if (!pairs.length || todayOf(player).claimed.includes(row.id) || countOf(player, row) < row.need) return [];
  todayOf(player).claimed.push(row.id);
  for (const pair of pairs) {
    const [own, other] = sidesOf(player, pair);
    own.tasks++;
    // A robot does one task, too.
    if (!playerOf(player.world, other.id)) other.tasks++;
  }
  groupOf(player).forEach(sendRelations);
  return [row.reward];
}
const takeTasks = (player: Player): CostSource[] => pairTasks.flatMap((row) => takeTask(player, row));

function sendTasks(player: Player): void {
  const { claimed } = todayOf(player);
  const tasks = pairTasks.map((row) => ({
    id: row.id,
    num: countOf(player, row),
    rec: Number(claimed.includes(row.id)),
  }));
  player.send(10902, { tasks });
}

/** Whether a player looks for apprentices, on the wall or in the chat. */
function seeksPupils(player: Player): boolean {
  const { pairs, wallUntil, callUntil } = stateOf(player);
  return (
    sideOf(player) === MASTER && pairs.length < MOST_PUPILS && Math.max(wallUntil, callUntil) > clock.now
  );
}

function sendWall(player: Player): void {
  const { batch, asked, wallUntil } = stateOf(player);
  const played = [...player.world.players.values()].filter(seeksPupils).map(personOf);
  const robots = mastersOf(player).slice((batch % 2) * MASTERS_SHOWN, ((batch % 2) + 1) * MASTERS_SHOWN);
  const masters = [...played, ...robots].map(
    ({ id, name, power, level, reinStage, vipLv, head, headFrame, online }): TeacherWallEntry => ({
      id,
      name,
      power,
      level: totalLevel({ level, reinStage }),
      vip: vipLv,
      head,
      headFrame,
      offlineTime: online ? 0 : clock.now - NOTICE_MS,
      asked: Number(asked.includes(id)),
    }),
  );
  player.send(10921, { masters, onWall: Number(wallUntil > clock.now), cdTime: wallUntil });
}
function sendWallToAll({ world }: Player): void {
  for (const player of world.enteredPlayers) sendWall(player);
}

function sendApplications(player: Player): void {
  const applications = stateOf(player).applicants.map((applicantId) => {
    const { id, name, power, vipLv, head, headFrame } = findPerson(player, applicantId)!;
    return { id, name, power, vip: vipLv, head, headFrame };
  });
  player.send(10906, { applications });
}
function apply(master: Player, applicantId: number): void {
  const { applicants } = stateOf(master);
  if (applicants.includes(applicantId) || hasBlocked(master, applicantId)) return;
  applicants.push(applicantId);
  sendApplications(master);
}

/** Takes back the player's applications: after a parting, another master could still accept an old one. */
function withdraw(player: Player): void {
  for (const masterId of stateOf(player).asked.splice(0)) {
    const master = playerOf(player.world, masterId);
    if (!master) continue;
    const state = stateOf(master);
    state.applicants = state.applicants.filter((id) => id !== roleOf(player).id);
    sendApplications(master);
  }
}

/** Lets a weak robot apply to the master after a moment. */
function attract(player: Player): void {
  clock.after(ANSWER_MS, () => {
    const { pairs, applicants } = stateOf(player);
    const known = [...applicants, ...pairs.map(({ pupil }) => pupil.id)];
    const next = player.world.locals.findLast(({ id }) => !known.includes(id));
    if (next && sideOf(player) === MASTER) apply(player, next.id);
  });
}

/** Makes the player the master or, on the other side, the apprentice of somebody. */
function join(player: Player, otherId: number): void {
  const ids = [roleOf(player).id, otherId];
  const [master, pupil] = (sideOf(player) === MASTER ? ids : ids.toReversed()).map((id) => memberOf(id));
  const pair: Pair = { master: master!, pupil: pupil! };
  for (const id of ids) {
    const played = playerOf(player.world, id);
    if (played) stateOf(played).pairs.push(pair);
  }
  groupOf(player).forEach(sendRelations);
}

const mayBegin = (player: Player, side: number): boolean =>
  sideOf(player) === side && !masterOf(player) && stateOf(player).waitUntil <= clock.now;

const pairWith = (player: Player, id: number): Pair | undefined =>
  stateOf(player).pairs.find((pair) => sidesOf(player, pair)[1].id === id);
const rewardsLeftOf = (player: Player, pair: Pair) =>
  claimableOf(player, pair).flatMap(({ reward }) => reward);

function sendAll(player: Player): void {
  sendRelations(player);
  sendTasks(player);
  sendWall(player);
  sendApplications(player);
}

/**
 * `test/player?account=ann&teacherSide=1` makes the player an apprentice without a master, 2 a master without
 * apprentices.
 */
testSetters['teacherSide'] = (player, side) => {
  Object.assign(stateOf(player), {
    chosenSide: side === MASTER ? MASTER : PUPIL,
    pairs: [],
    applicants: [],
    asked: [],
    waitUntil: 0,
  });
  sendAll(player);
};

export const entered: ServerModule['entered'] = sendAll;
export const hears: ServerModule['hears'] = {
  newDay: sendTasks,
  levelChanged: sendRelations,
  renamed: (player) => groupOf(player).forEach(sendRelations),
  task(player, deed) {
    if (pairTasks.some(({ moduleId }) => moduleId === deed)) sendTasks(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_10901(player, masterId) {
    const played = playerOf(player.world, masterId);
    const isMaster = played ? sideOf(played) === MASTER : mastersOf(player).some(({ id }) => id === masterId);
    if (!isMaster || played === player) return refuse(player, TeacherNotice.noMaster);
    if (!mayBegin(player, PUPIL)) return;
    stateOf(player).asked.push(masterId);
    refuse(player, TeacherNotice.applied);
    if (played) return apply(played, roleOf(player).id);
    clock.after(ANSWER_MS, () => {
      if (mayBegin(player, PUPIL)) join(player, masterId);
    });
  },
  c_10903(player, taskId) {
    const row = pairTasks.find(({ id }) => id === taskId);
    if (!stateOf(player).pairs.length) return refuse(player, TeacherNotice.unrelated);
    const [reward] = row ? takeTask(player, row) : [];
    if (!reward) return;
    player.send(10905, { rewards: grant(player, reward) });
    sendTasks(player);
  },
  c_10904(player, partnerId, milestoneId) {
    const pair = pairWith(player, partnerId);
    const row = pair && claimableOf(player, pair).find(({ id }) => id === milestoneId);
    if (!row) return;
    sidesOf(player, pair)[0].claimed.push(row.id);
    player.send(10905, { rewards: grant(player, row.reward) });
    player.send(10909, { relations: relationsOf(player) });
  },
  c_10907(player, applicantId, accepts) {
    const state = stateOf(player);
    if (!state.applicants.includes(applicantId)) return;
    state.applicants = state.applicants.filter((id) => id !== applicantId);
    const played = playerOf(player.world, applicantId);
    const isFree = !played || mayBegin(played, PUPIL);
    if (accepts && !isFree) return refuse(player, TeacherNotice.taken);
    if (accepts && state.pairs.length < MOST_PUPILS) return join(player, applicantId);
    if (accepts) refuse(player, TeacherNotice.full);
    if (!played || !isFree) return;
    stateOf(played).asked = stateOf(played).asked.filter((id) => id !== roleOf(player).id);
    const { name } = roleOf(player);
    if (played.connection) refuse(played, TeacherNotice.declined, name);
    else postMail(played, { title: '拜师申请', message: `${name}没有接受你的拜师申请。` });
    sendWall(played);
  },
  c_10908(player, playerId) {
    const ended = pairWith(player, playerId);
    if (!ended) return;
    const [group, played] = [groupOf(player), playerOf(player.world, playerId)];
    const both = played ? [player, played] : [player];
    // Without a master or apprentice, the tasks that are done already couldn't be claimed any more.
    for (const one of both)
      if (stateOf(one).pairs.length === 1) mailUnclaimed(one, TASK_MAIL, takeTasks(one));
    const message = `你与${findPerson(player, playerId)!.name}的师徒关系已结束，这是你们尚未领取的奖励。`;
    mailUnclaimed(player, '师徒奖励', rewardsLeftOf(player, ended), message);
    if (played) {
      const letter = { title: '师徒关系结束', message: `${roleOf(player).name}已与你解除师徒关系。` };
      postMail(played, { ...letter, rewards: rewardsLeftOf(played, ended) });
    }
    for (const one of both) {
      withdraw(one);
      stateOf(one).pairs = stateOf(one).pairs.filter((pair) => pair !== ended);
    }
    stateOf(player).waitUntil = clock.now + PARTING_WAIT_S * 1000;
    group.forEach(sendRelations);
    both.forEach(sendTasks);
    both.forEach(sendWall);
  },
  c_10920(player) {
    stateOf(player).batch++;
    sendWall(player);
  },
  c_10922(player) {
    const state = stateOf(player);
    if (!mayBegin(player, MASTER) || state.wallUntil > clock.now) return;
    state.wallUntil = clock.now + NOTICE_MS;
    sendWallToAll(player);
    clock.after(NOTICE_MS, () => sendWallToAll(player));
    attract(player);
  },
  c_10924(player) {
    const state = stateOf(player);
    if (!mayBegin(player, MASTER)) return;
    // The client forgets its cooldown at each login, so the server checks it, too.
    if (state.callUntil > clock.now) return refuse(player, TeacherNotice.called);
    state.callUntil = clock.now + CALL_WAIT_S * 1000;
    postChat(player.world, { from: personOf(player), noticeId: TeacherNotice.call });
    sendWallToAll(player);
    attract(player);
  },
};
