/*
 * Checks how attribute sources become sums, display rows, texts and combat power, and how a
 * `HeroModel` merges server messages with client-added sets. The cases share one small attribute
 * table, so the expected numbers follow from its weights. Combat power also depends on
 * `userModel`, which is set to a neutral base before each case and restored afterwards.
 */
import { observer } from '#pub';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Msg } from '#protocol/wire';
import { setConfig } from '../tables/config.ts';
import { HeroModel, PROPS_GAINED } from './HeroModel.ts';
import { playHooks, type PlayScene } from '../play/playHooks.ts';
import { PropUtil } from './PropUtil.ts';
import { userModel } from './UserModel.ts';

const kept = { ...userModel };
const row = (id: number, key: string, pv: number, more: object = {}) => ({
  id,
  key,
  name: `N${key}`,
  type: 0,
  pv,
  ppv: 0,
  ...more,
});

beforeAll(() => {
  setConfig({
    tables: {
      propertytype: [
        row(1, 'ATT', 2),
        row(3, 'HP', 1, { ppv: 1000 }),
        row(9, 'CRIT', 1, { type: 1 }),
        row(17, 'ATTPER', 0.5, { type: 1 }),
      ],
      formula: [{ id: 1, expression: 'PET_LEVEL * 10' }] as never,
    },
  });
});
// With base power 0 and factor 1, combat power is just value times `pv`: 99 HP at `pv` 1 give 99.
beforeEach(() => void Object.assign(userModel, { baseCombat: 0, baseSkillCombat: 1 }));
afterEach(() => {
  const { baseCombat, baseSkillCombat } = kept;
  Object.assign(userModel, { baseCombat, baseSkillCombat });
});

// Repeated keys add up (100 + 50 = 150) and unknown keys drop out. `$1` takes formula 1, here 4 *
// 10 = 40.
test.each([
  ['ATT:100,HP:5,ATT:50,NONE:9', { 1: 150, 3: 5 }],
  [{ key: 'HP', value: '$1' }, { 3: 40 }],
  [
    [
      { key: 'ATT', value: 1 },
      { key: 'ATT', value: '2' },
    ],
    { 1: 3 },
  ],
  [
    { ATT: 1, 3: 2, other: 3 },
    { 1: 1, 3: 2 },
  ],
  [null, {}],
])('attributes in %j', (source, sums) => {
  expect(PropUtil.getPropDict(source, { PET_LEVEL: 4 })).toEqual(sums);
});

// CRIT counts hundredths of a percent, so 1250 reads 12.5%. ATT occurs only in the next level, so
// it comes last despite its lower id; 5 * 1.5 = 7.5 becomes 7.
test('rows come by attribute, then those of the next level; 0 is a next value, nothing is none', () => {
  const rows = PropUtil.getPropVos('CRIT:1250,HP:10', 'ATT:5,CRIT:0', { nextRate: 1.5 });
  expect(rows.map(({ key, valueStr, nValueStr }) => [key, valueStr, nValueStr])).toEqual([
    ['HP', '10', undefined],
    ['CRIT', '12.5%', '0%'],
    ['ATT', '0', '7'],
  ]);
  expect(rows[1]).toMatchObject({ value: 1250, nextValue: 0 });
});

// In floating point 100 * 1.15 is 114.99999999999999, which a bare floor would turn into 114.
test('a raised value is rounded down, but not for what binary fractions lack', () => {
  const [row] = PropUtil.getPropVos('HP:100', 'HP:109', { curRate: 1.15, nextRate: 1.15 });
  expect([row!.value, row!.nextValue]).toEqual([115, 125]);
});

// The next value passes through `formatValue` first and `formatNValue` second: 5 becomes `+0.05%`,
// then `(+0.05%)`.
test('templates fill names and values, the next value twice', () => {
  const options = { formatName: '[{0}]', formatValue: '+{0}', formatNValue: '({0})' };
  const vo = PropUtil.getPropInfoVo(9, 1200, 5, options, 7);
  expect([vo.name, vo.valueStr, vo.nValueStr, vo.pValueStr]).toEqual([
    '[NCRIT]',
    '+12%',
    '(+0.05%)',
    '+0.07%',
  ]);
});

test('texts pad shorter values and become runs when they have markup', () => {
  expect(PropUtil.getFormatPropStr('ATT:5,HP:100', '{0}:{1}', '|', '_')).toBe('NATT:5__|NHP:100');
  expect(PropUtil.multProp('ATT:5', 1.5, PropUtil.format_5)).toBe('NATT\t+8');
  expect(PropUtil.getFormatPropStr('ATT:5', PropUtil.format_9)).toEqual([
    { text: 'NATT', style: expect.anything() },
  ]);
});

// ATTPER 1000 is 10%: 500 attack gains 50, and 550 * 2 + 1000 * 0.5 makes 1600.
test.each([
  // A tenth more attack, and the percentage itself.
  ['ATTPER:1000,ATT:500', (500 + 50) * 2 + 500],
  ['ATTPER:1000', 500],
  ['HP:99', 99],
])('combat power of %s', (source, combat) => {
  expect(PropUtil.getCombat(source)).toBe(combat);
});

test("combat power grows with the player's base power and skills", () => {
  Object.assign(userModel, { baseCombat: 100_000, baseSkillCombat: 1.5 });
  expect(PropUtil.getCombat('HP:10')).toBe(Math.floor((10 + 100) * 1.5));
});

test('the hero: gains from the second message on, and sets that the client adds', () => {
  const hero = new HeroModel();
  const gained = vi.fn();
  hero.on(PROPS_GAINED, gained);
  const say = (info: object) => hero.n_1019({ info } as unknown as Msg<1019>);
  const unit = { roleInfo: { props: {}, basicInfo: { hp: 1, maxhp: 1 } }, updateInfo: vi.fn() };
  playHooks.scene = { hero: unit } as unknown as PlayScene;
  say({ att: 10, hp: 100, command: 'PropInfo' });
  // ATT rises by 5 and is reported; HP falls by 10, which is no gain.
  say({ att: 15, hp: 90 });
  expect(gained).toHaveBeenCalledOnce();
  expect(gained.mock.calls[0]![0]).toMatchObject([{ key: 'ATT', value: 5 }]);

  const error = vi.spyOn(console, 'error').mockReturnValue();
  const set = hero.clientAddProp({ 3: 10, 9: 1 });
  // The same object is refused by reference, so HP stays at 90 + 10 and doesn't reach 110.
  hero.clientAddProp(set);
  expect(error).toHaveBeenCalledOnce();
  expect([hero.props, hero.getProp(3)]).toEqual([{ 1: 15, 3: 100, 9: 1 }, 90]);
  // `hp` keeps its 1 because only the novice play refills it.
  expect(unit.roleInfo.basicInfo).toEqual({ hp: 1, maxhp: 100 });
  hero.clientRemoveProp(set);
  expect(hero.props).toEqual({ 1: 15, 3: 90 });
  // The hook is shared by all hero models, so the fake unit must not stay in it.
  playHooks.scene = null;
  observer.rmvByTar(hero);
  error.mockRestore();
});
