/*
 * Feeds attribute records to the row renderers and reads back what their labels and groups show.
 * Setup fills the shared texts and a two-record `propertytype` table, on which the choice between
 * plain numbers and percentages rests. `vo` builds the records, and several tests give one row new
 * data to prove that nothing of the former record stays behind.
 */
import { Stage, stepFrame } from '#engine';
import { ColorUtil, fillTexts, lanTxt } from '#pub';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { texts } from '#host/content/texts/main';
import { setConfig } from '#core/tables/config';
import type { PropVo } from '#core/player/PropUtil';
import { ChangePropRender } from './ChangePropRender.ts';
import { Prop2Render } from './Prop2Render.ts';
import { Prop3Render } from './Prop3Render.ts';
import { Prop14Render, PropRender } from './PropRender.ts';

const before = { ...lanTxt };
let stage: Stage;
beforeAll(() => {
  fillTexts(lanTxt, texts);
  // Type 1 makes CRITDMG a percentage in hundredths, while ATT stays a plain number.
  setConfig({
    tables: {
      propertytype: [{ id: 1, key: 'ATT', type: 0 } as never, { id: 2, key: 'CRITDMG', type: 1 } as never],
    },
  });
  stage = new Stage();
});
afterAll(() => fillTexts(lanTxt, before));

/**
 * Without a next value the two next fields are absent, not undefined. `valueStr` is the raw
 * number, even for percentages.
 */
const vo = (key: string, value: number, nextValue?: number): PropVo => ({
  id: 1,
  key,
  name: '攻击',
  value,
  valueStr: String(value),
  ...(nextValue !== undefined && { nextValue, nValueStr: String(nextValue) }),
});

// Percentages drop trailing zeros: 1500 - 1250 = 250, and 250 / 100 gives 2.5%, not 2.50%. A loss,
// an equal value and a missing next value must all hide the gain.
test.each([
  ['CRITDMG', 150, 300, '1.5%'],
  ['CRITDMG', 100, 125, '0.25%'],
  ['CRITDMG', 1250, 1500, '2.5%'],
  ['ATT', 120, 150, '30'],
  ['ATT', 150, 120, null],
  ['ATT', 150, 150, null],
  ['ATT', 150, undefined, null],
])('%s from %s to %s gains %s', (key, value, next, gain) => {
  const row = stage.addChild(new Prop3Render());
  row.data = vo(key, value, next);
  expect(row.grpAdd.visible ? row.lblAdd.text : null).toBe(gain);
});

test('the value stands behind the name, in the colours of its record or of the layout', () => {
  const row = stage.addChild(new PropRender());
  // Read before any record is set, as this is the layout's own colour, to which the row must
  // return once a record brings none.
  const usual = row.lblProStr.textColor;
  row.data = { ...vo('ATT', 5), name: '对首领伤害加成', nameColor: '#6eb84a' };
  const long = row.lblProValue.x;
  expect(long).toBe(row.lblProStr.width + 5);
  expect(row.lblProStr.textColor).toBe(0x6eb84a);
  row.data = vo('ATT', 5);
  expect(row.lblProValue.x).toBeLessThan(long);
  expect(row.lblProStr.textColor).toBe(usual);
});

test('a boost is grey until it is reached', () => {
  const row = stage.addChild(new Prop14Render());
  row.data = vo('CRITDMG', 150);
  // The record's `valueStr` is "150", so the row has to work out 150 / 100 = 1.5% from the value
  // and key.
  expect([row.lblProStr.text, row.lblProValue.text]).toEqual(['攻击加成', '+1.5%']);
  expect(row.lblProStr.textColor).toBe(ColorUtil.GRAY);
  row.data = { ...vo('CRITDMG', 150), enough: true } as PropVo;
  expect(row.lblProStr.textColor).toBe(0xfce09d);
});

test('without a next value the row has a single column', () => {
  const row = stage.addChild(new Prop2Render());
  row.data = vo('ATT', 5, 8);
  // The second column shows the next value itself, 8, and not the gain of 3.
  expect([row.oneBox.visible, row.nextBox.visible, row.lblnextProp.text]).toEqual([false, true, '+8']);
  row.data = vo('ATT', 5);
  expect([row.oneBox.visible, row.nextBox.visible, row.lblOneProp.text]).toEqual([true, false, '+5']);
});

test('a value counts up from the one before it, and at once where nothing is gained', () => {
  const row = stage.addChild(new ChangePropRender());
  const show = (value: number, next: number, isChange = true): void => {
    row.data = { isChange, prop: vo('ATT', value, next) };
  };
  show(100, 100);
  expect(row.lblValue.text).toBe('+100');
  show(200, 300);
  stepFrame(250);
  // Half of the way from 100 to 200 after 250 ms, so a count takes 500 ms. The other label holds
  // the gain, 300 - 200.
  expect([row.lblValue.text, row.lblNextValue.text, row.grpNext.visible]).toEqual(['+150', '100', true]);
  // Interrupts the count at 150. The new one goes on from the figure on show: halfway from 150 to
  // 250 is 200, whereas a start at 200 would give 225.
  show(250, 300);
  stepFrame(250);
  expect(row.lblValue.text).toBe('+200');
  stepFrame(250);
  expect(row.lblValue.text).toBe('+250');
  show(400, 500, false);
  expect([row.lblValue.text, row.grpNext.visible]).toEqual(['+400', false]);
  row.removeSelf();
});
