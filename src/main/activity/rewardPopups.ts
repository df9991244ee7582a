import { costs } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import type { ActivityKey } from './ActivityType.ts';
import type { ActivityNode } from './records/ActivityNode.ts';
import type { DataActivity } from './records/DataActivity.ts';

/** The kinds whose claims are shown here. The panels of all others do that themselves, or show nothing. */
const SHOWN: ReadonlySet<ActivityKey> = new Set([
  'rookiesBuy',
  'openBoss',
  'dayfanli',
  'dayleichong',
  'mergeTotalCharge',
  'lianchongfanli',
  'leichongfanli',
  'ManyCharge',
  'ManyConsumeGold',
  'FestivalGift',
  'growFund',
  'requiteGift',
] as const);

/** Shows what the player has got from an activity. */
export function showActivityRewards(rewards: readonly Pair[], flag = false): void {
  if (!rewards.length) return;
  const layoutOffset = { horizontalCenter: 0, top: 180 };
  ui.popup(AlertRwdGetView, { params: [rewards, null, flag], hideCloseImg: true, layoutOffset });
}

/** These rows have just become claimed. */
export function showClaimed({ activityType }: DataActivity, rows: readonly ActivityNode[]): void {
  if (!SHOWN.has(activityType)) return;
  // The other rows of a fund are its purchase.
  const rewarding = rows.filter(({ cfg }) => activityType !== 'growFund' || !cfg.type);
  showActivityRewards(
    rewarding.flatMap(({ cfg }) => costs(cfg.reward)),
    activityType === 'requiteGift',
  );
}
