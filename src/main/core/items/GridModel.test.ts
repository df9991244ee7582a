/*
 * Checks how the many ways to name an item become one cell record, and what such a record holds.
 * Small tables are set once for all tests, with ids that overlap on purpose, so that the order of
 * lookup shows. The tests share the one exported model, so whatever a test changes on it or on the
 * globals has to be put back.
 */
import { NetVO } from '#pub';
import { beforeAll, expect, test, vi } from 'vitest';
import { setConfig } from '../tables/config.ts';
import { conditionValues } from '../conditions/conditionValues.ts';
import { gridModel, GridType } from './GridModel.ts';

const row = (id: number, more: object = {}) => ({ id, name: `#${id}`, quality: 3, ...more });

// Id 7 stands in three tables: a plain lookup finds the equipment first, and furniture is reached
// by its explicit type. Tag 5001 has a row for sex 1 and one for sex 0, of which the lookup takes
// the latter.
beforeAll(() => {
  setConfig({
    tables: {
      equip: [row(7), row(2001)],
      item: [
        row(7, { itemType: 0 }),
        row(1001, { itemType: 1, icon: 'itemIcon_1001', subscriptIcon: 'bq_01' }),
        row(1002, { itemType: 5 }),
        row(1003, { itemType: 9, useType: 16 }),
        row(1004, { itemType: 9, useType: 17 }),
      ],
      rune: [row(3001)],
      thunderEquip: [row(4001)],
      marriageHome: [row(7)],
      dressUp: [row(1, { tag: 5001, sex: 1 }), row(2, { tag: 5001, sex: 0 })],
      raterReward: [
        {
          id: 4,
          reward: [
            { key: 1001, value: 2 },
            { key: 1002, value: 1 },
          ],
        } as never,
      ],
      useItem: [
        { id: 16, useType: 1, getParamType: 16, getParam2: 'REIN:0,2,4', getParam: '1001:1,1002:10,2001:1' },
        { id: 17, useType: 1, getParam2: 'Snow:3,5', getParam: '1001:1,1002:4' },
      ] as never,
    },
  });
});

const record = (type: string, fields: object) => Object.assign(new NetVO(type), fields);

// The expected fields are matched in part, so a case names just what matters to it. The star of 0
// must survive as a number, and a rune's level must land in `com`.
test.each([
  ['an id', 1001, { id: 1001, count: 1, type: GridType.currency }],
  ['a pair', { key: 1001, value: 1 }, { id: 1001, count: 1, type: GridType.currency }],
  ['a text', '1001:5', { id: 1001, count: 5 }],
  ['a text with a star', '4001:1:3', { type: GridType.thunderEquip, star: 3 }],
  ['a star of 0', { key: 4001, value: 1, value1: 0 }, { star: 0 }],
  ['an id of two tables', 7, { type: GridType.equip }],
  ['furniture', { key: 'FURNITURE', value: 7 }, { id: 7, type: GridType.furniture, count: 1 }],
  ['a dress for either sex', 5001, { cfg: { id: 2 } }],
  ['a bag item', record('ItemDataInfo', { itemId: 1002, count: 9, lastUseTime: 4 }), { id: 1002, count: 9 }],
  ['a rune', record('RuneBagInfo', { runeId: 3001, runeLv: 6 }), { type: GridType.rune, com: 6, count: 1 }],
  [
    'a thunder box',
    record('ThunderBoxVo', { index: 2, equip: { id: 4001, star: 5 } }),
    { id: 4001, index: 2, star: 5 },
  ],
  ['a worn piece', record('PlayerEquipInfo', { equipId: 2001, pos: 3, plus: 1 }), { id: 2001, pos: 3 }],
  ['any record with an id', record('Whatever', { id: 1002 }), { id: 1002, count: 1 }],
])('a cell is made from %s', (_, key, expected) => {
  expect(gridModel.getGridVo(key)).toMatchObject(expected);
});

test('what names no item gives no cell', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(gridModel.getGridVo('1001')).toBeUndefined();
  expect(gridModel.getGridVo(99)).toBeUndefined();
  expect(gridModel.getGridVo({ key: 'FURNITURE', value: 1001 })).toBeUndefined();
  // An explicit type other than furniture finds nothing, even though the item table has 1001.
  expect(gridModel.getGridVo(1001, true, true, true, GridType.rune)).toBeUndefined();
  expect(gridModel.getGridVo(null)).toBeUndefined();
  // Five calls but four warnings: null returns before any table is searched.
  expect(warn).toHaveBeenCalledTimes(4);
  warn.mockRestore();
});

test('switches come in the order level, name, count; some channels show no names', () => {
  const flags = () => {
    const { showLv, showName, showCount } = gridModel.getGridVo(7, false, true, true)!;
    return [showLv, showName, showCount];
  };
  expect(flags()).toEqual([false, true, true]);
  // The platform now answers 11, one of the channels without names, so `showName` turns false
  // although true was passed.
  vi.stubGlobal('plt', { platform: { call: () => 11 } });
  expect(flags()).toEqual([false, false, true]);
  vi.unstubAllGlobals();
});

test('a list takes texts and reward groups, and passes ready cells on', () => {
  const ready = gridModel.getGridVo(7)!;
  expect(gridModel.getGridVoList('1001:5,1002:3')!.map((vo) => vo!.count)).toEqual([5, 3]);
  // Group 4 unfolds into its two rewards, group 5 has no row and adds nothing, and null is
  // dropped, which leaves three cells.
  const list = gridModel.getGridVoList([
    ready,
    { key: 'REWARD', value: 4 },
    { key: 'REWARD', value: 5 },
    null,
  ])!;
  expect(list.map((vo) => vo!.id)).toEqual([7, 1001, 1002]);
  // The very same object has to come back, so switches or a `com` set on it earlier are kept.
  expect(list[0]).toBe(ready);
  expect(gridModel.getGridVoList('')).toBeUndefined();
});

test('an item may stand for another one, by how far the player is or by the running activity', () => {
  // A value of 3 has reached the steps 0 and 2 but not 4, so the second pair, 1002:10, applies: 2
  // pieces become 2 × 10 = 20.
  const rein = vi.spyOn(conditionValues, 'get').mockReturnValue(() => 3);
  expect(gridModel.getGridVo('1003:2')).toMatchObject({
    id: 1003,
    count: 20,
    baseCount: 2,
    replaceCfg: { id: 1002 },
  });
  rein.mockRestore();
  expect(gridModel.getGridVo(1004)!.replaceCfg).toBeUndefined();
  // Group 5 is second in "Snow:3,5" and picks the second pair, 1002:4. The number is compared as
  // text.
  gridModel.groupOfActivity = (type) => (type === 'Snow' ? 5 : undefined);
  expect(gridModel.getGridVo(1004)).toMatchObject({ count: 4, replaceCfg: { id: 1002 } });
  // Puts the default back, as the model is shared with the other tests.
  gridModel.groupOfActivity = () => undefined;
});

test('an item is named in its colour, with its pictures', () => {
  // The corner picture comes from the row itself, because 1001 is a currency; equipment would get
  // a badge by its quality. A row without a description gives an empty text.
  expect(gridModel.getGridSourceById(1001)).toEqual({
    name: '<font color="#43a4f6">#1001</font>',
    icon: 'itemIcon_1001_png',
    chip: 'bq_01_png',
    quality: 3,
    des: '',
  });
});
