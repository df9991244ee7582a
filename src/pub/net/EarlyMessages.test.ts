import { afterEach, expect, test } from 'vitest';
import { EarlyMessages } from './EarlyMessages.ts';
import { NetRsp } from './NetRsp.ts';
import { NetWorkSystem } from './NetWorkSystem.ts';

const system = NetWorkSystem.ins;
const { cmdDic } = system;
const handler = { n_1010() {}, n_5001() {} };
afterEach(() => {
  system.cmdDic = cmdDic;
  NetRsp.ins.off(handler);
});

test.each([
  ['1010', false, 'a refusal of the login'],
  ['5001', true, 'a message whose model is there before its layout'],
  ['1017', true, 'a message that nobody handles yet'],
])('%s: kept %s, as %s', (id, kept) => {
  system.cmdDic = new Map(['1010', '1017'].map((known) => [known, []]));
  NetRsp.ins.on(handler);
  const early = new EarlyMessages();
  const message = new Uint8Array(6);
  expect(early.keep(id, message, { receive() {} })).toBe(false);
  early.hold();
  expect(early.keep(id, message, { receive() {} })).toBe(kept);
  early.release();
  expect(early.keep(id, message, { receive() {} })).toBe(false);
});
