import { chromium, type BrowserServer } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { startHost } from '#host/main';
import { launchOptions, type Drawing } from '../../tools/browser.ts';
import { build } from '../../tools/build/index.ts';

declare module 'vitest' {
  export interface ProvidedContext {
    host: string;
    browsers: Record<Drawing, string>;
  }
}

/** All browser tests share one build, one host and two browsers, with and without WebGL. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const host = await startHost(await build(), 0);
  const servers = new Map<Drawing, BrowserServer>();
  let stopping = false;
  const launch = async (mode: Drawing, port = 0): Promise<string> => {
    const server = await chromium.launchServer({ ...launchOptions(mode), port, wsPath: `/${mode}` });
    servers.set(mode, server);
    const address = server.wsEndpoint();
    // A browser crashes about once in some hundred runs. The second try of the test then finds a new one at the same
    // address.
    server.on('close', () => {
      if (!stopping) void launch(mode, Number(new URL(address).port));
    });
    return address;
  };
  project.provide('host', host.address);
  project.provide('browsers', { webgl: await launch('webgl'), canvas: await launch('canvas') });
  return async () => {
    stopping = true;
    await Promise.all([host.close(), ...[...servers.values()].map((server) => server.close())]);
  };
}
