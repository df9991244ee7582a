/*
 * Builds gallery pages for attribute rows and combat power from one small set of sample
 * attributes. `prop` makes the records, `rows` turns each record into a sample for a given
 * renderer, and some renderers get the record wrapped together with flags. A second set without
 * next values shows the same rows at rest.
 */
import { Module } from '#core/jumps/modules';
import { pageOf, type Sample, sample } from './flow.ts';

/** An attribute in the form in which models give it to lists. */
const prop = (name: string, key: string, value: number, next?: number): object => {
  // Under this key values count hundredths of a percent, so 1250 becomes "12.5%" and 1400 becomes
  // "14%". Under other keys the number is written as it is.
  const text = (v: number): string => (key === 'CRITDMG' ? `${v / 100}%` : String(v));
  // Without a next value both of its fields are left out altogether. The test is against
  // `undefined`, so a next value of 0 would still be shown.
  return {
    id: 1,
    key,
    name,
    value,
    valueStr: text(value),
    ...(next !== undefined && { nextValue: next, nValueStr: text(next) }),
  };
};

/**
 * The last record has equal current and next values, the case of an attribute that no longer
 * grows. Other pages pick records by index, so the order matters.
 */
const props = [
  prop('攻击', 'ATT', 12_860, 14_200),
  prop('暴击率', 'CRITDMG', 1250, 1400),
  prop('生命恢复', 'HP', 268_400, 296_000),
  prop('对首领伤害加成', 'HP', 300, 300),
];
/**
 * Copies with both next fields overwritten by `undefined`; the keys still exist, and `props`
 * itself stays unchanged.
 */
const last = props.map((vo) => ({ ...vo, nextValue: undefined, nValueStr: undefined }));

/**
 * One sample for each record, so four by default. Pass `data` when a renderer expects another
 * shape.
 */
const rows = (is: string, w: number, h: number, data: readonly unknown[] = props): Sample[] =>
  data.map((item) => sample(w, h, { is, data: item }));

/**
 * The second attribute appears twice for Prop14Render, and only the `enough` flag differs between
 * the two samples.
 */
export const PropRowsPage = pageOf({
  'PropRender, Prop10Render, Prop12Render': [
    ...rows('PropRender', 290, 18),
    ...rows('Prop10Render', 290, 18),
    ...rows('Prop12Render', 290, 18),
  ],
  'Prop14Render: reached, not yet': rows('Prop14Render', 290, 18, [{ ...props[1], enough: true }, props[1]]),
  'Prop5Render, Prop9Render': [
    ...rows('Prop5Render', 190, 24),
    ...rows('Prop9Render', 290, 18, [{ ...props[0], pValueStr: '1340' }]),
  ],
  'Prop3Render, Prop13Render': [...rows('Prop3Render', 290, 25), ...rows('Prop13Render', 290, 25)],
  'Prop7Render, with and without a next value': [
    ...rows('Prop7Render', 290, 25),
    ...rows('Prop7Render', 290, 25, last),
  ],
});

/**
 * For Prop4Render the first three records count as changing and the fourth as the maximum, which
 * fits its equal values. ChangePropRender alternates instead: records 0 and 2 change, 1 and 3
 * don't.
 */
export const PropColumnsPage = pageOf({
  'Prop2Render, with and without a next value': [
    ...rows('Prop2Render', 525, 25),
    ...rows('Prop2Render', 525, 25, last),
  ],
  Prop4Render: rows(
    'Prop4Render',
    525,
    25,
    props.map((item, i) => ({ prop: item, isChange: i < 3, isMax: i === 3 })),
  ),
  Prop11Render: rows('Prop11Render', 525, 25),
  ChangePropRender: rows(
    'ChangePropRender',
    290,
    25,
    props.map((item, i) => ({ prop: item, isChange: i % 2 === 0 })),
  ),
  'PropTitleView, PropChangeTipsSkin': [
    sample(600, 24, { is: 'PropTitleView' }),
    sample(600, 24, { is: 'PropTitleView', title: '属性提升' }),
    sample(216, 36, { is: 'Component', skin: 'PropChangeTipsSkin' }),
  ],
});

/**
 * The value travels as the argument list of `setCombat`, not as a property. A `calls` in `more`
 * would replace this one entirely.
 */
const power = (value: number, more: object): Sample =>
  sample(430, 66, { is: 'CombatModuleView', calls: { setCombat: [value] }, ...more });

/**
 * The three values run from three digits to ten, which shows how the view copes with short and
 * very long numbers.
 */
export const CombatPage = pageOf({
  'CombatModuleView, with and without details': [
    power(980, {}),
    power(12_864_000, { isShowDatail: 'false' }),
    power(1_286_400_000, { bindModuleId: Module.soul }),
  ],
  CombatTipsView: [sample(300, 44, { is: 'CombatTipsView', calls: { setCombat: [128_640] } })],
});
