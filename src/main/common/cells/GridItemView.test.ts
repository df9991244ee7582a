/*
 * Checks what an item cell shows for ids and grid records, and that nothing of an earlier item
 * survives the next `setData`. Texts and tables are filled once for all tests, while the stage and
 * the cell are new for each. Most tests build a record with `vo`, hand it to the cell and read the
 * parts; the last two cover the rows built around a cell, with their taps and events.
 */
import { Ev, type Group, type Label, List, type SkinData, Stage, stepFrame } from '#engine';
import { ClientLog, fillTexts, lanTxt, MovieClip, qufuLanTxt } from '#pub';
import { texts } from '#host/content/texts/main';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { setConfig } from '#core/tables/config';
import { type GridCfg, GridType, type GridVo } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import '../controls/AbyssStarRender.ts';
import { CHOSEN_STEP, type CountItem, GridCountItemView } from './GridCountItemView.ts';
import { GridItemView } from './GridItemView.ts';
import { GridTipsItemView } from './GridTipsItemView.ts';

/**
 * Quality 3 is the lowest that gleams, so a test that counts children or clips has to set a lower
 * one to get a cell without the light.
 */
const row = (id: number, more: object = {}) => ({
  id,
  name: `#${id}`,
  quality: 3,
  icon: 'itemIcon_9',
  ...more,
});

/**
 * Copies, because `fillTexts` works on the shared text objects themselves; `afterAll` puts these
 * contents back.
 */
const before = [{ ...lanTxt }, { ...qufuLanTxt }] as const;
beforeAll(() => {
  fillTexts(lanTxt, { ...texts, k_1538: '代金券' });
  fillTexts(qufuLanTxt, { k_90: '亿' });
  // The rows refer to each other: the title belongs to item 2, and the voucher row ties item 9 to
  // the recharge with the same id 4.
  setConfig({
    tables: {
      item: [row(1), row(2, { itemType: 5, subscriptIcon: 'bq_sp' }), row(9, { name: '6元券' })],
      equip: [row(2001, { quality: 5, lv: 60 })],
      title: [{ id: 1, itemId: 2, tag: 1 } as never],
      recharge: [{ id: 4, price: 699, type: 0 } as never],
      rechargeVouchers: [{ id: 4, itemId: 9 } as never],
    },
  });
});

afterAll(() => {
  fillTexts(lanTxt, before[0]);
  fillTexts(qufuLanTxt, before[1]);
});

let stage: Stage;
let cell: GridItemView;
beforeEach(() => {
  stage = new Stage();
  cell = stage.addChild(new GridItemView());
});
afterEach(() => {
  // Taking the cell off the stage also ends its clips.
  stage.removeChildren();
  vi.restoreAllMocks();
});

/**
 * A record with all its switches on. `more` overrides fields of the record, `cfg` those of its
 * table row.
 */
const vo = (type: number, more: object = {}, cfg: object = {}): GridVo => ({
  id: 5,
  type,
  count: 1,
  cfg: row(5, cfg) as GridCfg,
  showLv: true,
  showName: true,
  showCount: true,
  eff: true,
  ...more,
});
/**
 * A hidden box may still hold a text, so the text counts only while the box is visible.
 */
const shown = (box: Group, label: Pick<Label, 'text'>): string => (box.visible ? label.text : '');

test.each([
  ['one piece', vo(9), ''],
  ['two pieces', vo(9, { count: 2 }), '2'],
  ['counts switched off', vo(9, { count: 2, showCount: false }), ''],
  ['more than fits', vo(9, { count: 1_234_567_890 }), '12.3亿'],
  ['a rune with its level', vo(GridType.rune, { com: 5 }), '5级'],
  ['the same without counts', vo(GridType.rune, { com: 5, showCount: false }), ''],
  ['a tarot card, always', vo(GridType.tarot, { com: 5, showCount: false }), '5级'],
  ['equipment, never', vo(GridType.equip, { count: 3 }), ''],
  ['abyss equipment', vo(GridType.abyssEquip), ''],
])('count of %s', (_, record, text) => {
  cell.setData(record);
  expect(shown(cell.boxCount, cell.lblCount)).toBe(text);
});

// With only `showLv` set, an item of type 9 shows its name, but equipment shows its level alone.
test('equipment shows name and level apart, other kinds the name with either', () => {
  for (const [type, showLv, showName, name, level] of [
    [9, true, false, true, false],
    [9, false, false, false, false],
    [GridType.equip, true, false, false, true],
    [GridType.equip, false, true, true, false],
  ] as const) {
    cell.setData(vo(type, { showLv, showName }, { lv: 60 }));
    expect([cell.lblName.visible, cell.boxEquip.visible]).toEqual([name, level]);
  }
});

test('a cell that shows one thing after the other keeps nothing of the first', () => {
  cell.setData(vo(GridType.abyssEquip, { star: 3 }, { stage: 2, quality: 6 }));
  expect(cell.boxAbyss.txtStar1.text).toBe('3');
  cell.setData(vo(GridType.furniture));
  expect([cell.boxAbyss.visible, cell.imgIcon.scale]).toEqual([false, 0.6]);
  cell.setData(vo(GridType.thunderEquip, {}, { icon: 'lt_1' }));
  // A thunder item without a star still gets a text, "+0", because the clip and not the star
  // decides whether the mark is drawn.
  expect(shown(cell.boxThunder, cell.boxThunder.lblThunderStar)).toBe('+0');
  expect(cell.boxThunderIcon.numChildren).toBe(1);
  cell.removeSelf();
  stage.addChild(cell);
  // Coming back to the stage starts the clip again, and it must not stand there twice.
  expect(cell.boxThunderIcon.numChildren).toBe(1);
  // Stands for a caller that hides a part; the next `setData` has to show it again.
  cell.imgIcon.visible = false;
  cell.setData(1);
  expect([cell.boxThunder.visible, cell.boxThunderIcon.numChildren]).toEqual([false, 0]);
  expect([cell.imgIcon.visible, cell.imgIcon.scale, cell.imgIcon.source]).toEqual([
    true,
    1,
    'itemIcon_9_png',
  ]);
});

test('marks that the layout brings are used, and the gloss may be missing', () => {
  const label = (id: string) => ({ is: 'label', id }) as const;
  // The marks are plain groups here, so their labels become members of the cell, and `skinChanged`
  // has to add them to the marks before `drawMarks` can find them. The layout has no `imgGloss`
  // and no abyss mark.
  const own: SkinData = {
    kids: [
      { is: 'image', id: 'imgBg' },
      { is: 'image', id: 'imgIcon' },
      { is: 'image', id: 'imgChip' },
      { is: 'group', id: 'boxCount', kids: [label('lblCount')] },
      label('lblName'),
      { is: 'group', id: 'boxEquip', kids: [label('lblLevel')] },
      {
        is: 'group',
        id: 'boxThunder',
        kids: [{ is: 'group', id: 'boxThunderIcon' }, label('lblThunderStar')],
      },
    ],
  };
  const other = new GridItemView();
  other.skinName = own;
  stage.addChild(other);
  // Counted before drawing, to prove at the end that the cell used the layout's marks and added
  // none of its own. Quality 1 keeps the gleam, which would be another child, out of the count.
  const { numChildren } = other;
  other.setData(vo(GridType.equip, {}, { lv: 60, quality: 1 }));
  const { lblLevel } = other as unknown as { lblLevel: Label };
  expect([other.boxEquip.visible, lblLevel.text !== '', other.boxThunder.visible]).toEqual([
    true,
    true,
    false,
  ]);
  other.setData(vo(GridType.thunderEquip, { star: 2 }, { icon: 'lt_1', quality: 1 }));
  expect([other.boxEquip.visible, shown(other.boxThunder, other.boxThunder.lblThunderStar)]).toEqual([
    false,
    '+2',
  ]);
  expect([other.boxThunderIcon.numChildren, other.numChildren]).toEqual([1, numChildren]);
});

test('badge of a title that is no longer given, and a voucher named by its price', () => {
  cell.setData(2);
  // The title's tag decides the badge here, although the item's own row names `bq_sp`.
  expect(cell.imgChip.source).toBe('bq_jb_png');
  cell.setData(9);
  expect(cell.lblName.text).toBe('6元券');
  vi.stubGlobal('js_gameVars', { ...js_gameVars, isDollar: true, currencyType: 'USD' });
  // The name is worked out while drawing, so the cell must be set again after the currency has
  // changed.
  cell.setData(9);
  // Comes before the expectation, so that a failure can't leave the stub to later tests;
  // `restoreAllMocks` doesn't remove stubbed globals.
  vi.unstubAllGlobals();
  expect(cell.lblName.text).toBe('$6代金券');
});

test('nothing empties the cell; an unknown item does too and is reported', () => {
  const report = vi.spyOn(ClientLog, 'sendError').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  for (const key of [null, undefined, '', 'null']) {
    // Fills the cell first, so that there is something for the empty value to clear.
    cell.setData(1);
    cell.setData(key);
    expect([cell.info, cell.imgIcon.source, cell.lblName.visible]).toEqual([null, null, false]);
  }
  expect(report).not.toHaveBeenCalled();
  // An id with a count: only the 77 goes into the report. Unlike the empty values above, this one
  // names an item, so finding none is an error.
  cell.setData('77:2');
  expect(cell.info).toBeNull();
  expect(report).toHaveBeenCalledWith('GridItemView error itemId = 77', true);
  // A record whose row is missing is drawn as such.
  cell.setData(vo(9, { cfg: undefined }));
  expect(cell.imgIcon.source).toBe('icn_kpx_png');
});

test('valuable things gleam, also when their cell comes back to the stage', () => {
  // The gleam is a direct child of the cell, whereas a thunder clip sits inside its mark and isn't
  // counted.
  const clips = (): number => cell.children.filter((child) => child instanceof MovieClip).length;
  cell.setData(vo(9, {}, { quality: 2 }));
  expect(clips()).toBe(0);
  // The default quality of 3 is just enough.
  cell.setData(vo(9));
  expect(clips()).toBe(1);
  cell.removeSelf();
  expect(clips()).toBe(0);
  stage.addChild(cell);
  // `onOpen` starts the clip again, without another `setData`.
  expect(clips()).toBe(1);
  cell.setData(vo(9, { eff: false }));
  expect(clips()).toBe(0);
});

test('a tap describes the item, unless the cell is empty or told not to', () => {
  const tip = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  const list = stage.addChild(new List<number | null>());
  list.itemRenderer = GridTipsItemView;
  list.setDataArr([1, null]);
  stepFrame();
  const [full, bare] = [0, 1].map((i) => list.rowAt(i) as GridTipsItemView);
  // The second row holds null, so its tap must not open anything.
  bare!.post(Ev.TAP);
  full!.enabledTip = false;
  full!.post(Ev.TAP);
  expect(tip).not.toHaveBeenCalled();
  full!.enabledTip = true;
  full!.post(Ev.TAP);
  expect(tip).toHaveBeenCalledExactlyOnceWith(full!.info, false, 8);
  expect(full!.info!.id).toBe(1);
});

// The player owns three pieces, so the fourth tap on `btnAdd` neither counts nor posts.
test('no more pieces can be chosen than there are, and every step is told', () => {
  const item: CountItem = { itemInfo: { key: 1, value: 3 }, selectCount: 0 };
  const row = new GridCountItemView();
  const steps: boolean[] = [];
  stage.on(CHOSEN_STEP, ({ data }: { data: boolean }) => steps.push(data));
  row.partsMade();
  stage.addChild(row).data = item;
  // Hides the outer `shown`; this one reads the count and whether a piece can be taken back.
  const shown = (): unknown[] => [row.gridItem.lblCount.text, row.btnSub.visible];
  expect(shown()).toEqual(['3', false]);
  for (let i = 0; i < 4; i++) row.btnAdd.post(Ev.TAP);
  expect(shown()).toEqual(['3/3', true]);
  row.btnSub.post(Ev.TAP);
  // Lowers the count from 2 to 1 without an event, which is why `steps` holds a single false.
  row.subCount();
  expect([item.selectCount, ...steps]).toEqual([1, true, true, true, false]);
  row.removeSelf();
  // The row writes into the caller's own item, and leaving the stage resets the choice there.
  expect(item.selectCount).toBe(0);
});
