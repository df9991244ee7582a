import { expect, test } from 'vitest';
import { startHost } from './main.ts';

const siteOf = (files: Record<string, string>) => ({
  files: new Map(Object.entries(files)),
  drawings: new Map(),
  patterns: () => ({}),
  artHash: 'test',
  scripts: [],
  stand: '',
  channel: '',
  otherChannels: '',
  vars: {},
  version: '1',
});

test('wings that look the same on men and women are loaded once', async () => {
  const host = await startHost(siteOf({}), 0);
  try {
    const ends: string[] = [];
    for (const name of ['3001', '3001_1', '3001', '3002']) {
      const answer = await fetch(`${host.address}avatarres/body/${name}_stand_4.png?v=2.0`);
      expect(answer.headers.get('content-type')).toBe('image/webp');
      ends.push(/\w+(?=_stand)/.exec(answer.url)![0]);
    }
    expect(ends).toEqual(['3001', '3001', '3001', '3002']);
  } finally {
    await host.close();
  }
});

test('texts are packed for whoever takes them so', async () => {
  const text = JSON.stringify(Array.from({ length: 500 }, (_, i) => `row ${i}`));
  const host = await startHost(siteOf({ 'res/rows.json': text }), 0);
  try {
    for (const [accepted, encoding] of [
      ['gzip, deflate', 'gzip'],
      ['gzip, br', 'br'],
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
