import { expect, test } from 'vitest';
import { startHost } from './main.ts';

test('texts are packed for whoever takes them so', async () => {
  const text = JSON.stringify(Array.from({ length: 500 }, (_, i) => `row ${i}`));
  const site = {
    files: new Map([['res/rows.json', text]]),
    drawings: new Map(),
    patterns: () => ({}),
    artHash: '',
    scripts: [],
    stand: '',
    channel: '',
    otherChannels: '',
    vars: {},
    version: '1',
  };
  const host = await startHost(site, 0);
  try {
    for (const [accepted, encoding] of [
      ['gzip, br', 'gzip'],
      ['identity', null],
    ] as const) {
      const answer = await fetch(`${host.address}res/rows.json`, {
        headers: { 'accept-encoding': accepted },
      });
      expect(answer.headers.get('content-encoding')).toBe(encoding);
      expect(await answer.text()).toBe(text);
    }
  } finally {
    await host.close();
  }
});
