import { netSender } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { tableOf } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { TimeUtil } from '#core/time/TimeUtil';
import { MINUTE } from '#core/time/durations';
import { assistantAsks } from '../assistantAsks.ts';
import { checkAssistantIsEquipBag, type Ticked } from './AssistedPlay.ts';

const CHALLENGES = 31;
const CROSS_WINDOW = 3000;
/** The layers that are fought between servers during that window. */
const CROSS_LAYERS: readonly number[] = [2, 3];

/** The window is "hour:minute,hour:minute", both counted from the beginning of the week. */
function isCrossTime(): boolean {
  const monday = TimeUtil.getWeekStartTm(svrTmModel.serverTime);
  const window = String(tableOf('crossCommon')?.get(CROSS_WINDOW)?.['value'] ?? '');
  const [start, end] = window.split(',').map((clockTime) => {
    const [hour = 0, minute = 0] = clockTime.split(':').map(Number);
    return monday + (hour * 60 + minute) * MINUTE;
  });
  return !!start && !!end && TimeUtil.checkTmIsOpen(start, end);
}

/** The highest boss that can be fought. Option 0 keeps to layer 2 and above, each further one begins a layer higher. */
function findBoss(ticked: Ticked): number | undefined {
  if (itemModel.getCountById(CHALLENGES) < 1) return undefined;
  const lowest = ([2, 1, 0].find((option) => ticked(option)) ?? -1) + 2;
  const closed = isCrossTime() ? CROSS_LAYERS : [];
  for (let layer = assistantAsks.abyssTopLayer(); layer >= lowest; layer--) {
    if (closed.includes(layer)) continue;
    const boss = assistantAsks
      .abyssBosses(layer)
      .findLast(({ cd, rate, isAllowed }) => !cd && rate > 0 && isAllowed);
    if (boss) return boss.id;
  }
  return undefined;
}

export const checkAbyssBossPlay = (ticked: Ticked): boolean => findBoss(ticked) !== undefined;

export function enterAbyssBoss(ticked: Ticked): void {
  const id = findBoss(ticked);
  if (id !== undefined && checkAssistantIsEquipBag()) netSender.c_8011(id, 0);
}
