/*
 * Checks the layout reader once on the real declarations of the folder, and otherwise on short
 * sources made up here, which go straight to `readLayouts` without touching the disk. The last
 * function is never called; it only gives the type checker calls and field reads to judge.
 */
import { expect, test } from 'vitest';
import { loginNetSender } from '../pub/net/NetSender.ts';
import { features, layoutFile, readLayouts } from './layoutFile.ts';
import type { Msg } from './wire.ts';

test('every declaration in this folder makes it into the layout file', () => {
  const { cmd, obj } = layoutFile();
  expect(features()).toContain('login');
  expect(cmd[1003]?.map(([name, type]) => `${name} ${type}`).join()).toBe(
    'account 4,time 2,token 4,channel 4,device 10',
  );
  expect(obj.DtsInfo).toHaveLength(9);
});

const answers = (fields: string): string => `declare module './wire.ts' { interface Answers { ${fields} } }`;

test('kinds, lists and records in the order of the declaration', () => {
  // The fields cover both numberings: `byte` is 0 and comes before `int`, yet `int[]` is 5 and
  // `byte[]` is 7.
  const source = `import type { byte, int, long, text } from './wire.ts';
    export interface Row { id: long; names: text[] }
    ${answers('n_7: { a: byte; b: int[]; c: Row | null; d: Row[] | null; e: long[]; f: byte[] }')}`;
  expect(readLayouts([['x.ts', source]])).toEqual({
    cmd: {
      7: [
        ['a', 0, ''],
        ['b', 5, ''],
        ['c', 10, 'Row'],
        ['d', 11, 'Row'],
        ['e', 8, ''],
        ['f', 7, ''],
      ],
    },
    obj: {
      Row: [
        ['id', 2, ''],
        ['names', 9, ''],
      ],
    },
  });
});

// Each message is matched as a part of the thrown text. The missing record is the one error
// without file and line, since it is found only after all files are read.
test.each([
  [answers('n_7: { a: number }'), 'x.ts:1: a field is byte'],
  [answers('n_7: { a: Row }'), 'x.ts:1: a record or a list of records can be missing'],
  [answers('n_7: { a: Row | null }'), '7.a: no exported interface Row'],
  [answers('n_7: {};\n c_8: {}'), 'x.ts:2: a name like n_1004'],
  [answers('n_7: {}; n_7: {}'), '7 is declared twice'],
])('%s is refused', (source, message) => {
  expect(() => readLayouts([['x.ts', source]])).toThrow(message);
});

/** Checked by the compiler alone. */
export function types(reply: Msg<1004>): void {
  loginNetSender.c_1351(60, 7);
  // @ts-expect-error two numbers
  loginNetSender.c_1351(60, '7');
  // @ts-expect-error no such message
  loginNetSender.c_1352();
  // @ts-expect-error no such field
  void reply.nam;
  void (reply.name.length + reply.level + reply.command.length);
}
