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
import { personOf } from '../world/people.ts';
import { doneToday } from '../world/tasks.ts';
import { grant } from './bag.ts';
import { postChat, refuse } from './chat.ts';
import { roleOf } from './login.ts';
import { mailLeftovers, mailUnclaimed } from './mail.ts';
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

interface Pair {
  readonly other: Person;
  /** The tasks that the player has done for this pair. */
  own: number;
  /** The tasks that the other one has done. */
  others: number;
  readonly claimed: number[];
}
interface State {
  /** The side that a tester has set. */
  chosenSide?: number;
  /** The player's side while he has a relation, even if his job stage would make him a master. */
  side?: number | undefined;
  pairs: Pair[];
  applicants: Person[];
  asked: number[];
  batch: number;
  waitUntil: number;
  wallUntil: number;
  callUntil: number;
}

const stateOf = (player: Player): State =>
  player.part('teacher', (isLateGame) => {
    const [first, second] = player.world.locals.slice(-8);
    const pairs = [
      { other: first!, own: 10, others: 8, claimed: [1] },
      { other: second!, own: 4, others: 2, claimed: [] },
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
    const take = (): CostSource[] => pairTasks.flatMap((row) => takeTask(player, row));
    mailLeftovers(player, { title: '师徒任务奖励', take });
    // In the middle of his first day, a late-game player has already done the first task.
    return { claimed: [] as number[], hasDoneFirst: isLateGame };
  });

const sideOf = (player: Player): number =>
  stateOf(player).chosenSide ??
  stateOf(player).side ??
  (roleOf(player).reinStage >= MASTER_STAGE ? MASTER : PUPIL);
const mastersOf = ({ world }: Player): Person[] => world.locals.slice(0, 2 * MASTERS_SHOWN);

export const masterOf = (player: Player): Person | undefined =>
  sideOf(player) === PUPIL ? stateOf(player).pairs[0]?.other : undefined;

/** The milestones that both of a pair have reached and whose rewards the player hasn't claimed. */
const claimableOf = ({ own, others, claimed }: Pair) =>
  milestones.filter(({ id, need }) => !claimed.includes(id) && Math.min(own, others) >= need);

function relationOf({ other, own, others, claimed }: Pair, side: number): TeacherRelation {
  const { id, head, headFrame, name, power } = other;
  const [masterTaskNum, pupilTaskNum] = side === MASTER ? [own, others] : [others, own];
  const over = Number(claimed.length === milestones.length);
  const headInfo = { head, headFrame, name, power };
  return {
    playerId: id,
    masterTaskNum,
    pupilTaskNum,
    recList: claimed,
    over,
    headInfo,
    surface: scenePlayerOf(other),
  };
}
const relationsOf = (player: Player): TeacherRelation[] =>
  stateOf(player).pairs.map((pair) => relationOf(pair, sideOf(player)));

function sendRelations(player: Player): void {
  const [stateKey, relations] = [sideOf(player), relationsOf(player)];
  const master = (stateKey === PUPIL && relations[0]) || null;
  const fellow = { other: player.world.locals.at(-1)!, own: 9, others: 5, claimed: [] };
  player.send(10900, {
    stateKey,
    master,
    pupils: stateKey === MASTER ? relations : null,
    otherPupils: master && [relationOf(fellow, MASTER)],
    waitUntil: stateOf(player).waitUntil,
  });
}

/** A task's count of today. */
const countOf = (player: Player, { id, moduleId, need }: (typeof pairTasks)[number]): number =>
  todayOf(player).hasDoneFirst && id === 1 ? need : Math.min(need, doneToday(player, moduleId));

/** Claims a task if the player has a master or apprentice and has done it today, and returns its reward. */
function takeTask(player: Player, row: (typeof pairTasks)[number]): CostSource[] {
  const { pairs } = stateOf(player);
  if (!pairs.length || todayOf(player).claimed.includes(row.id) || countOf(player, row) < row.need) return [];
  todayOf(player).claimed.push(row.id);
  // The robots of his pairs do one task, too.
  for (const pair of pairs) [pair.own, pair.others] = [pair.own + 1, pair.others + 1];
  return [row.reward];
}

function sendTasks(player: Player): void {
  const { claimed } = todayOf(player);
  const tasks = pairTasks.map((row) => ({
    id: row.id,
    num: countOf(player, row),
    rec: Number(claimed.includes(row.id)),
  }));
  player.send(10902, { tasks });
}

function sendWall(player: Player): void {
  const { batch, asked, wallUntil } = stateOf(player);
  const onWall = wallUntil > clock.now;
  const others = mastersOf(player).slice((batch % 2) * MASTERS_SHOWN, ((batch % 2) + 1) * MASTERS_SHOWN);
  const masters = [...(onWall ? [personOf(player)] : []), ...others].map(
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
  player.send(10921, { masters, onWall: Number(onWall), cdTime: wallUntil });
}

function sendApplications(player: Player): void {
  const applications = stateOf(player).applicants.map(({ id, name, power, vipLv, head, headFrame }) => ({
    id,
    name,
    power,
    vip: vipLv,
    head,
    headFrame,
  }));
  player.send(10906, { applications });
}

/** Lets a weak robot apply to the master after a moment. */
function attract(player: Player): void {
  clock.after(ANSWER_MS, () => {
    const { pairs, applicants } = stateOf(player);
    const known = [...applicants, ...pairs.map(({ other }) => other)];
    const next = player.world.locals.findLast((person) => !known.includes(person));
    if (!next || sideOf(player) !== MASTER) return;
    applicants.push(next);
    sendApplications(player);
  });
}

function join(player: Player, other: Person): void {
  const state = stateOf(player);
  state.side = sideOf(player);
  state.pairs.push({ other, own: 0, others: 0, claimed: [] });
  sendRelations(player);
}

const mayBegin = (player: Player, side: number): boolean =>
  sideOf(player) === side && stateOf(player).waitUntil <= clock.now;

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
  task(player, deed) {
    if (pairTasks.some(({ moduleId }) => moduleId === deed)) sendTasks(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_10901(player, masterId) {
    const master = mastersOf(player).find(({ id }) => id === masterId);
    if (!master) return refuse(player, TeacherNotice.noMaster);
    if (!mayBegin(player, PUPIL)) return;
    stateOf(player).asked.push(masterId);
    refuse(player, TeacherNotice.applied);
    clock.after(ANSWER_MS, () => {
      if (mayBegin(player, PUPIL) && !masterOf(player)) join(player, master);
    });
  },
  c_10903(player, taskId) {
    const row = pairTasks.find(({ id }) => id === taskId);
    if (!stateOf(player).pairs.length) return refuse(player, TeacherNotice.unrelated);
    const [reward] = row ? takeTask(player, row) : [];
    if (!reward) return;
    player.send(10905, { rewards: grant(player, reward) });
    player.send(10909, { relations: relationsOf(player) });
    sendTasks(player);
  },
  c_10904(player, partnerId, milestoneId) {
    const pair = stateOf(player).pairs.find(({ other }) => other.id === partnerId);
    const row = pair && claimableOf(pair).find(({ id }) => id === milestoneId);
    if (!row) return;
    pair.claimed.push(row.id);
    player.send(10905, { rewards: grant(player, row.reward) });
    player.send(10909, { relations: relationsOf(player) });
  },
  c_10907(player, applicantId, accepts) {
    const state = stateOf(player);
    const applicant = state.applicants.find(({ id }) => id === applicantId);
    state.applicants = state.applicants.filter((person) => person !== applicant);
    if (!applicant || !accepts) return;
    if (state.pairs.length >= MOST_PUPILS) refuse(player, TeacherNotice.full);
    else join(player, applicant);
  },
  c_10908(player, playerId) {
    const state = stateOf(player);
    const ended = state.pairs.find(({ other }) => other.id === playerId);
    if (!ended) return;
    const pairs = state.pairs.filter((pair) => pair !== ended);
    const rewards = claimableOf(ended).map(({ reward }) => reward);
    const message = `你与${ended.other.name}的师徒关系已结束，这是你们尚未领取的奖励。`;
    mailUnclaimed(player, '师徒奖励', rewards, message);
    Object.assign(state, { pairs, asked: [], waitUntil: clock.now + PARTING_WAIT_S * 1000 });
    if (!pairs.length) state.side = undefined;
    sendRelations(player);
    sendWall(player);
  },
  c_10920(player) {
    stateOf(player).batch++;
    sendWall(player);
  },
  c_10922(player) {
    const state = stateOf(player);
    if (!mayBegin(player, MASTER) || state.wallUntil > clock.now) return;
    state.wallUntil = clock.now + NOTICE_MS;
    sendWall(player);
    clock.after(NOTICE_MS, () => sendWall(player));
    attract(player);
  },
  c_10924(player) {
    const state = stateOf(player);
    if (!mayBegin(player, MASTER)) return;
    // The client forgets its cooldown at each login, so the server checks it, too.
    if (state.callUntil > clock.now) return refuse(player, TeacherNotice.called);
    state.callUntil = clock.now + CALL_WAIT_S * 1000;
    postChat(player.world, { from: personOf(player), noticeId: TeacherNotice.call });
    attract(player);
  },
};
