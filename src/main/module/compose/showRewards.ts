/*
 * Opens the reward popup on the tip layer, with the whole list as one entry of `params`; null or
 * an empty list opens nothing.
 */
import type { GridKey } from '#core/items/gridSource';
import { openNamed } from '#core/views/openNamed';
import { LAYER } from '#core/views/UIMgr';

/** Shows what a fusion has brought, if anything. */
export function showRewards(rewards: readonly GridKey[] | null): void {
  if (!rewards?.length) return;
  const layoutOffset = { horizontalCenter: 0, top: 180 };
  openNamed('AlertRwdGetView', { params: [rewards], hideCloseImg: true, layoutOffset }, LAYER.tip);
}
