import { ui } from '../views/UIMgr.ts';
import { checkCondition } from './checkCondition.ts';
import { refusalOf } from './conditionTexts.ts';
import type { ConditionKey } from './ConditionType.ts';

/** Whether a condition holds; with `show` the player is told why it doesn't. */
export function meets(key: ConditionKey, value: number | string, show = true, prefix = '', sub = 0): boolean {
  const checked = checkCondition(key, value, sub);
  if (!checked.met && show) {
    const text = refusalOf(checked, prefix);
    if (text) ui.showMsg(text);
  }
  return checked.met;
}
