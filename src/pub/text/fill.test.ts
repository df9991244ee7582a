/*
 * Checks that plain values put into a template show letter for letter, while Markup values keep
 * their tags.
 */
import { Label } from '#engine';
import { expect, test } from 'vitest';
import { coloured, fill, markup } from './fill.ts';
import { HtmlUtil } from './HtmlUtil.ts';
import './labelTexts.ts';

test.each(['<font color="#ff0000">Ann</font>', '{1}', 'a\\nb &lt;', '@txt:000001'])(
  'the name %s shows as typed',
  (name) => {
    const label = new Label();
    // `coloured` has already escaped its name, and `fill` takes a Markup as it is, so nothing is
    // escaped twice.
    label.textFlow = fill('<u>{0}</u> {1}', name, coloured(name, 0xff0000));
    expect(label.text).toBe(`${name} ${name}`);
  },
);

test('values that are markup keep their tags', () => {
  const runs = HtmlUtil.getHtmlStr(fill('{0}{1}', coloured(5, '#00ff00'), markup('<u>x</u>')).markup);
  expect(runs).toEqual([
    { text: '5', style: { textColor: 0x00ff00 } },
    { text: 'x', style: { underline: true } },
  ]);
});
