/*
 * Opens the reward popup by its name with the given rewards, and does nothing for null or an empty
 * list.
 */
import type { BonusData } from '#protocol/item';
import { openNamed } from '#core/views/openNamed';

/** Shows received rewards in the usual popup. */
export function showGains(rewards: readonly BonusData[] | null): void {
  if (!rewards?.length) return;
  const layoutOffset = { horizontalCenter: 0, top: 180 };
  openNamed('AlertRwdGetView', { params: [rewards], layoutOffset, hideCloseImg: true });
}
