/*
 * Opens one rune tip twice on a stage, at level 1 and at the rune's top level, and compares its
 * texts, attribute lists and height. It runs on small tables of its own, and the shared texts are
 * put back at the end.
 */
import { Stage } from '#engine';
import { fillTexts, lanTxt } from '#pub';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { tables as attributes } from '#host/content/attributes';
import { texts } from '#host/content/texts/main';
import { texts as own } from '#host/content/tips';
import { setConfig } from '#core/tables/config';
import { gridModel } from '#core/items/GridModel';
import { RuneTipsView } from './RuneTipsView.ts';
import '#common/controls/bars/CombatNum';
import '#common/cells/GridItemView';
import '#common/attributes/PropRender';
import '../../attributes/CombatTipsView.ts';

const before = { ...lanTxt };
beforeAll(() => {
  fillTexts(lanTxt, { ...texts, ...own });
  // Attribute and recycling amount both use formula 1, so level 1 gives 10 and level 3 gives 30.
  setConfig({
    tables: {
      ...(attributes as object),
      item: [{ id: 1, name: '尘', quality: 2, itemType: 2, icon: '', describe: '' }],
      rune: [{ id: 7, name: '符文', quality: 2, icon: '', prop: 'ATT:$1', maxLevel: 3, split: '1:$1' }],
      formula: [{ id: 1, expression: 'RUNE_LV * 10' }],
    } as never,
  });
});
afterAll(() => fillTexts(lanTxt, before));

test('a rune shows what its next level brings, until there is none', () => {
  const tip = new RuneTipsView();
  const open = (com?: number): unknown[] => {
    // The same tip is opened again, so it has to leave the earlier stage first.
    tip.removeSelf();
    tip.initShowOpt({ params: [{ ...gridModel.getGridVo('7:1')!, com }] });
    new Stage().addChild(tip);
    tip.open();
    const values = [tip.lstcurProp, tip.lstNextProp].map((list) => list.dataProvider?.source?.[0]?.value);
    return [tip.lblLvl.text, tip.lblRecover.text, ...values, tip.nextBox.visible];
  };
  expect(open()).toEqual(['1级', '分解可获得：尘x10', 10, 20, true]);
  const { height } = tip;
  // Level 3 equals `maxLevel`, so the next list gets null and its box is hidden.
  expect(open(3)).toEqual(['3级', '分解可获得：尘x30', 30, undefined, false]);
  expect(tip.height).toBe(tip.lstcurProp.y + tip.lstcurProp.height + 50);
  expect(tip.height).toBeLessThan(height);
});
