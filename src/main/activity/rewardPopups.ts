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

// Each reward from an activity is shown in a popup once. Some kinds show it when a row has changed, all others when the
// server has answered the player's request.

/** In these kinds, a row shows its reward when it becomes claimed, with or without a request. */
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
/** In these kinds, a row shows its reward when its count of purchases rises: packs are never claimed separately. */
const WHEN_COUNTED: ReadonlySet<ActivityKey> = new Set([
  'FestivalGift',
  'GoldOrChargeGift',
  'openServiceGift',
] as const);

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
    // The fund's row with a type is the purchase itself.
    if (!WHEN_CLAIMED.has(activityType) || (activityType === 'growFund' && node.cfg.type)) return false;
    return node.state !== state && node.state === ActivityStateType.Complete;
  };
  const rewards = children
    .filter(isGained)
    .flatMap(({ cfg }: ActivityNode<PackCfg>) => costs<Pair>(cfg.giftReward ?? cfg.reward));
  showActivityRewards(rewards, activityType === 'requiteGift');
}

// ---- requests ----

/** For kinds whose panels show the rewards themselves, such as draws: `gains: shownByPanel`. */
export const shownByPanel = (): undefined => undefined;

/** The rewards of a request. Undefined if they are shown when the row changes. */
export function gainsOf(node: ActivityNode, op: number, kind: number): CostSource {
  const { activityType, cfg } = node;
  if (WHEN_CLAIMED.has(activityType) || WHEN_COUNTED.has(activityType)) return undefined;
  const { gains } = ActivityChecker.kindOf(activityType);
  return gains ? gains(node, op, kind) : cfg.reward;
}

/** After this time, an update of the activity doesn't count as the answer to a request. */
const LONGEST_ANSWER_MS = 30_000;
interface Awaited {
  readonly gains: readonly Pair[];
  readonly content: string;
  readonly sentAt: number;
}
const awaited = new WeakMap<DataActivity, Awaited>();

/** Remembers the rewards of a request, to show them with the server's answer. */
export function awaitGains(activity: DataActivity, gains: CostSource): void {
  awaited.set(activity, { gains: costs<Pair>(gains), content: activity.content, sentAt: getTimer() });
}
/**
 * Called for each update of an activity. After a refusal, the server sends the same content again: nothing is shown.
 */
export function showAwaitedGains(activity: DataActivity): void {
  const request = awaited.get(activity);
  if (!request) return;
  awaited.delete(activity);
  const isAnswer = activity.content !== request.content && getTimer() < request.sentAt + LONGEST_ANSWER_MS;
  if (isAnswer) showActivityRewards(request.gains);
}
