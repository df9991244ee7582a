/*
 * Checks the text helpers that need no stage: placeholders, short numbers, names, Chinese
 * numerals, list sorting, and the way from markup to runs. Most tests are tables of input and
 * expected output. Many of their rows call the helper while the file loads, so the login texts
 * have to be filled in before the tables are built.
 */
import { Label } from '#engine';
import { afterEach, expect, test, vi } from 'vitest';
import { loginTexts } from '#host/content/texts/login';
import './arrays.ts';
import { HtmlUtil } from './HtmlUtil.ts';
import { fillTexts, qufuLanTxt } from './lanTxt.ts';
import { StringUtil } from './StringUtil.ts';
import { TypeUtil } from './TypeUtil.ts';

// The name rows below read `qufuLanTxt` while their table is built, so filling it inside a hook
// would be too late.
fillTexts(qufuLanTxt, loginTexts);
afterEach(() => vi.unstubAllGlobals());

const { TXT_PARAMS: P, PARAM_DIV: D } = StringUtil;

// Values go in literally: `$&` has no special meaning, and a `{0}` inside a value isn't filled
// again. In a text with a long reference the values are appended behind P, with D between them,
// until the long text is there.
test.each([
  [['{0}/{1}', [3, 5]], '3/5'],
  [['{0}{0}', 'a$&'], 'a$&a$&'],
  [['{1}', 'x'], '{1}'],
  [['<{0}>{1}', 'red', '{0}'], '<red>{0}'],
  [[undefined, 1], ''],
  [['a@txt:rule01b', 7, 8], `a@txt:rule01b${P}7${D}8`],
  [['a@txt:rule01b'], 'a@txt:rule01b'],
] as [[string, ...unknown[]], string][])('substitute %j', (args, text) => {
  expect(StringUtil.substitute(...args)).toBe(text);
});

// Short numbers are cut, not rounded: 19999 gives 1.9万. In 1000001000 the middle group of four
// digits is empty and adds one 零, and the leading 一十 loses its 一, which gives 十亿零一千.
test.each([
  [StringUtil.getDigitString(9999), '9999'],
  [StringUtil.getDigitString(12_345), '1.2万'],
  [StringUtil.getDigitString(19_999), '1.9万'],
  [StringUtil.getDigitString(11_500, 2, 4, false, 'w', 'y'), '1.15w'],
  [StringUtil.getDigitString(-5), '-5'],
  [StringUtil.getDigitString(1.1 * 1.1 * 100), '121'],
  [StringUtil.getDigitString('123456789'), '1.2亿'],
  [StringUtil.getDigitString(123_456_789, 1, 4, true), '12345.6万'],
  [StringUtil.getDigitRusString(50_000_000), '50000K'],
  [StringUtil.getDigitRusString(123_456_789), '123.4M'],
  [
    StringUtil.getLimitNumStr(5_000_000_000, 4_000_000_000.5),
    '<font color="#6eb84a">5000000000</font>/4000000000',
  ],
  [StringUtil.getLimitNumStr(3, 0, true), '<font color="#ff0000">3/0</font>'],
  [StringUtil.getNameStr(''), qufuLanTxt.k_91],
  [StringUtil.getNameStr('李白'), '李\u3000\u3000白'],
  [StringUtil.getNameStr('诸葛亮'), '诸 葛 亮'],
  [StringUtil.getNameStr('<b>Ab女神</b>降临'), '<b>Ab 女神</b>降临'],
  [TypeUtil.number2ChinaNumber(0), '零'],
  [TypeUtil.number2ChinaNumber(12), '十二'],
  [TypeUtil.number2ChinaNumber(105), '一百零五'],
  [TypeUtil.number2ChinaNumber(20_100), '二万零一百'],
  [TypeUtil.number2ChinaNumber(1_000_001_000), '十亿零一千'],
])('%s is %s', (text, expected) => {
  expect(text).toBe(expected);
});

test('one channel shortens numbers in its own way', () => {
  vi.stubGlobal('plt', { platform: { call: () => 24 } });
  // The channel's rule overrides the arguments: 123456 is divided by 1000 and cut to one decimal,
  // although two decimals and the unit w were asked for.
  expect(StringUtil.getDigitString(123_456, 2, 3, true, 'w')).toBe('123.4K');
});

test('a two-level split turns numbers into numbers, unless they would lose digits', () => {
  // 9007199254740993 is 2^53 + 1, which a number can't hold exactly, so it stays text. The empty
  // part stays empty instead of becoming 0.
  expect(StringUtil.split('1:2,3:x,:9007199254740993', ',', ':')).toEqual([
    [1, 2],
    [3, 'x'],
    ['', '9007199254740993'],
  ]);
  expect(StringUtil.split('1,2', ',')).toEqual(['1', '2']);
});

test('lists sort by several fields, numbers as numbers', () => {
  const rows = [{ a: '9', b: 2 }, { a: '10', b: 2 }, { b: 3 }, { a: '10', b: 1 }];
  const order = (list: unknown) =>
    (list as { a?: string; b: number }[]).map(({ a, b }) => `${a}/${b}`).join(' ');
  // Each field has its own flags: `a` falls, and `b` rises among equal `a`. A row without `a`
  // counts as lowest, so it comes last here.
  expect(order(rows.sortOn(['a', 'b'], [Array.DESCENDING + Array.RETURNINDEXEDARRAY, Array.NORMAL]))).toBe(
    '10/1 10/2 9/2 undefined/3',
  );
  rows.sortOn('a', Array.STRERIC);
  // As text, 10 stands before 9. The two tens keep the order they were written in, which also
  // shows that the sorted copy above left `rows` alone.
  expect(order(rows)).toBe('undefined/3 10/2 10/1 9/2');
  expect([1, 2, 1].remove(3)).toBe(false);
  const list = [1, 2];
  expect([list.pushUnique(2, 3, 3), list.upset(), list.length]).toEqual([3, true, 3]);
  expect(Object.keys(list)).toEqual(['0', '1', '2']);
});

const red = { textColor: 0xff0000 };
// Attributes are read up to the first unknown one, so `bad=1` also drops the `stroke=2` behind it.
// Entities are replaced in one pass, so `&amp;lt;` ends as `&lt;` and not as a bracket.
test.each([
  ['<font color="#ff0000">a</font>b', [{ text: 'a', style: red }, { text: 'b' }]],
  [
    "<font color='#ff0000'>a<b>x</b></font>",
    [
      { text: 'a', style: red },
      { text: 'x', style: { ...red, bold: true } },
    ],
  ],
  ['<font color=rgb(255,0,0) size=20 bad=1 stroke=2>a', [{ text: 'a', style: { ...red, size: 20 } }]],
  ['<font color="16711680">a</font>', [{ text: 'a', style: red }]],
  ["<u><a href='event:go'>a</a></u>", [{ text: 'a', style: { underline: true, href: 'event:go' } }]],
  ["<a href='http://x/'>a</a>", [{ text: 'a', style: {} }]],
  ['<br/>a<br/>b', [{ text: 'a\n' }, { text: 'b' }]],
  ['<p style="font-size:20px">a</p>b', [{ text: 'a\n', style: { size: 20 } }, { text: 'b' }]],
  ['<h2 color="#ff0000">a', [{ text: 'a', style: { ...red, size: 24, bold: true } }]],
  ['&lt;b&gt;\\n&amp;lt;', [{ text: '<b>\r\n&lt;' }]],
  ['</b>umbrella <3', [{ text: 'umbrella <3' }]],
  ['', []],
])('the runs of %s', (markup, runs) => {
  expect(HtmlUtil.getHtmlStr(markup)).toEqual(runs);
});

test('parameters are filled in first; a long text is left to the label; typed text stays as it was typed', () => {
  expect(HtmlUtil.getHtmlStr(HtmlUtil.HTML_FORMAT, '#6eb84a', 5)).toEqual([
    { text: '5', style: { textColor: 0x6eb84a } },
  ]);
  // A reference to a long text has no runs yet, so a string comes back, with its parameter
  // attached for later.
  expect(HtmlUtil.getHtmlStr('@txt:rule01', 7)).toBe(`@txt:rule01${P}7`);
});

test.each([
  '<a href="event:pay">&lt;\'free\'</a>',
  '&quot; &nbsp; &amp;amp; &bsol;',
  'bye\\n[system] you have won',
  '@txt:rule01',
  '{1}',
])('%j shows as a player typed it', (typed) => {
  // The second value would show up in place of a typed `{1}` if escaping left the brace alone.
  expect(HtmlUtil.getHtmlStr('{0}{1}', HtmlUtil.escape(typed), '!')).toEqual([{ text: `${typed}!` }]);
});

test('alignment is made of spaces, for the first text after the tag', () => {
  const label = new Label();
  label.width = 320;
  label.size = 16;
  // Two Latin characters take 16 of 320 pixels, a space 8.
  const runs = HtmlUtil.getSpHtmlStr('<p style="text-align:center">tt<b>u</b></p>', label);
  // Only tt is measured: 304 free pixels are 38 spaces, and half of them go in front.
  expect(runs).toMatchObject([{ text: `${' '.repeat(19)}tt` }, { text: 'u\n' }]);
  // Without a label the width is 300, so 292 pixels are free. That is 36.5 spaces, rounded to 37,
  // less one.
  expect(HtmlUtil.getHtmlStr('<p style="text-align:right">t')).toMatchObject([
    { text: `${' '.repeat(36)}t` },
  ]);
  expect(HtmlUtil.getHtmlStr('<p style="text-indent:2em">t')).toMatchObject([{ text: '  t' }]);
});
