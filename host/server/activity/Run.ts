import type { ActivityKey } from '#activity/ActivityType';
import type { NodeCfg } from '#activity/records/rows';
import type { CostSource } from '#core/items/costs';
import { Registry } from '#core/Registry';
import type { Player } from '../../Player.ts';
import type { Offer, Payment } from '../../Server.ts';
import { clock } from '../../world/clock.ts';
import type { Deed } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { sendCrossActivities } from './crossActivities.ts';
import { allPlans, type Plan, recordsOf, textsOf, timesOf } from './plans.ts';

/** What a player has done in an activity. The client gets all of it. */
export interface Progress {
  /** The state of each row's reward, by row id. */
  states: Record<number, number>;
  /** How often each row was bought or claimed, by row id. */
  counts: Record<number, number>;
  rechargeNum?: number;
  consumeNum?: number;
  finishDay?: number;
  remainNum?: number;
  myRankValue?: number;
}

/** What the server does for a kind of activity. After each of these the client is told what has changed. */
export interface Rules<C extends NodeCfg = NodeCfg> {
  /** Answers `c_5805`. */
  operate?(run: Run<C>, subId: number, op: number, kind: number): void;
  /** Further fields for the message to the client, besides the progress. */
  content?(run: Run<C>): object;
  /** Gives the late-game player some progress, and something to claim. */
  setLateGame?(run: Run<C>): void;
  /** The offers for money; see `rowOffers`. */
  offers?(run: Run<C>): readonly Offer[];
  /** Takes what belongs to the player and wasn't claimed. When the activity ends, a mail brings it. */
  takeLeft?(run: Run<C>): readonly CostSource[];
  /** Called for each payment. Like `spent` and `task`, it is only called while the activity is played. */
  paid?(run: Run<C>, payment: Payment): void;
  spent?(run: Run<C>, diamonds: number): void;
  task?(run: Run<C>, deed: Deed, times: number): void;
}

const rules = new Registry<string, Rules>('Rule of activities');

/** Adds the rules for a kind of activity. With `moduleId`, they only apply to the activities in that hall. */
export function addRules<C extends NodeCfg>(type: ActivityKey, own: Rules<C>, moduleId?: number): void {
  rules.add(moduleId ? `${type}_${moduleId}` : type, own);
}

/** The ids of the activities that were ended before their time. */
export const endedOn = ({ world }: Player): Set<number> => world.part('activity', () => new Set<number>());

/** The first days of the activities that a test has begun, by their ids. */
const begunOn = (world: World): Map<number, number> => world.part('begun activities', () => new Map());

/**
 * Starts all activities of a hall as if they had begun two days ago, and ends those that an earlier call has started.
 */
export function beginHall(world: World, moduleId: number): number {
  const begun = begunOn(world);
  const playing = world.enteredPlayers;
  for (const player of playing) {
    const over = runsOf(player).filter(({ plan }) => begun.has(plan.id) && plan.moduleId !== moduleId);
    const promotions = over.map(({ plan }) => ({ id: plan.id, content: '{"closed":true}' }));
    if (promotions.length) player.send(5802, { promotions });
  }
  begun.clear();
  const plans = allPlans().filter((plan) => plan.moduleId === moduleId);
  for (const plan of plans) if (!isOn(plan)) begun.set(plan.id, clock.day - 2);
  for (const player of playing) sendAll(player);
  return plans.length;
}

function inWorld(world: World, plan: Plan): Plan {
  const startDay = begunOn(world).get(plan.id);
  return startDay === undefined ? plan : { ...plan, startDay };
}
function isOn(plan: Plan, time = clock.now): boolean {
  const { start, last } = timesOf(plan);
  return start <= time && time < last;
}

/** A late-game player has a head start in what he finds on his first day. Later activities begin as for everybody. */
const isFirstLateDay = (player: Player): boolean =>
  player.daily('activities', (isLateGame) => ({ isLateGame })).isLateGame;

/** One player in one activity. */
export class Run<C extends NodeCfg = NodeCfg> {
  readonly rules: Rules;
  readonly progress: Progress;

  constructor(
    readonly player: Player,
    readonly plan: Plan,
  ) {
    const { activityType, moduleId } = plan;
    this.rules = rules.get(`${activityType}_${moduleId}`) ?? rules.get(activityType) ?? {};
    this.progress = this.part('progress', () => ({ states: {}, counts: {} }));
    const visit = player.part(`activity ${plan.id}`, () => ({ wantsHeadStart: isFirstLateDay(player) }));
    if (!visit.wantsHeadStart || !isOn(plan)) return;
    visit.wantsHeadStart = false;
    this.rules.setLateGame?.(this);
  }

  /** A state of its own for this activity and player. It starts anew each day if the activity does. */
  part<T extends object>(name: string, make: () => T): T {
    return this.player[this.plan.dailyReset ? 'daily' : 'part'](`activity ${this.plan.id} ${name}`, make);
  }

  get rows(): readonly C[] {
    return this.plan.rows as readonly C[];
  }
  row(id: number): C | undefined {
    return this.rows.find((row) => row.id === id);
  }

  /** The day of the activity, from 1 on. */
  get day(): number {
    return clock.daySince(timesOf(this.plan).start);
  }
  get isClosed(): boolean {
    return endedOn(this.player).has(this.plan.id);
  }
  /** False once the play is over, when rewards can only be claimed. */
  get isPlayed(): boolean {
    return this.isPlayedAt(clock.now);
  }
  isPlayedAt(time: number): boolean {
    return !this.isClosed && time < timesOf(this.plan).end;
  }

  /** Whether rewards can still be claimed. */
  get isOn(): boolean {
    return !this.isClosed && isOn(this.plan);
  }

  get content(): string {
    return JSON.stringify({ ...this.progress, ...this.rules.content?.(this), closed: this.isClosed });
  }
  send(): void {
    sendRuns(this.player, [this]);
  }
}

/** The activities that had begun and could still be claimed at that time; all, or those of one kind. */
export function runsOf<C extends NodeCfg>(player: Player, type?: ActivityKey, time = clock.now): Run<C>[] {
  return allPlans()
    .filter(({ activityType }) => !type || activityType === type)
    .map((plan) => inWorld(player.world, plan))
    .filter((plan) => isOn(plan, time))
    .map((plan) => new Run<C>(player, plan));
}
/** The activities that have begun, including those that are over. */
export const begunRuns = (player: Player): Run[] =>
  allPlans()
    .map((plan) => inWorld(player.world, plan))
    .filter((plan) => timesOf(plan).start <= clock.now)
    .map((plan) => new Run(player, plan));

export function sendRuns(player: Player, runs: readonly Run[]): void {
  const activities = runs.flatMap(({ plan, content }) => {
    const { start, end, last } = timesOf(plan);
    return plan.promotion
      ? []
      : { id: plan.id, startTime: start, endTime: end, rewardTime: last, recordTime: clock.now, content };
  });
  const promotions = runs
    .filter(({ plan }) => plan.promotion)
    .map(({ plan, content }) => ({ id: plan.id, content }));
  if (activities.length) player.send(4204, { activities });
  if (promotions.length) player.send(5802, { promotions });
}

/** The definitions of the promotions first, then the player's part in everything. */
export function sendAll(player: Player): void {
  const runs = runsOf(player);
  const records = recordsOf(runs.map(({ plan }) => plan));
  if (records.activityTimerOM) player.send(5801, { texts: textsOf(records) });
  sendRuns(player, runs);
  sendCrossActivities(player);
}
