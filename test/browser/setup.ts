import { chromium, type BrowserServer } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { startHost } from '../../host/main.ts';
import { launchOptions, type Drawing } from '../../tools/browser.ts';
import { build } from '../../tools/build/index.ts';

declare module 'vitest' {
  export interface ProvidedContext {
    host: string;
    browsers: Record<Drawing, string>;
  }
}

/** One build, one host and two browsers, with and without WebGL, serve all browser tests. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const host = await startHost(await build(), 0);
  const servers: BrowserServer[] = [];
  const launch = async (mode: Drawing): Promise<string> => {
    const server = await chromium.launchServer(launchOptions(mode));
    servers.push(server);
    return server.wsEndpoint();
  };
  project.provide('host', host.address);
  project.provide('browsers', { webgl: await launch('webgl'), canvas: await launch('canvas') });
  return async () => {
    await Promise.all([host.close(), ...servers.map((server) => server.close())]);
  };
}
