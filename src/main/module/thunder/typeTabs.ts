import { type TabBar, TAB_CHANGED } from '#common/controls/tabs/TabBar';
import type { Component } from '#core/views/Component';
import { EFFECT_TYPES } from './tables.ts';
import { thunderModel } from './ThunderModel.ts';

/**
 * Brings a page's tabs for the three sets to life. They begin on the first set with something to do, else on the one
 * that fights. `changed` is only told of later changes.
 */
export function openTypeTabs(
  page: Component & { tabBtn: TabBar },
  redKey: number,
  isRed: (type: number) => boolean,
  changed: () => void,
): void {
  const { tabBtn } = page;
  for (const tab of tabBtn.items) page.bindRedCtrl(redKey, tab, tab.tag + 1);
  tabBtn.init(null, null, (EFFECT_TYPES.find(isRed) ?? (thunderModel.battleEffect || 1)) - 1);
  tabBtn.on(TAB_CHANGED, changed, page);
}
