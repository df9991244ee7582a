import type { Group, PartsOf } from '#engine';
import { MovieClip } from '#pub';
import { CURRENCY_CHANGED, ITEMS_CHANGED, STATE_AGAIN } from '#core/events';
import type { Pair } from '#core/tables/config';

// Shared by the pages where a goddess is reset, or passes her level on.

/** How long the effects play before the cards are emptied. */
export const PLAYS_MS = 1500;

/** After these events the cost may differ. After a reconnect (`STATE_AGAIN`) the goddess may have changed, too. */
export const COST_EVENTS = [ITEMS_CHANGED, CURRENCY_CHANGED, STATE_AGAIN];

type Refunds = Pick<
  PartsOf<'GodResetSkin'>,
  'group_reward' | 'list_reward' | 'group_noneSelect' | 'lbl_noneTips'
>;

/** Shows what the player gets back, or the text `none` if that is nothing. */
export function showRefunds(view: Refunds, items: readonly Pair[], none: string): void {
  view.group_reward.visible = items.length > 0;
  view.group_noneSelect.visible = !items.length;
  view.list_reward.setDataArr(items);
  view.lbl_noneTips.text = none;
}

export function playIn(holder: Group, url: string, loopCnt = 1): void {
  MovieClip.addDisplayMc(holder, { url, loopCnt }, true);
}
