import { getTimer } from '#engine';
import { costs, type CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { ActivityChecker } from './ActivityChecker.ts';
import { type ActivityKey, ActivityStateType } from './ActivityType.ts';
import type { ActivityNode } from './records/ActivityNode.ts';
import type { DataActivity } from './records/DataActivity.ts';
import type { NodeCfg } from './records/rows.ts';

// Whatever the player gets from an activity is shown once: for some kinds when a row has changed, for all others when the
// server has answered the player's request.

/** Rows of these show their reward when they become claimed, whatever the reason. */
const WHEN_CLAIMED: ReadonlySet<ActivityKey> = new Set([
  'rookiesBuy',
  'openBoss',
  'dayfanli',
  'dayleichong',
  'mergeTotalCharge',
  'lianchongfanli',
  'leichongfanli',
  'ManyCharge',
  'ManyConsumeGold',
  'growFund',
  'requiteGift',
  'GoddessBuyGift',
] as const);
/** Packs of these are handed over at once, also for money, so each one that is counted shows its reward. */
const WHEN_COUNTED: ReadonlySet<ActivityKey> = new Set([
  'FestivalGift',
  'GoldOrChargeGift',
  'openServiceGift',
] as const);

/** Shows what the player has got from an activity. */
export function showActivityRewards(rewards: readonly Pair[], flag = false): void {
  // Only the server knows what a group such as "REWARD:1" has brought.
  const items = rewards.filter(({ key }) => typeof key === 'number');
  if (!items.length) return;
  const layoutOffset = { horizontalCenter: 0, top: 180 };
  ui.popup(AlertRwdGetView, { params: [items, null, flag], hideCloseImg: true, layoutOffset });
}

// ---- rows that have changed ----

interface PackCfg extends NodeCfg {
  readonly giftReward?: CostSource;
}
interface RowBefore {
  readonly state: number;
  readonly progress: number;
}
export const rowsNow = ({ children }: DataActivity): Map<ActivityNode, RowBefore> =>
  new Map(children.map((node) => [node, { state: node.state, progress: node.progress }]));

export function showGainsSince(
  { activityType, children }: DataActivity,
  before: ReadonlyMap<ActivityNode, RowBefore>,
): void {
  const isGained = (node: ActivityNode): boolean => {
    const { state, progress } = before.get(node) ?? node;
    if (WHEN_COUNTED.has(activityType)) return node.progress > progress;
    // The other rows of a fund are its purchase.
    if (!WHEN_CLAIMED.has(activityType) || (activityType === 'growFund' && node.cfg.type)) return false;
    return node.state !== state && node.state === ActivityStateType.Complete;
  };
  const rewards = children
    .filter(isGained)
    .flatMap(({ cfg }: ActivityNode<PackCfg>) => costs<Pair>(cfg.giftReward ?? cfg.reward));
  showActivityRewards(rewards, activityType === 'requiteGift');
}

// ---- requests ----

/** For kinds whose panels show what was won, as they do for draws: `gains: shownByPanel`. */
export const shownByPanel = (): undefined => undefined;

/** What a request for a row brings, unless the row's change shows that. */
export function gainsOf(node: ActivityNode, op: number, kind: number): CostSource {
  const { activityType, cfg } = node;
  if (WHEN_CLAIMED.has(activityType) || WHEN_COUNTED.has(activityType)) return undefined;
  const { gains } = ActivityChecker.kindOf(activityType);
  return gains ? gains(node, op, kind) : cfg.reward;
}

/** Milliseconds after which an activity's news is no answer to the request any more. */
const LONGEST_ANSWER = 30_000;
interface Awaited {
  readonly gains: readonly Pair[];
  readonly content: string;
  readonly sentAt: number;
}
const awaited = new WeakMap<DataActivity, Awaited>();

/** The player asks for these. */
export function awaitGains(activity: DataActivity, gains: CostSource): void {
  awaited.set(activity, { gains: costs<Pair>(gains), content: activity.content, sentAt: getTimer() });
}
/** News of an activity has come. A refusal brings what the client knows already. */
export function showAwaitedGains(activity: DataActivity): void {
  const request = awaited.get(activity);
  if (!request) return;
  awaited.delete(activity);
  const isAnswer = activity.content !== request.content && getTimer() < request.sentAt + LONGEST_ANSWER;
  if (isAnswer) showActivityRewards(request.gains);
}
