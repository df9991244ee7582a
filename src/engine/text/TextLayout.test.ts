/*
 * Checks where lines break, how large they get and which pen a glyph ends up with. Each layout is
 * read through a Label, so the label's defaults, such as size 20, count in the expected numbers.
 */
import { expect, test } from 'vitest';
import { Label } from './Label.ts';
import type { TextRun } from './style.ts';

/** The lines that a text of size 20 breaks into; Chinese letters are 20 wide here, all others 10. */
function linesOf(text: string, width: number, set: Partial<Label> = {}): string[] {
  // A line's end is exclusive, and a space that hangs over the edge still belongs to its line.
  const { lines, glyphs } = Object.assign(new Label(text), { width }, set).textLayout;
  return lines.map((l) =>
    glyphs
      .slice(l.first, l.end)
      .map((g) => g.char)
      .join(''),
  );
}

// In '恭喜你，好' at 60 the comma would reach 80 and may not begin a line, so the break falls before 你.
test.each<[string, number, string[], Partial<Label>?]>([
  ['女神降临', 60, ['女神降', '临']],
  ['女神', 40, ['女神']],
  ['a long word', 60, ['a long ', 'word']],
  ['abcdefgh', 40, ['abcd', 'efgh']],
  ['x abcdefgh', 40, ['x ', 'abcd', 'efgh']],
  ['获得 items', 70, ['获得 ', 'items']],
  ['abc def', 50, ['abc d', 'ef'], { wordWrap: false }],
  // A closing sign never begins a line, nor does an opening one end it.
  ['恭喜你，好', 60, ['恭喜', '你，好']],
  ['你好（吗）', 60, ['你好', '（吗）']],
  ['，，，', 20, ['，', '，', '，']],
  ['a\r\n\r\nb\n', 50, ['a', '', 'b', '']],
  ['a\nb cdefgh', 50, ['a b cdefgh'], { multiline: false }],
  // Letters that a reader sees as one sign stay together.
  ['e\u0301e\u0301', 10, ['e\u0301', 'e\u0301']],
])('%j at %i breaks into %j', (text, width, lines, set) => {
  expect(linesOf(text, width, set)).toEqual(lines);
});

test('lines are as high as their largest letters and keep their distance', () => {
  const label = new Label();
  const flow: TextRun[] = [
    { text: '小', style: { size: 14 } },
    { text: '大', style: { size: 30 } },
    { text: '\n' },
    { text: '\n' },
    { text: '尾' },
  ];
  Object.assign(label, { textFlow: flow, lineSpacing: 4, letterSpacing: 2 });
  // The second line is empty and takes its height from the pen of its line break.
  expect(label.textLayout.lines.map(({ height }) => height)).toEqual([30, 20, 20]);
  expect(label.lineWidths).toEqual([14 + 2 + 30, 0, 20]);
  // The height is 30 + 4 + 20 + 4 + 20 = 78.
  expect([label.textWidth, label.textHeight]).toEqual([46, 78]);
});

test("a run takes what it doesn't set from the label, also in place of an unreadable colour", () => {
  const label = new Label();
  label.textFlow = [{ text: 'a', style: { textColor: NaN, bold: true } }];
  // Set after the flow, yet the run must still pick it up.
  label.textColor = 0x123456;
  expect(label.textLayout.glyphs[0]!.pen).toMatchObject({ textColor: 0x123456, bold: true, size: 20 });
});
