/*
 * Checks how rows and texts from several content files are merged, and which clashes throw an
 * error.
 */
import { inflateSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { gather, packTables, tablesOf } from './content.ts';

test('several files add rows to one table, each row once', () => {
  const bag = { tables: { item: [{ id: 1, name: '钻石' }] } };
  const pet = { tables: { item: [{ id: 2, name: '宠物蛋' }], pet: [{ id: 1 }] } };
  const packed = JSON.parse(inflateSync(packTables({ bag, pet })).toString());
  expect(packed.tables).toEqual({ item: [...bag.tables.item, pet.tables.item[0]], pet: [{ id: 1 }] });
  // Even an identical row throws, unlike an identical text.
  expect(() => packTables({ bag, copy: bag })).toThrow('copy.ts: row item 1 stands in bag.ts');
});

test("a feature's row takes the place of a fallback", () => {
  const own = { id: 2, name: 'own' };
  const files = { menu: { fallbacks: { menu: [{ id: 1 }, { id: 2 }] } }, pet: { tables: { menu: [own] } } };
  // Rows from `tables` go in before any fallback, so `own` comes first although `menu` is the
  // earlier file. Fallback 2 is dropped because its id is taken.
  expect(tablesOf(files)).toEqual({ menu: [own, { id: 1 }] });
});

test('two files may give the same text; other words for its key name both', () => {
  const one = { texts: { k_1: 'a' } };
  expect(gather({ one, two: { texts: { k_1: 'a', k_2: 'b' } } }, 'texts')).toEqual({ k_1: 'a', k_2: 'b' });
  expect(() => gather({ one, two: { texts: { k_1: 'b' } } }, 'texts')).toThrow(
    'two.ts: texts.k_1 stands in one.ts',
  );
});
