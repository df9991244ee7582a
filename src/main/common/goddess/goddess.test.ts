/*
 * Opens three goddess popups on a real stage with small tables and reads what their labels and
 * lists show. The tables are set once for all tests, while single functions of `goddessFacts` are
 * replaced within a test and put back after it. Tests close a popup and open it again, then read
 * the first variable, so they count on the same view being used again.
 */
import { Stage } from '#engine';
import { app, fillTexts, lanTxt } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { texts } from '#host/content/texts/main';
import { setConfig } from '#core/tables/config';
import { GridType, type GridVo } from '#core/items/GridModel';
import { ui } from '#core/views/UIMgr';
import '../controls/bars/CombatNum.ts';
import '../controls/ScaleButton.ts';
import '../frame/PopupBackPlaneView.ts';
import '../cells/GridItemView.ts';
import '../attributes/ChangePropRender.ts';
import '../attributes/PropRender.ts';
import '../attributes/CombatTipsView.ts';
import { goddessFacts } from './goddessFacts.ts';
import { GodPropDetailView } from './GodPropDetailView.ts';
import { GodPropInfoView } from './GodPropInfoView.ts';
import { GodTarotTipsView } from './GodTarotTipsView.ts';

const before = { ...lanTxt };
/**
 * A copy of the functions themselves, since the tests assign over them in the shared object.
 */
const facts = { ...goddessFacts };
beforeAll(() => {
  fillTexts(lanTxt, texts);
  // The rows are tied by their ids: quality 5 picks the growth row 5, `monsterId` 9 the monster
  // row, and `$1` and `$2` the formulas with these ids.
  setConfig({
    tables: {
      propertytype: [{ id: 1, key: 'ATT', name: '攻击', type: 0, pv: 1, ppv: 0 } as never],
      formula: [
        { id: 1, expression: 'GODDESS_LEVEL*10' },
        { id: 2, expression: 'TAROT_LV*100' },
      ],
      goddess: [{ id: 1, name: '曙光', quality: 5, monsterId: 9 }],
      goddessBattleProp: [{ id: 5, propLevel: 'ATT:$1', propStar: 'ATT:0' }],
      monster: [{ id: 9, prop: 'ATT:7' }],
      goddessTarotSet: [{ id: 1, type: 3, setQuality: 5, setName: '黎明·圣', setRes: 'tl_1' }],
    } as never,
  });
  const stage = new Stage();
  app.start(stage);
  ui.start(stage);
});
// Each test leaves its last popup open, so it is closed here before the next one starts.
afterEach(() => {
  ui.closeAllPopup();
  Object.assign(goddessFacts, facts);
});
afterAll(() => fillTexts(lanTxt, before));

const valuesOf = (view: GodPropDetailView): string[] =>
  view.boxShow.children.map((box) => {
    // The place of a box on screen doesn't tell its source, because empty sources are left out.
    // Its index is found by comparing it with the six named boxes.
    const at = [0, 1, 2, 3, 4, 5].find((i) => view.part('boxProp', i) === box)!;
    const list = view.part<GodPropDetailView['lstProp0']>('lstProp', at);
    return `${at}: ${list.dataProvider?.getItemAt(0)?.value}`;
  });

test('only sources that give something are listed, always in the same order', () => {
  goddessFacts.record = () => ({ level: 12, star: 1 });
  goddessFacts.jewelryProps = () => 'ATT:30';
  const view = ui.popup(GodPropDetailView, { params: [0, 1] });
  // Level 12 gives 12 * 10 = 120. The star source gives 0 and is still listed, while 3 and 4,
  // tarot cards and attire, have no attributes and are missing.
  expect(valuesOf(view)).toEqual(['0: 120', '1: 0', '2: 30', '5: 7']);
  view.close();
  Object.assign(goddessFacts, facts);
  ui.popup(GodPropDetailView, { params: [0, 1] });
  // Without a record the level counts as 0, so its row stays with the value 0. The jewelry box,
  // shown before, has to go.
  expect(valuesOf(view)).toEqual(['0: 0', '1: 0', '5: 7']);
});

test('a goddess that the player does not have shows neither star nor level', () => {
  const view = ui.popup(GodPropInfoView, { params: [1] });
  expect([view.lblStar.text, view.lblLvl.text]).toEqual(['', '']);
  view.close();
  goddessFacts.record = () => ({ level: 12, star: 3 });
  ui.popup(GodPropInfoView, { params: [1] });
  expect([view.lblStar.text, view.lblLvl.text]).toEqual(['3', '12级']);
});

test('a tarot card shows its next level while there is one', () => {
  const card = (com?: number): GridVo =>
    ({
      id: 5,
      type: GridType.tarot,
      count: 1,
      com,
      cfg: { id: 5, name: '星辰', quality: 5, prop: 'ATT:$2', maxLevel: 2, type: 3 },
    }) as never;
  const view = ui.popup(GodTarotTipsView, { params: [card()] });
  const next = view.lstNextProp.dataProvider?.getItemAt(0)?.value;
  // A card without `com` counts as level 1, so the next level gives 2 * 100 = 200. The set's name
  // is cut at "·".
  expect([view.lblLvl.text, next, view.lblType.text]).toEqual(['1级', 200, '黎明']);
  // Read before the view is opened again, which sets a new height.
  const { height } = view;
  view.close();
  ui.popup(GodTarotTipsView, { params: [card(2)] });
  // Level 2 is the card's `maxLevel`, so there is no next step and the popup gets shorter.
  expect([view.nextBox.visible, view.height < height]).toEqual([false, true]);
});
